import type { PassengerTrainPolicies, SeatColor, TrainPolicy } from '~/train/model/train-records';

/** The verdicts of the travellers' policies on the trains of one search. Of two lists the first counts. */
export class TrainVerdicts {
  private readonly byAccount = new Map<string, ReadonlyMap<string, TrainPolicy>>();

  constructor(policies: readonly PassengerTrainPolicies[] = []) {
    for (const { PassengerKey, TrainPolicies } of policies) {
      if (this.byAccount.has(PassengerKey)) continue;
      const own = (TrainPolicies ?? []).map((one) => [keyOf(one.TrainNo, one.SeatType), one]);
      this.byAccount.set(PassengerKey, new Map(own as [string, TrainPolicy][]));
    }
  }

  /** Missing where the traveller's policy says nothing of the seat. */
  of(
    traveller: { AccountId?: string },
    train: { TrainNo?: string },
    seat: { SeatType?: string | number },
  ): TrainPolicy | undefined {
    const own = this.byAccount.get(traveller.AccountId ?? '');
    return own?.get(keyOf(train.TrainNo, seat.SeatType));
  }
}

const keyOf = (trainNo = '', seatType: string | number = ''): string => `${trainNo}|${seatType}`;

/** An agent may book against the policy, too. */
export function colourOf(verdict: TrainPolicy | undefined, isAgent: boolean): SeatColor {
  if (!verdict) return 'secondary';
  if (!verdict.IsAllowBook) return isAgent ? 'warning' : 'danger';
  return verdict.Rules?.length ? 'warning' : 'success';
}
