/*
 * Checks how the texts about a fare are picked and laid out: headings over groups of rules, the
 * single text that steps in when a fare has no rule list, and the source of the payment, refund
 * and change texts. The plain functions are called directly; the single text is read from a
 * rendered component.
 */
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { cabinRules } from './cabin-rules';
import { headedRules } from './rule-groups';
import { TicketchangingComponent } from './ticketchanging.component';

describe('headedRules', () => {
  it('heads each group once, however often the fare is shown', () => {
    const fare = {
      Id: '1',
      FlightFareRules: ['行李', '行李', '退票', '行李'].map((Tag) => ({ Tag })),
    };
    const headings = () => headedRules(fare).map(({ heading }) => heading);
    // The last 行李 stays blank although 退票 stands between: its tag was first found at index 0, not
    // at 3.
    expect(headings()).toEqual(['行李', '', '退票', '']);
    // Asking again must give the same headings, so no memory of those already shown may survive a
    // call.
    expect(headings()).toEqual(['行李', '', '退票', '']);
    expect(headedRules({ Id: '1' })).toEqual([]);
  });

  it('gives way to the one text that some fares have in its place', async () => {
    const sheet = TestBed.createComponent(TicketchangingComponent);
    // The doubled backslash puts a real backslash and an "n" into the text, which the component
    // has to turn into a line break.
    sheet.componentRef.setInput('flightFare', { Id: '1', Explain: '退票免费\\n不得改签' });
    await sheet.whenStable();
    expect(sheet.nativeElement.querySelector('.rules').innerText).toBe('退票免费\n不得改签');
  });
});

describe('cabinRules', () => {
  const fare = {
    Id: '1',
    VariablesObj: { Explain: '不得改签', Refund: '一\\n二' },
    FlightPolicy: { OrderTravelPayNames: '公司支付' },
  };
  const routes = { Change: '改', Refund: '退' };

  // Pay ways are read through a row's Cabin, so the bare fare gives '' despite its FlightPolicy. A
  // route with Change alone replaces nothing, and Explain fills in for the missing Change.
  it.each([
    ['a row', { Id: '1', Cabin: fare }, undefined, ['公司支付', '一\n二', '不得改签']],
    ['a fare', fare, undefined, ['', '一\n二', '不得改签']],
    ['rules of the route', fare, routes, ['', '退', '改']],
    ['half of them', fare, { Change: '改' }, ['', '一\n二', '不得改签']],
    ['nothing', undefined, undefined, ['', '', '']],
  ])('reads %s', (_, cabin, replacing, [payWays, refund, change]) =>
    expect(cabinRules(cabin, replacing)).toEqual({ payWays, refund, change }),
  );
});
