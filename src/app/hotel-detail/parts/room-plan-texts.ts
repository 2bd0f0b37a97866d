/** The words of a room plan's row. */
export interface PlanTexts {
  readonly Exceeding: string;
  readonly Book: string;
  /** Booking it breaks the policy. */
  readonly Breaking: string;
  readonly NonBook: string;
  readonly NowPay: string;
  readonly PayIn: string;
  readonly MonthlyPay: string;
  readonly SoldOut: string;
  /** Says that the room is confirmed at once. */
  readonly Ok?: string;
  /** Words of the server, with what stands in their place. */
  readonly replaced?: Readonly<Record<string, string>>;
}

export const planTexts: PlanTexts = {
  Exceeding: '超标',
  Book: '预订',
  Breaking: '违规预订',
  NonBook: '不可预订',
  NowPay: '到店付',
  PayIn: '预付',
  MonthlyPay: '月结',
  SoldOut: '满房',
};
