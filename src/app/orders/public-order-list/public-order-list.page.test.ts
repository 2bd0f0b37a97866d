import { TestBed } from '@angular/core/testing';
import {
  ActivatedRoute,
  type Navigation,
  type Params,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import type { Leaving } from '~/core/routes/can-deactivate.guard';
import { PublicTrainService } from '~/train/public-train.service';
import { PublicOrderListPage } from './public-order-list.page';
import { PublicOrderListDfPage } from './public-order-list-df.page';

const group = 'TmcTouristOrderUrl-Order';

describe('orders of an individual user', () => {
  const query = new BehaviorSubject<Params>({});
  let backend: FakeBackend;

  beforeEach(() => {
    backend = new FakeBackend();
    backend.answers['TmcApiHomeUrl-Home-Tourist'] = { Status: true, Data: {} };
    const providers = [
      backend.provide(),
      { provide: ActivatedRoute, useValue: { queryParams: query } },
    ];
    TestBed.configureTestingModule({ providers });
  });
  afterEach(() => vi.restoreAllMocks());

  function open(params: Params, page: typeof PublicOrderListPage | typeof PublicOrderListDfPage) {
    query.next(params);
    const { componentInstance, nativeElement } = TestBed.createComponent(page);
    const element = nativeElement as HTMLElement;
    const shown = (selector: string) =>
      [...element.querySelectorAll<HTMLElement>(selector)].map((one) => one.innerText.trim());
    return { page: componentInstance, shown, element };
  }

  it('shows trains alone to who comes from the partner, and leads him back there once', async () => {
    const go = vi.spyOn(CoreHelper, 'goRoot').mockResolvedValue(true);
    const { page, shown } = open({ kxrtrain: 'true' }, PublicOrderListPage);
    await vi.waitFor(() => expect(shown('ion-title')).toEqual(['火车票']));
    await vi.waitFor(() => expect(backend.of(`${group}-List`)).toHaveLength(1));
    expect(backend.of(`${group}-List`)[0]!.fields['Data']).toContain('"Type":"Train"');
    expect(shown('app-tabs-container')).toEqual([]);

    const leave = (url: string) =>
      (page as PublicOrderListPage).canDeactivate({
        nextState: { url } as RouterStateSnapshot,
      } as Leaving);
    expect(leave('/public-order-train-detail')).toBe(true);
    expect(leave('/tabs/tab-public-home')).toBe(false);
    expect(go).toHaveBeenCalledWith('public-train-search');
    expect(leave('/tabs/tab-public-home')).toBe(true);
  });

  it.each([
    [{ backRoute: 'tabs/tab-public-trip' }, 'tabs/tab-public-trip'],
    [{ backRoute: 'public-order-list' }, 'tabs/tab-public-my'],
    [{}, 'tabs/tab-public-my'],
  ])('leads back with %j to %s', async (params, path) => {
    vi.spyOn(CoreHelper, 'getRoutePath').mockImplementation((name) => name);
    const { element } = open(params, PublicOrderListDfPage);
    document.body.append(element);
    const leave = vi.spyOn(CoreHelper.navController, 'navigateBack').mockResolvedValue(true);
    const button = () => element.querySelector<HTMLElement>('app-back-button ion-button')!;
    await vi.waitFor(() => expect(button()).toBeTruthy());
    button().click();
    expect(leave).toHaveBeenCalledWith(path);

    // A company's user, too, has come from the home of individuals.
    const home = vi.spyOn(CoreHelper, 'goRoot').mockResolvedValue(true);
    element.querySelector<HTMLElement>('app-back-button .home')!.click();
    expect(home).toHaveBeenCalledWith('tabs/tab-public-home');
    element.remove();
  });

  it('cancels a hotel order as a whole, and says why the server refuses', async () => {
    const stay = { Id: '5', Variables: '{"isBtn":1,"btnValue":"取消订单"}' };
    const Orders = [{ Id: '7', Status: '等待支付', OrderHotels: [stay, { Id: '6' }] }];
    backend.answers[`${group}-List`] = { Status: true, Data: { Orders } };
    backend.answers[`${group}-CancelOrderHotel`] = { Status: false, Message: '已过取消时间' };
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
    const { element } = open({ tabId: '3' }, PublicOrderListPage);
    await vi.waitFor(() => expect(element.querySelectorAll('footer ion-button')).toHaveLength(1));
    element.querySelector<HTMLElement>('footer ion-button')!.click();
    await vi.waitFor(() => expect(alert).toHaveBeenLastCalledWith('已过取消时间'));
    const { fields } = backend.of(`${group}-CancelOrderHotel`)[0]!;
    expect(JSON.parse(fields['Data']!)).toMatchObject({ OrderId: '7', orderHotelId: '' });
  });

  it('cancels the one ticket that is meant', async () => {
    const Variables = '{"isShow":true,"isShowCancelButton":true}';
    const OrderFlightTickets = ['5', '6'].map((Id) => ({ Id, Variables, OrderFlightTrips: [{}] }));
    const Orders = [{ Id: '7', OrderFlightTickets }];
    backend.answers[`${group}-List`] = { Status: true, Data: { Orders } };
    backend.answers[`${group}-AbolishTicket`] = { Status: true };
    vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
    const { element } = open({}, PublicOrderListPage);
    const buttons = () => element.querySelectorAll<HTMLElement>('app-ticket-actions ion-button');
    await vi.waitFor(() => expect(buttons()).toHaveLength(2));
    buttons()[1]!.click();
    await vi.waitFor(() => expect(backend.of(`${group}-AbolishTicket`)).toHaveLength(1));
    const { fields } = backend.of(`${group}-AbolishTicket`)[0]!;
    const meant = { OrderId: '7', TicketId: '6', Tag: 'flight' };
    expect(JSON.parse(fields['Data']!)).toMatchObject(meant);
  });

  it('lets who changes a train ticket search another train and messages open, though back leads home', async () => {
    const ticket = { Id: '5', Variables: '{"isShow":true,"isShowExchangeButton":true}' };
    const Orders = [{ Id: '7', OrderTrainTickets: [ticket] }];
    backend.answers[`${group}-List`] = { Status: true, Data: { Orders } };
    const leave = () =>
      (page as PublicOrderListPage).canDeactivate({
        nextState: { url: '/public-train-search' } as RouterStateSnapshot,
      } as Leaving);
    const onExchange = vi.fn(async () => void answers.push(leave()));
    const answers: unknown[] = [];
    TestBed.overrideProvider(PublicTrainService, { useValue: { onExchange } });
    const { page, element } = open({ tabid: '2', isBackHome: 'true' }, PublicOrderListPage);
    const button = () => element.querySelector<HTMLElement>('app-ticket-actions ion-button');
    await vi.waitFor(() => expect(button()?.innerText).toBe('改签'));
    const navigation = vi.spyOn(TestBed.inject(Router), 'currentNavigation');
    navigation.mockReturnValueOnce({ trigger: 'imperative' } as Navigation); // by a message's link
    expect(leave()).toBe(true);
    button()!.click();
    await vi.waitFor(() => expect(answers).toEqual([true]));
    await vi.waitFor(() => expect(String(leave())).toBe('/'));
  });

  it('changes by the hotline what the app cannot change', async () => {
    const ticket = (...carriers: string[]) => ({
      Id: carriers.join(),
      Variables: '{"isShow":true,"isShowExchangeButton":true,"isShowCancelButton":true}',
      OrderFlightTrips: carriers.map((Carrier) => ({ Carrier })),
    });
    const OrderFlightTickets = [ticket('MU'), ticket('CZ'), ticket('MU', 'MU')];
    const Orders = [{ Id: '7', OrderFlightTickets }];
    backend.answers[`${group}-List`] = { Status: true, Data: { Orders } };
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    const { page, element, shown } = open({}, PublicOrderListPage);
    const change = vi.spyOn(page, 'onExchangeFlightTicket').mockResolvedValue();
    const buttons = 'app-ticket-actions ion-button';
    await vi.waitFor(() =>
      expect(shown(buttons)).toEqual(['改签', '取消', '改签', '取消', '改签']),
    );
    for (const button of element.querySelectorAll<HTMLElement>(buttons))
      if (button.innerText.includes('改签')) button.click();
    await vi.waitFor(() => expect(change).toHaveBeenCalledOnce());
    expect(alert).toHaveBeenCalledTimes(2);
    expect(alert).toHaveBeenCalledWith(expect.stringMatching(/^请联系客服：\d/));
  });
});
