import { formBody } from '~/core/api/form-body';
import { stampRequest, type Stamped } from '~/core/api/stamp';
import { loadingSubject } from './sources';

/** A request beside the signed road, as a plain record. */
export interface PlainRequest extends Stamped {
  [field: string]: unknown;
  Url?: string;
  Data?: unknown;
}

export function getRequestEntity(): PlainRequest {
  const request = {} as PlainRequest;
  stampRequest(request, { empty: true, language: true });
  return request;
}

const method = 'CoreHelper requesting';

/** Posts a record as an unsigned form, without a time limit; resolves with the reply's JSON. */
export async function postData<T>(
  address: string,
  record: object,
  isShowLoading = false,
): Promise<T> {
  if (isShowLoading) loadingSubject.next({ isLoading: true, msg: '', method });
  try {
    const reply = await fetch(address, {
      method: 'POST',
      headers: { 'content-type': 'application/x-www-form-urlencoded' },
      body: formBody(record),
    });
    return (await reply.json()) as T;
  } finally {
    loadingSubject.next({ isLoading: false, msg: '', method });
  }
}
