import { accountOf, identityOf } from './accounts.ts';
import { type Methods, Refusal, type Visit } from './methods.ts';

export const unsigned: Methods<Visit> = {
  'ApiHomeUrl-Identity-Get': ({ Ticket }: { Ticket?: string }, { session }) => {
    const account = accountOf(session, Ticket ?? '');
    return account ? identityOf(session, account, Ticket) : null;
  },

  /** Success would mean that the account has logged in elsewhere. */
  'ApiHomeUrl-Identity-Check': () => {
    throw new Refusal('');
  },

  'ApiHomeUrl-Identity-GetWebSocketUrl': (_: unknown, { ticket, origin }) => ({
    Url: `${origin}/ws?ticket=${encodeURIComponent(ticket)}`,
  }),

  'ApiLogUrl-Error-Add': (report: { Address: string; Message: string }) =>
    console.error(`The app reports: ${report.Address} ${report.Message}`),
};
