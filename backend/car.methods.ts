/*
 * Checks the phone number in a ride request and answers with the address of the ride page. The
 * call with an order first insists on exactly one passenger, then both calls share the same check.
 */
import { type Call, type Methods, type Pages, Refusal } from './methods.ts';

/** The partner's page for a traveller, which the app shows but does not make. */
const ridePage = ({ Mobile }: { Mobile?: string }, { origin }: Call): string => {
  // A missing number is tested as an empty string and refused. Only digits pass, so the value
  // needs no escaping in the address below.
  if (!/^1\d{10}$/.test(Mobile ?? '')) throw new Refusal('乘车人手机号不正确');
  return `${origin}/pages/ride?supplier=2&phone=${Mobile}`;
};

export const methods: Methods = {
  'TmcApiCarUrl-Car-VerifyStaff': (data: { Mobile: string; OrderBookDto: string }, call) => {
    const { Passengers } = JSON.parse(data.OrderBookDto) as { Passengers: object[] };
    if (Passengers.length !== 1) throw new Refusal('请选择乘车人');
    return ridePage(data, call);
  },
  'TmcTouristCarUrl-Car-VerifyStaff': ridePage,
};

export const pages: Pages = {
  '/pages/ride': () =>
    new Response(
      '<!doctype html><html lang="zh"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>叫车</title><body style="font:16px/1.7 system-ui;margin:24px"><h1>叫车</h1><p>上车点：当前位置</p><p>目的地：虹桥国际机场</p><button>呼叫快车</button>',
      { headers: { 'content-type': 'text/html; charset=utf-8' } },
    ),
};
