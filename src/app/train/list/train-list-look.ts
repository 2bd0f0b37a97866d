/** How the looks of the train lists differ. */
export interface TrainListLook {
  readonly row: 'company' | 'english' | 'individual' | 'skin';
  /**
   * The product's own skin: stations and day change in a panel of their own, the kinds of trains in
   * boxes, and a chosen seat leads straight to the booking.
   */
  readonly isSkin?: boolean;
  /** A tap between the stations exchanges them. */
  readonly hasSwap?: boolean;
  /** Says how many trains there are; a tap shows the chosen ones. */
  readonly hasSummary?: boolean;
  readonly texts: {
    readonly filter: string;
    readonly time: string;
    readonly price: string;
    readonly policy?: string;
    readonly calendar?: string;
  };
}

export const chineseTexts = { filter: '筛选', time: '时间', price: '价格', policy: '过滤差标' };
