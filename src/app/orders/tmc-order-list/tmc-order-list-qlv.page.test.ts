import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, type RouterStateSnapshot } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import type { Leaving } from '~/core/routes/can-deactivate.guard';
import { TmcOrderListQlvPage } from './tmc-order-list-qlv.page';

describe('leaving the orders in the skin', () => {
  const query = new BehaviorSubject<Record<string, string>>({});
  const leave = (page: TmcOrderListQlvPage, url: string) =>
    String(page.canDeactivate({ nextState: { url } as RouterStateSnapshot } as Leaving));

  function open(isBackHome = ''): TmcOrderListQlvPage {
    query.next({ isBackHome });
    TestBed.configureTestingModule({
      providers: [
        new FakeBackend().provide(),
        { provide: ActivatedRoute, useValue: { queryParams: query } },
      ],
    });
    return TestBed.createComponent(TmcOrderListQlvPage).componentInstance;
  }
  afterEach(() => vi.restoreAllMocks());

  it('leads home once instead of into a booking', () => {
    const page = open();
    expect(leave(page, '/tmc-flight-list')).toBe('true');
    expect(leave(page, '/tmc-flight-book_qlv')).toBe('/');
    expect(leave(page, '/tmc-flight-book_qlv')).toBe('true');
    query.next({ tabId: '3' });
    expect(leave(page, '/tmc-flight-book_qlv')).toBe('/');
  });

  it('leads home when opened so, but for details', () => {
    const page = open('true');
    expect(leave(page, '/tmc-product-list')).toBe('/');
    expect(leave(page, '/')).toBe('true');

    query.next({ isBackHome: 'true', tabId: '3' });
    vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
    page.goToDetailPage('7', 'Hotel');
    expect(leave(page, '/tmc-order-hotel-detail_qlv')).toBe('true');
  });
});
