import { computed, Directive, inject, type Signal, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import type { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightFare, FlightPolicy, FlightSegment } from '~/flight/model/flight-records';
import { PublicFlightService } from '~/flight/public-flight.service';
import { rowWithoutPolicy } from '~/flight/rules/flight-verdicts';
import { filterCabins } from '~/flight-cabins/cabin-list/cabin-groups';
import { CabinList, type CabinListLook } from '~/flight-cabins/cabin-list/cabin-list';
import { TicketchangingCompComponent } from '~/flight-cabins/fare-rules/ticketchanging-comp.component';
import { CalendarService } from '~/pickers/calendar/calendar.service';

/** The fares of the flight that an individual user has opened. No policy judges them. */
@Directive()
export abstract class PublicCabinsBase {
  protected readonly service = inject(PublicFlightService);
  protected readonly overlays = inject(Overlays);
  private readonly calendarService = inject(CalendarService);
  /** One thing at a time: a second tap does nothing. */
  protected readonly step = new SingleRun();

  /** The filter of the list that the flight stands in. */
  protected abstract readonly condition: Signal<FlightFilterCondition>;
  protected readonly listLook: CabinListLook = {};
  /** Where back leads when nothing lies behind the fares. */
  protected readonly listPath: string = '';
  /** Leaves the fares without one, where they are no screen of their own. */
  protected readonly close?: () => unknown;

  protected readonly flight = signal<FlightSegment | undefined>(
    this.service.currentViewtFlightSegment,
  );
  protected readonly list = new CabinList(
    computed(() =>
      filterCabins((this.flight()?.Cabins ?? []).map(rowWithoutPolicy), this.condition()),
    ),
    () => this.listLook,
  );

  /** The fare is wanted. */
  protected abstract take(fare: FlightFare): Promise<unknown>;

  protected async onBookTicket({ Cabin }: FlightPolicy): Promise<void> {
    if (Cabin) await this.step.run(() => this.take(Cabin).catch(CoreHelper.alert));
  }

  protected async openrules(cabin: FlightPolicy): Promise<void> {
    await this.step.run(() => this.overlays.popover(TicketchangingCompComponent, { cabin }));
  }

  protected getDescOfDate(date: string): string {
    return this.calendarService.getDescOfDate(date);
  }
}
