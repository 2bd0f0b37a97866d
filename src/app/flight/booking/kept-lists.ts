import type { TripType } from '~/core/records/enums';
import type { FlightListResult } from '~/flight/model/flight-records';

interface KeptList {
  readonly search: string;
  reply?: FlightListResult;
}

/**
 * The flights last loaded for each leg, good only for the very search that they answer. A load
 * replaces what was there; when another one starts meanwhile, its reply reaches nobody.
 */
export class KeptLists {
  private readonly lists = new Map<TripType, KeptList>();

  get(leg: TripType, search: string): FlightListResult | undefined {
    const kept = this.lists.get(leg);
    return kept?.search === search ? kept.reply : undefined;
  }

  /** A late reply rejects with the empty failure, which shows nothing. */
  async load(
    leg: TripType,
    search: string,
    request: () => Promise<FlightListResult>,
  ): Promise<FlightListResult> {
    const list: KeptList = { search };
    this.lists.set(leg, list);
    const isLate = () => this.lists.get(leg) !== list;
    try {
      const reply = await request();
      if (isLate()) throw '';
      return (list.reply = reply);
    } catch (failure) {
      throw isLate() ? '' : failure;
    }
  }

  forget(): void {
    this.lists.clear();
  }
}
