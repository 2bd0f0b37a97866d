import { inject, Injectable } from '@angular/core';
import { TmcService } from '~/core/company/tmc.service';
import type { StaffEntity } from '~/core/records/people';
import type { FlightSegment, PassengerFlightPolicies } from '~/flight/model/flight-records';
import { CompanyFlightCalls } from './company-flight-calls';

/** What a traveller's verdicts are found by. Who is not of the company may have no account. */
export const verdictKey = ({ AccountId }: StaffEntity): string => AccountId ?? '';

/** Asks what the travellers' policies say of a flight's fares. */
@Injectable({ providedIn: 'root' })
export class FlightVerdicts {
  private readonly calls = inject(CompanyFlightCalls);
  private readonly tmcService = inject(TmcService);

  /** A traveller whom no policy knows is judged by the policy of who books. */
  async load(
    flight: FlightSegment,
    passengers: readonly StaffEntity[],
  ): Promise<PassengerFlightPolicies[]> {
    const isEveryoneChecked = await this.tmcService.getTmcVariablesValue('CheckPolicyUrl');
    const checked = passengers.filter((one) => isEveryoneChecked || !one.isNotWhiteList);
    const travelFormIds = passengers.flatMap(({ travelFormId }) => travelFormId || []);
    const ask = async (accountIds: string[]) =>
      accountIds.some(Boolean) ? this.calls.verdicts(flight, { accountIds, travelFormIds }) : [];

    const verdicts = await ask(checked.map(verdictKey));
    const known = new Set(verdicts.map(({ PassengerKey }) => PassengerKey));
    const unknown = passengers.map(verdictKey).filter((id) => !known.has(id));
    if (!unknown.length) return verdicts;
    try {
      const { Id } = await this.tmcService.getMemberDetail();
      const [own] = await ask([Id ?? '']);
      if (!own?.FlightPolicies?.length) return verdicts;
      return [...verdicts, ...unknown.map((PassengerKey) => ({ ...own, PassengerKey }))];
    } catch (failure) {
      if (!verdicts.length) throw failure;
      return verdicts; // the cabin screen names those who are left out
    }
  }
}
