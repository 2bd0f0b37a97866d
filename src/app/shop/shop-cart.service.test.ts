import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, skip } from 'rxjs';
import { IdentityService } from '~/core/identity/identity.service';
import type { IdentityEntity } from '~/core/records/people';
import type { MmsShopcartEntity } from '~/core/records/shop';
import { ShopApi } from './shop-api.service';
import { ShopCartService } from './shop-cart.service';

describe('ShopCartService', () => {
  const line = (Id: string, Count = 1): MmsShopcartEntity => ({
    Id,
    Number: Id,
    Tag: '',
    Name: '',
    Count,
  });
  const answers: Record<string, unknown> = {};
  const send = vi.fn(async (method: string) =>
    structuredClone(await answers[method.split('-')[2]!]),
  );
  let cart: ShopCartService;
  const identity = new BehaviorSubject<IdentityEntity>({ Id: '10', Ticket: 't' });
  const logIn = (Id: string) => identity.next({ Id, Ticket: Id && 't' });

  beforeEach(() => {
    send.mockClear();
    Object.assign(answers, {
      List: [line('1'), line('2')],
      GetCount: { Count: 5 },
      Add: { Id: '2' },
    });
    const reply = async (method: string) => ({ Status: true, Data: await send(method) });
    const shop = { send, reply, getMmsId: async () => '7' };
    logIn('10');
    const getIdentitySource = () => identity;
    const getUserChange = () => identity.pipe(skip(1));
    TestBed.configureTestingModule({
      providers: [
        { provide: ShopApi, useValue: shop },
        { provide: IdentityService, useValue: { getIdentitySource, getUserChange } },
      ],
    });
    cart = TestBed.inject(ShopCartService);
  });

  it('counts a cart that is not loaded by asking, never by the lines it has added', async () => {
    await vi.waitFor(() => expect(cart.count()).toBe(5));
    answers['GetCount'] = { Count: 6 };
    await cart.addGoodsToCart(line(''));
    expect(cart.count()).toBe(6);
    expect(cart.shopcarts()).toEqual([]);
  });

  it('adds to the line that the shop names, and loads once for each user', async () => {
    await cart.load();
    await cart.load();
    expect(send.mock.calls.filter(([method]) => method.endsWith('List'))).toHaveLength(1);
    await cart.addGoodsToCart(line('', 3));
    expect(cart.shopcarts().map(({ Count }) => Count)).toEqual([1, 4]);
    expect(cart.count()).toBe(2);
  });

  it('shows what another device has left in the cart once the app comes back', async () => {
    await cart.load();
    answers['List'] = [line('2')];
    document.dispatchEvent(new Event('visibilitychange'));
    await vi.waitFor(() => expect(cart.count()).toBe(1));
  });

  it('does not take a list that was on its way when the cart changed', async () => {
    const late = Promise.withResolvers<unknown>();
    answers['List'] = late.promise;
    const load = cart.load().catch((failure) => failure);
    await cart.addGoodsToCart(line(''));
    late.resolve([]);
    expect(await load).toBe('');
    answers['List'] = [line('2')];
    await cart.load();
    expect(cart.shopcarts()).toHaveLength(1);
  });

  it('sends other goods neither to the address nor with the remark of those given up', () => {
    const cup = { ...line('1'), Name: '保温杯' };
    cart.settle([cup]);
    const coupon = { Id: '3', Amount: 10 };
    cart.extras.set({ address: { Id: '0' }, remark: '生日快乐', coupon });
    cart.settle([{ ...cup, Number: '2' }]); // in another colour
    expect(cart.extras()).toMatchObject({ address: { Id: '0' }, remark: '生日快乐' });
    cart.settle([{ ...line('3'), Name: '充电宝' }]);
    expect(cart.extras()).toEqual({ coupon });
  });

  it('leaves the next user neither a line nor what was about to be bought', async () => {
    await cart.load();
    cart.settlement.set([line('1')]);
    logIn('');
    expect(cart.shopcarts()).toEqual([]);
    expect(cart.count()).toBe(0);
    expect(cart.settlement()).toHaveLength(1); // he may log in again and go on
    logIn('11');
    expect(cart.settlement()).toEqual([]);
  });
});
