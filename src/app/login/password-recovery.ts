import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';

/** A way to prove who the user is: where a code is sent. */
export interface ValidType {
  Type: string;
  /** Such as "手机号". */
  Name: string;
  /** The number or address, partly hidden. */
  Value: string;
}

/** One step of setting a forgotten password anew. The backend knows how far the account has come. */
export const recoveryStep = (
  Action: 'Check' | 'Valid' | 'Reset',
  data: Record<string, string>,
): RequestEntity =>
  requestFor('ApiPasswordUrl-Home-Action', { ...data, Action }, { IsShowLoading: true });
