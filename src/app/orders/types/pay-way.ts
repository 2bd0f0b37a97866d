/** One way of paying. */
export interface PayWayItem {
  label: string;
  /** The channel's key; `payChannelOf` reads it. */
  value: string;
  logo?: string;
  isChecked?: boolean;
}
