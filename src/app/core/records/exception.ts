/** An entry of the error log. */
export interface ExceptionEntity {
  /** The error, or its name. */
  Error?: unknown;
  Message?: string;
  /** The request's method, or the place of the failure. */
  Method?: string;
  Tag?: string;
  /** The local date and time at which the entry was queued. */
  TimeStamp?: string;
}
