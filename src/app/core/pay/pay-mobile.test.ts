/*
 * Builds the address of the pay page from a request, a return path and start parameters that clash
 * with both, then parses it again. Each name may occur just once, whatever its case, and the
 * values must survive encoding.
 */
import { afterEach, expect, it } from 'vitest';
import { requestFor } from '~/core/api/request';
import { setTicket } from '~/core/helper/ticket';
import { startParams } from '~/core/start/start-params';
import { payPageAddress } from './pay-mobile';

afterEach(() => {
  // The object is shared with the code under test, so it is emptied, not replaced.
  for (const name of Object.keys(startParams)) delete startParams[name];
  localStorage.clear();
});

it('holds each value whole, and nothing that a link puts in place of the road’s own', () => {
  setTicket('a+b&c');
  // The first three differ from the address's own names only in case and must lose; `shop` clashes
  // with nothing and passes through.
  Object.assign(startParams, { data: '{"OrderId":"2"}', OpenID: 'x', method: 'Evil', shop: 'S&M' });
  startParams['tab'] = '2'; // the way back from an earlier payment
  // Unencoded, this name would end its parameter at & and start a second Data.
  const Data = { OrderId: '1', Name: 'A&Data={}#' };
  const request = requestFor('Pay-Create', Data, { Version: '2.0' });
  const { pathname, searchParams } = new URL(payPageAddress(request, 'orders?tab=1'));
  expect(pathname).toBe('/home/Pay');
  expect(searchParams.get('ticket')).toBe('a+b&c');
  expect([searchParams.get('path'), searchParams.get('tab')]).toEqual(['orders', '1']);
  expect(searchParams.get('shop')).toBe('S&M');
  const names = [...searchParams.keys()].map((name) => name.toLowerCase());
  expect(new Set(names).size).toBe(names.length);
  expect(JSON.parse(searchParams.get('Data')!)).toEqual(Data);
  expect(searchParams.get('Method')).toBe('Pay-Create');
});
