// What a `<area>.methods.ts` file is made of.
import type { Account } from './accounts.ts';
import type { Session } from './session.ts';

/** Who calls: perhaps nobody who is logged in. */
export interface Visit {
  account?: Account;
  ticket: string;
  session: Session;
  /** The form fields beside `Data`. */
  fields: Record<string, string>;
  /** This server's address as the client sees it. */
  origin: string;
}

export interface Call extends Visit {
  account: Account;
}

/** Method name to handler; what the handler returns becomes `Data`. */
export type Methods<Caller extends Visit = Call> = Record<
  string,
  (data: never, caller: Caller) => unknown
>;

/** Path to handler, for whatever has no reply envelope. A path that ends in "/" covers all below it. */
export type Pages = Record<string, (url: URL, visit: Visit) => Response | Promise<Response>>;

/** What an area file may export. */
export interface Area {
  /** Signed calls of somebody who is logged in. */
  methods?: Methods;
  /** Signed calls that need no login. */
  open?: Methods<Visit>;
  /** Calls that come without signature and need no login. */
  unsigned?: Methods<Visit>;
  pages?: Pages;
}

/** Thrown by a handler: the reply has `Status` false. */
export class Refusal extends Error {
  readonly code?: string;
  readonly data?: unknown;

  constructor(message: string, code?: string, data?: unknown) {
    super(message);
    this.code = code;
    this.data = data;
  }
}

/** Returned by a handler whose success carries a text for the user. */
export class Notice {
  readonly message: string;
  readonly data?: unknown;

  constructor(message: string, data?: unknown) {
    this.message = message;
    this.data = data;
  }
}
