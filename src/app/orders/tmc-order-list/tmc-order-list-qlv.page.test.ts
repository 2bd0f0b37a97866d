import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, type Navigation, Router, type RouterStateSnapshot } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import type { Leaving } from '~/core/routes/can-deactivate.guard';
import { TmcOrderListQlvPage } from './tmc-order-list-qlv.page';

describe('the orders in the skin', () => {
  const query = new BehaviorSubject<Record<string, string>>({});
  const leave = (page: TmcOrderListQlvPage, url: string) =>
    String(page.canDeactivate({ nextState: { url } as RouterStateSnapshot } as Leaving));

  async function open(isBackHome = '', backend = new FakeBackend()): Promise<TmcOrderListQlvPage> {
    query.next({ isBackHome });
    TestBed.configureTestingModule({
      providers: [backend.provide(), { provide: ActivatedRoute, useValue: { queryParams: query } }],
    });
    const { componentInstance } = TestBed.createComponent(TmcOrderListQlvPage);
    await Promise.resolve(); // the screen reads its query once it is whole
    return componentInstance;
  }
  afterEach(() => vi.restoreAllMocks());

  it('leads home once instead of into a booking', async () => {
    const page = await open();
    expect(leave(page, '/tmc-flight-list')).toBe('true');
    expect(leave(page, '/tmc-flight-book_qlv')).toBe('/');
    expect(leave(page, '/tmc-flight-book_qlv')).toBe('true');
    query.next({ tabId: '3' });
    expect(leave(page, '/tmc-flight-book_qlv')).toBe('/');
  });

  it('leads home when opened so, but for details and what a message opens', async () => {
    const page = await open('true');
    const navigation = vi.spyOn(TestBed.inject(Router), 'currentNavigation');
    navigation.mockReturnValueOnce({ trigger: 'imperative' } as Navigation);
    expect(leave(page, '/tmc-bulletin-list')).toBe('true');
    expect(leave(page, '/tmc-product-list')).toBe('/');
    expect(leave(page, '/')).toBe('true');

    query.next({ isBackHome: 'true', tabId: '3' });
    vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
    page.goToDetailPage('7', 'Hotel');
    expect(leave(page, '/tmc-order-hotel-detail_qlv')).toBe('true');
  });

  it.each([true, false])(
    'a refund that is voluntary (%s) is carried out, another asked for',
    async (IsVoluntary) => {
      const backend = new FakeBackend();
      const actions = ['RefundFlight', 'NonVoluntaryRefundFlight'].map(
        (action) => `TmcApiOrderUrl-Order-${action}`,
      );
      actions.forEach((action) => (backend.answers[action] = { Status: true }));
      vi.spyOn(CoreHelper, 'toast').mockResolvedValue(undefined as never);
      await (
        await open('', backend)
      ).onRefundFlightTicket({ IsVoluntary, orderId: '1', ticketId: '2' });
      const sent = actions.map((action) => backend.of(action).length);
      expect(sent).toEqual(IsVoluntary ? [1, 0] : [0, 1]);
    },
  );
});
