import { computed, Directive, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import { FlightHotelTrainType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import type { FlightFare, FlightPolicy, FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { rowWithoutPolicy } from '~/flight/rules/flight-verdicts';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { filterCabins } from '~/flight-cabins/cabin-list/cabin-groups';
import { CabinList, CabinListLook } from '~/flight-cabins/cabin-list/cabin-list';
import { FareBookingService } from '~/flight-cabins/fare-booking/fare-booking.service';
import { TicketchangingComponent } from '~/flight-cabins/fare-rules/ticketchanging.component';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { FilterPassengersPolicyPopoverComponent } from '~/travellers/filter-passengers-policy-popover/filter-passengers-policy-popover.component';
import { AddTravellers } from '~/travellers/picker/add-travellers';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/**
 * The fares of the flight that the list opened, coloured by the policy of one traveller. Booking one
 * checks it against the policy of each traveller.
 */
@Directive()
export abstract class TmcFlightItemCabinsBase {
  private readonly flightService = inject(TmcFlightService);
  private readonly tmcService = inject(TmcService);
  private readonly hrService = inject(HrService);
  private readonly calendarService = inject(CalendarService);
  protected readonly overlays = inject(Overlays);
  private readonly travellers = inject(AddTravellers);
  private readonly booking = inject(FareBookingService);
  private readonly router = inject(Router);
  /** One thing at a time: a second tap does nothing. */
  private readonly step = new SingleRun();

  protected readonly listLook: CabinListLook = {};

  protected readonly backbtn = viewChild.required(BackButtonComponent);
  protected readonly listPath = CoreHelper.getRoutePath('tmc-flight-list');

  protected readonly vmFlightSegment = signal<FlightSegment | undefined>(undefined);
  protected readonly isSelf = signal(true);
  protected readonly hasFlightDynamic = signal(false);
  private readonly isCanAddPassengers = toSignal(this.flightService.isCanAddPassengers$);
  private readonly filterConditions = toSignal(this.flightService.getFilterConditionSource(), {
    requireSync: true,
  });
  private readonly entries = toSignal(this.flightService.getBookInfoSource(), {
    requireSync: true,
  });

  /** A ticket is being changed. */
  protected readonly isExchange = computed(
    () => !!this.entries().length && this.entries().every(({ exchangeInfo }) => exchangeInfo),
  );
  /** How many flights are chosen. */
  protected readonly showOpenBtn = computed(
    () => this.entries().filter(({ bookInfo }) => bookInfo).length,
  );
  private readonly filtering = computed(() =>
    this.entries().find(({ isFilterPolicy }) => isFilterPolicy),
  );
  /** Whose policy colours the fares. */
  protected readonly filteredPolicyPassenger = computed(() =>
    this.filtering()?.exchangeInfo ? undefined : this.filtering(),
  );
  protected readonly tips = computed(() => {
    const { FlightIllegalTip = '', FlightLegalTip = '' } = this.filtering()?.passenger.Policy ?? {};
    return { illegal: FlightIllegalTip, legal: FlightLegalTip };
  });

  protected readonly list = new CabinList(
    computed(() => filterCabins(this.policyCabins(), this.filterConditions())),
    () => this.listLook,
  );

  constructor() {
    entered(() => this.enter().catch(console.error));
  }

  protected get isAgent(): boolean {
    return this.tmcService.isAgent;
  }

  protected getDescOfDate(date: string): string {
    return this.calendarService.getDescOfDate(date);
  }

  /** Lets the user choose whose policy colours the fares. */
  protected async filterPolicyFlights(): Promise<void> {
    const chosen = await this.step.run(() =>
      this.overlays.popover<
        FilterPassengersPolicyPopoverComponent,
        PassengerBookInfo | 'isUnFilterPolicy'
      >(
        FilterPassengersPolicyPopoverComponent,
        { bookInfos$: this.flightService.getBookInfoSource() },
        { translucent: true },
      ),
    );
    if (!chosen) return;
    const isFilter = chosen !== 'isUnFilterPolicy' && chosen.isFilterPolicy;
    this.filterBy(isFilter ? chosen.id : undefined);
    this.list.reset();
  }

  protected async openrules({ Cabin }: FlightPolicy): Promise<void> {
    await this.step.run(() =>
      this.overlays.modal(
        TicketchangingComponent,
        { flightFare: Cabin },
        { cssClass: ['ticket-changing', 'ui-sheet'] },
      ),
    );
  }

  protected async onSearchDynamic(flight: FlightSegment): Promise<void> {
    const { TakeoffTime, Number: FlightNumber, FromCityName, ToCityName } = flight;
    await CoreHelper.open('tmc-flight-dynamic-info', {
      Date: TakeoffTime.slice(0, 10),
      FlightNumber,
      distinguish: `${FromCityName},${ToCityName}`,
    });
  }

  protected async onShowSelectedInfosPage(): Promise<void> {
    await this.flightService.showSelectedBookInfosPage();
  }

  protected async onBookTicket({ Cabin }: FlightPolicy): Promise<void> {
    const flight = this.vmFlightSegment();
    if (!Cabin || !flight) return;
    await this.step.run(() => this.bookTicket(Cabin, flight).catch(CoreHelper.alert));
  }

  private async enter(): Promise<void> {
    if (this.vmFlightSegment() !== this.flightService.currentViewtFlightSegment) this.list.reset();
    this.vmFlightSegment.set(this.flightService.currentViewtFlightSegment);
    this.tmcService.getAgent().then(
      (agent) => this.hasFlightDynamic.set(!!agent?.HasFlightDynamic),
      () => undefined, // then flight status is not offered
    );
    this.isSelf.set(await this.hrService.isSelfBookType());
    this.setDefaultFilteredInfo();
  }

  /** The first traveller to be given a flight; when all have one, the first of them. */
  private setDefaultFilteredInfo(): void {
    const [first] = this.entries();
    const again = this.entries().find(({ isReselect }) => isReselect);
    const open = this.isSelf() ? first : this.entries().find(({ bookInfo }) => !bookInfo);
    this.filterBy((again ?? open ?? first)?.id);
  }

  private filterBy(id: string | undefined): void {
    this.flightService.setBookInfosSource(
      this.entries().map((entry) => ({ ...entry, isFilterPolicy: entry.id === id })),
    );
  }

  /** The fares with the traveller's verdicts; without colour where there are none on this flight. */
  private policyCabins(): FlightPolicy[] {
    const flightSegment = this.vmFlightSegment();
    const data = this.filtering();
    const own = data ? this.flightService.filterPassengerPolicyCabins({ data, flightSegment }) : [];
    return own.length ? own : (flightSegment?.Cabins ?? []).map(rowWithoutPolicy);
  }

  private async bookTicket(fare: FlightFare, flight: FlightSegment): Promise<void> {
    const service = this.flightService;
    if (service.checkIfTimeout()) {
      await service.showTimeoutPop(true, this.router.url);
      await this.backbtn().popToPrePage();
      return;
    }
    if (!service.getBookInfos().length) {
      if (this.isCanAddPassengers()) return this.selectPassenger();
      await service.initSelfBookTypeBookInfos();
    }
    if (!service.getBookInfos().length) throw LanguageHelper.Flight.getMustAddOnePassengerTip();
    await this.booking.book(fare, flight);
  }

  private async selectPassenger(): Promise<void> {
    await CoreHelper.alert('请您先添加旅客');
    await this.travellers.open(FlightHotelTrainType.Flight);
    this.setDefaultFilteredInfo();
    await this.backbtn().popToPrePage(); // the list loads again for the travellers
  }
}
