/** A message of the server to this account, as the socket brings it. */
export interface AccountMessage {
  Type?: string;
  Title?: string;
  Detail?: string;
  InsertTime?: string;
  Url?: string;
  /** Set once it was shown. */
  IsRead?: boolean;
}

/** What the message socket has brought so far. */
export interface NotifyMessage {
  /** The messages since the socket last opened. */
  results?: AccountMessage[] | null;
  /** The newest one; it stays until the next. */
  msg?: AccountMessage;
  /** Unread messages in all. */
  messageCount?: number;
}
