/** One way of paying. */
export interface PayWayItem {
  label: string;
  /** The channel's key; `payChannelOf` reads it. */
  value: string;
  /** An icon's name; the chooser gives it. */
  logo?: string;
  isChecked?: boolean;
}
