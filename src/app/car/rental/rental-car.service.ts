import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { Places } from '~/core/company/places';
import { getAddDaysDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import type { TrafficlineEntity } from '~/core/records/places';
import { Overlays } from '~/core/overlays';
import { onNewDay, today } from '~/core/time/today';
import type {
  RentalCarCalendarComponent,
  RentalDays,
} from '~/pickers/calendar/calendar/rental-car-calendar.component';
import { PublicFlightCityService } from '~/pickers/places/city-services';
import { placesOnOffer } from '~/pickers/places/places-on-offer';
import { AmapService } from '~/platform/map/amap.service';
import { RentalCarCalls } from './rental-car-calls';
import type { RentalAddress, SearchRentalCarModel } from './rental-car.records';

const airport = 'Airport';

const firstDays = () => ({ pickUpCarDate: getAddDaysDate(0), returnCarDate: getAddDaysDate(2) });

/** Today at six until the day after tomorrow. */
const firstModel = (): SearchRentalCarModel => ({
  ...firstDays(),
  pickUpCarTime: '18:00',
  returnCarTime: '18:00',
});

/** The search for a rental car, which its screens share; another user starts anew. */
@Injectable({ providedIn: 'root' })
export class RentalCarService extends RentalCarCalls {
  private readonly amapService = inject(AmapService);
  private readonly cityPicker = inject(PublicFlightCityService);
  private readonly overlays = inject(Overlays);
  private readonly places = inject(Places);
  private readonly model = new BehaviorSubject(firstModel());

  constructor() {
    super();
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => this.disposal());
    onNewDay(() => {
      const { pickUpCarDate = '' } = this.model.value;
      if (pickUpCarDate < today()) this.model.next({ ...this.model.value, ...firstDays() });
    });
  }

  getSearchRentalCarModelSource(): Observable<SearchRentalCarModel> {
    return this.model;
  }

  getSearchRentalCarModel(): SearchRentalCarModel {
    return { ...this.model.value };
  }

  setSearchRentalCarModel(model: SearchRentalCarModel): void {
    const { fromCity, toCity, FromAsAirport, ToAsAirport } = model;
    const codes = fromCity &&
      toCity && {
        FromCode: FromAsAirport ? fromCity.Code : fromCity.AirportCityCode,
        ToCode: ToAsAirport ? toCity.Code : toCity.AirportCityCode,
      };
    this.model.next({ ...model, ...codes });
  }

  disposal(): void {
    this.model.next(firstModel());
  }

  /** Lets the user choose the days and times of the rental. */
  async openCalendar({ title = '用车时间' } = {}): Promise<void> {
    const { pickUpCarDate, returnCarDate, pickUpCarTime, returnCarTime } = this.model.value;
    const choice = await this.overlays.modal<RentalCarCalendarComponent, RentalDays>(
      import('~/pickers/calendar/calendar/rental-car-calendar.component').then(
        (file) => file.RentalCarCalendarComponent,
      ),
      {
        title,
        beginDate: pickUpCarDate,
        endDate: returnCarDate,
        beginTime: pickUpCarTime,
        endTime: returnCarTime,
      },
    );
    if (!choice) return;
    const { days, ...times } = choice;
    this.setSearchRentalCarModel({
      ...this.model.value,
      ...times,
      pickUpCarDate: days[0]!.date,
      returnCarDate: days[1]!.date,
    });
  }

  /** Lets the user choose the city of the pick-up or of the return. */
  async onSelectCity(isFrom: boolean): Promise<void> {
    const load = async () => ({ cities: await this.places.getDomesticAirports() });
    const places = await placesOnOffer(load());
    if (!places) return;
    const choice = await this.cityPicker.onSelectCity({
      pageClassName: 'rental-car-city-page-container',
      isShowPage: true,
      isDomestic: true,
      isFrom,
      ...places,
    });
    if (choice?.isDomestic) this.onCitySelected(choice.city, isFrom);
  }

  onCitySelected(city: TrafficlineEntity, isFrom: boolean): void {
    const isAirport = city.Tag === airport;
    this.setSearchRentalCarModel({
      ...this.model.value,
      ...(isFrom
        ? { fromCity: city, FromCode: city.Code, FromAsAirport: isAirport }
        : { toCity: city, ToCode: city.Code, ToAsAirport: isAirport }),
    });
  }

  /** Addresses that fit a text; those without a place of their own are no answer. */
  async searchRentalCarbyText(text: string): Promise<RentalAddress[]> {
    const { tips = [] } = (await this.amapService.autoInput(text)) ?? {};
    return tips.flatMap(({ name, district, location }) =>
      location ? [{ name, district, location: { lng: location.lng, lat: location.lat } }] : [],
    );
  }
}
