import { inject, Injectable, injectAsync } from '@angular/core';
import { placeOfForm } from '~/booking/travel-forms';
import { BookingRegistry } from '~/core/booking-registry';
import { type TravelFormTag, TravelForms } from '~/core/company/travel-forms';
import { CoreHelper } from '~/core/helper/core-helper';
import { forEachUser } from '~/core/identity/current-identity';
import { SingleRun } from '~/core/load/single-run';
import { userLoad } from '~/core/load/user-load';
import { newBookInfo } from '~/core/records/book-info';
import type { TrafficlineEntity } from '~/core/records/places';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { stillHere } from '~/core/screen/still-here';
import { stayFrom } from '~/hotel/rules/stay';
import { placesMissing } from '~/pickers/places/places-on-offer';
import { QlvService } from '~/travellers/qlv.service';
import type { SearchedBooking } from '~/travellers/travel-form/opened-form';
import { HomeEntries } from '../tab-tmc-home/home-entries';
import { type FormTrip, isCurrent, routeOf, tripOf } from './form-trip';

/** A product's booking, how it comes to search for the trip, and for what the user looked before. */
interface Start {
  booking: SearchedBooking;
  search: () => void;
  searchAsBefore: () => unknown;
}

/** Without the product's places the search would be for other ones than the form's. */
async function known(places: Promise<TrafficlineEntity[]>): Promise<TrafficlineEntity[]> {
  const all = await places;
  if (!all.length) throw placesMissing;
  return all;
}

/** The user's own travel forms, and the way from one of them into the products. */
@Injectable({ providedIn: 'root' })
export class FormBooking {
  private readonly travelForms = inject(TravelForms);
  private readonly qlvService = inject(QlvService);
  private readonly entries = inject(HomeEntries);
  private readonly flights = injectAsync(() =>
    import('~/flight/tmc-flight.service').then(({ TmcFlightService }) => TmcFlightService),
  );
  private readonly hotels = injectAsync(() =>
    import('~/hotel/tmc-hotel.service').then(({ TmcHotelService }) => TmcHotelService),
  );
  private readonly trains = injectAsync(() =>
    import('~/train/tmc-train.service').then(({ TmcTrainService }) => TmcTrainService),
  );
  /** Searches once more for what the user looked for before he opened a form. */
  private endForm?: () => unknown;
  /** The places of a product may take a while. */
  readonly opening = new SingleRun();
  /** A late reply to a former user reaches nobody. */
  private readonly own = userLoad(
    () => this.travelForms.getStaffTravelNumber({ travelType: null }),
    { keep: false },
  );

  private readonly starts: Record<TravelFormTag, (trip: FormTrip) => Promise<Start>> = {
    flight: async (trip) => {
      const booking = await this.flights();
      const route = routeOf(trip, await known(booking.getAllLocalAirports()));
      const search = () => {
        booking.setSearchFlightModelSource({
          ...booking.getSearchFlightModel(),
          fromCity: undefined, // the search then begins as any other, not with a former form's places
          toCity: undefined,
          Date: trip.day,
        });
        if (!route) return;
        booking.onCitySelected(route.fromCity, true);
        booking.onCitySelected(route.toCity, false);
      };
      return { booking, search, searchAsBefore: () => booking.initLastSelectDate() };
    },
    hotel: async (trip) => {
      const booking = await this.hotels();
      const cities = await known(booking.getHotelCityAsync());
      const city = placeOfForm(trip.to || trip.from, undefined, cities);
      const search = () => {
        if (city) booking.chooseCity(city);
        booking.setSearchHotelModelSource({
          ...booking.getSearchHotelModel(),
          ...stayFrom(trip.day, trip.end),
        });
      };
      const former = booking.getSearchHotelModel();
      return {
        booking,
        search,
        searchAsBefore: () => booking.setSearchHotelModelSource(former),
      };
    },
    train: async (trip) => {
      const booking = await this.trains();
      const route = routeOf(trip, await known(booking.getStationsAsync()));
      const search = () => {
        const model = booking.getSearchTrainModel();
        booking.setSearchTrainModelSource({ ...model, ...route, Date: trip.day });
      };
      return { booking, search, searchAsBefore: () => booking.repeatLastSearch() };
    },
  };

  constructor() {
    inject(BookingRegistry).add(() => this.forget());
    forEachUser(() => (this.endForm = undefined));
  }

  /** Those that the user can still travel on; none when his company asks for none. */
  async load(): Promise<TravelUrlInfo[]> {
    if (!(await this.travelForms.isSearchHasTravelFormId())) return [];
    const forms = (await this.own.get()).value.Data ?? [];
    this.qlvService.initTrips(forms);
    return forms.filter(isCurrent);
  }

  /** Opens the product's search for the form's trip. */
  async book(kind: TravelFormTag, form: TravelUrlInfo): Promise<void> {
    const isHere = stillHere();
    try {
      await this.opening.run(() => this.open(kind, form, isHere));
    } catch (failure) {
      if (isHere()) await CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  private async open(
    kind: TravelFormTag,
    form: TravelUrlInfo,
    isHere: () => boolean,
  ): Promise<void> {
    const { TravelFormId: travelFormId, TravelNumber: travelNumber } = form;
    if (!travelFormId || !travelNumber) return void CoreHelper.alert('请选择行程单');
    if (!(await this.entries.isBookable(kind))) return;
    const { booking, search, searchAsBefore } = await this.starts[kind](tripOf(form));
    if (!isHere()) return; // whatever he books by now is not to be ended
    booking.removeAllBookInfos();
    this.endForm = searchAsBefore;
    search();
    // The form stands for its travellers until the search lets the user choose them.
    booking.setBookInfosSource([newBookInfo({ passenger: { travelFormId, travelNumber } })]);
    let isOpen = false;
    try {
      isOpen = await CoreHelper.open(`tmc-${kind}-search`);
    } finally {
      if (!isOpen) {
        booking.removeAllBookInfos(); // the next search is on no form
        this.forget();
      }
    }
  }

  private forget(): void {
    this.endForm?.();
    this.endForm = undefined;
  }
}
