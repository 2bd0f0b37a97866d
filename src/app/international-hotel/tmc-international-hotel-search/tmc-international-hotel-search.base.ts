/*
 * Drives the search form for hotels abroad: it shows the condition and travellers held by
 * InternationalHotelService and opens the screens that change them. Those screens pass nothing
 * back here, since the signals follow the service. On each entry the stay is renewed and the
 * booking type asked for again. The search itself is not sent from here; onSearchHotel checks the
 * length of the stay and opens the list, which loads the hotels.
 */
import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import { onNewDay } from '~/core/time/today';
import { nightsOf } from '~/hotel/rules/stay';
import { AddTravellers } from '~/travellers/picker/add-travellers';
import { TravelStandard } from '~/travellers/travel-standard';
import { longStay, OverHotelComponent } from '~/widgets/over-hotel/over-hotel.component';
import type { InterStayTexts } from '../inter-hotel-stay/inter-hotel-stay.component';
import { InternationalHotelService } from '../international-hotel.service';

addIcons({ personAddOutline });

/** How the looks of the search differ. */
export interface InterSearchLook {
  readonly title: string;
  readonly standard: string;
  readonly search: string;
  readonly stay: InterStayTexts;
  /** The travellers' button shows an icon in place of its words. */
  readonly hasIcon?: boolean;
}

/** The search for hotels abroad. What is searched belongs to the service, which the next screens read. */
@Directive()
export abstract class InterHotelSearchPageBase {
  /**
   * Abstract, so that each page must bring its own texts; there is no default to fall back on.
   */
  protected abstract readonly look: InterSearchLook;
  private readonly hotelService = inject(InternationalHotelService);
  private readonly hrService = inject(HrService);
  private readonly travelStandard = inject(TravelStandard);
  private readonly addTravellers = inject(AddTravellers);
  private readonly overlays = inject(Overlays);

  /**
   * requireSync demands a source that emits on subscription, and lets the rest of the class read a
   * condition without checking for undefined.
   */
  protected readonly searchCondition = toSignal(this.hotelService.getSearchConditionSource(), {
    requireSync: true,
  });
  protected readonly selectedPassengers = toSignal(this.hotelService.getBookInfoSource(), {
    requireSync: true,
  });
  /** Who have a room. */
  protected readonly selectedPassengersNumbers = computed(
    () => this.selectedPassengers().filter(({ bookInfo }) => bookInfo).length,
  );
  /** Books only for himself; nothing until that is known. */
  protected readonly isSelf = signal<boolean | undefined>(undefined);
  /** What opens another screen runs one at a time, however often it is tapped. */
  private readonly opening = new SingleRun();

  constructor() {
    entered((_, why) => {
      this.hotelService.renewStay();
      // Told once when the page is created, and not again on each return from another screen.
      if (why === 'created') this.hrService.tellWithoutNumber();
      // A failed request is just logged: isSelf keeps its last value, which is undefined if no
      // answer has come yet.
      void this.hrService.isSelfBookType().then(this.isSelf.set, console.error);
    });
    // A page left open past midnight gets no new entry, so the stay is renewed here as well.
    onNewDay(() => this.hotelService.renewStay());
  }

  protected onSelecDate(isCheckIn: boolean): void {
    void this.hotelService.openCalendar(isCheckIn ? TripType.checkIn : TripType.checkOut);
  }

  protected onSearchCity(): void {
    this.open('tmc-international-hotel-select-city');
  }

  protected onSelectNationality(): void {
    this.open('tmc-international-hotel-select-nationality');
  }

  protected onAddAdultAndChildren(): void {
    this.open('tmc-international-hotel-room-count-children');
  }

  protected onShowSelectedBookinfos(): void {
    this.open('tmc-international-hotel-bookinfos');
  }

  protected onTravellers(): void {
    const forType = FlightHotelTrainType.HotelInternational;
    // With travellers already chosen they are reviewed; with none the user goes straight to the
    // picker.
    if (this.selectedPassengers().length) void this.addTravellers.review(forType);
    else this.open('tmc-select-passenger', { forType });
  }

  protected onShowStandardDesc(): void {
    // Cuts the description into sentences at "。" and drops blank ones: "A。B。" splits into "A", "B"
    // and an empty rest, and shows two lines. A missing description gives no lines.
    void this.travelStandard.show(({ InternationalHotelDescription = '' }) =>
      InternationalHotelDescription.split('。').filter((line) => line.trim()),
    );
  }

  protected onSearchHotel(): void {
    // The limit itself already counts as too long: with exactly longStay nights the popover
    // appears and the list does not open.
    if (nightsOf(this.searchCondition()) < longStay) this.open('tmc-international-hotel-list');
    else void this.overlays.popover(OverHotelComponent, {}, { translucent: true });
  }

  private open(path: string, query?: object): void {
    void this.opening.run(() => CoreHelper.open(path, query));
  }
}
