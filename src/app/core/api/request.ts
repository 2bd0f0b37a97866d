import { RequestEntity } from './request-entity';

/** A request with its fields filled in. */
export const requestFor = (
  Method: string,
  Data?: unknown,
  options: Partial<RequestEntity> = {},
): RequestEntity =>
  Object.assign(new RequestEntity(), { Method }, Data === undefined ? {} : { Data }, options);
