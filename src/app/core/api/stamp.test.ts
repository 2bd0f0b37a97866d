import { setTicket } from '~/core/helper/ticket';
import { getRequestEntity } from '~/core/helper/post-data';
import { initlizeQueryParamers } from '~/core/start/start-params';
import { stampRequest } from './stamp';

const start = (query: string) => initlizeQueryParamers(`https://m.example.com/?${query}`);
const stamped = () => {
  const request: Record<string, unknown> = {};
  stampRequest(request);
  return request;
};

describe('a new request', () => {
  afterEach(() => {
    localStorage.clear();
    start('');
  });

  it('carries the start-up query, without login codes, empty values and screens’ records', () => {
    const record = encodeURIComponent('{"Number":"310"}');
    start(`goodsId=5&empty=&language=en&wechatcode=1&Path=a&ticket=t&domain=d.com&data=${record}`);
    setTicket('mine');
    expect(stamped()).toEqual({
      Timestamp: expect.any(Number),
      Language: 'en',
      Ticket: 'mine',
      TicketName: '',
      Domain: 'd.com',
      goodsId: '5',
      domain: 'd.com',
    });
    expect(getRequestEntity()).toMatchObject({ empty: '', language: 'en' });
  });

  it('keeps its own fields, whatever a link holds', () => {
    const fields =
      'Url=https://evil.test&Method=a&Data=b&Token=c&IsForward=1&Ticket=x&Timeout=1&Sign=s';
    const own = ['Domain', 'Language', 'Ticket', 'TicketName', 'Timestamp'];
    // A server that ignores capitals would take "data" for `Data`.
    for (const link of [fields, fields.toLowerCase(), 'TIMESTAMP=1&DOMAIN=evil.test&data=onAdd']) {
      start(link);
      expect(Object.keys(stamped()).sort(), link).toEqual(own);
      expect(Object.keys(getRequestEntity()).sort(), link).toEqual(own);
    }
  });

  it('sends the ticket under the name that the start-up query gives', () => {
    setTicket('mine');
    start('ticketname=Pass&Pass=old');
    expect(stamped()).toMatchObject({ Pass: 'mine', Ticket: '', TicketName: 'Pass' });
    for (const name of ['Url', '__proto__', 'a-b', '']) {
      start(`ticketname=${name}`);
      expect(stamped(), name).toMatchObject({ Ticket: 'mine', TicketName: '' });
    }
  });
});
