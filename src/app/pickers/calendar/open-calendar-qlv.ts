import type { Overlays } from '~/core/overlays';
import type { CalendarOptions, DayModel } from './day-model';

/**
 * Lets the user choose a day, or two, in the calendar of the product's own style. Nothing when it is
 * closed from outside; its back button gives the days chosen so far.
 */
export async function openCalendarQlv(
  overlays: Overlays,
  options: CalendarOptions,
): Promise<DayModel[] | undefined> {
  const { TmcCalendarQlvComponent } = await import('./tmc-calendar-qlv.component');
  return overlays.modal<InstanceType<typeof TmcCalendarQlvComponent>, DayModel[]>(
    TmcCalendarQlvComponent,
    options,
  );
}
