import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { OrderService } from '~/core/orders/order.service';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { GetSmsCodeComponent } from './getsmscode/getsmscode.component';
import { RefundFlightTicketTipComponent } from './refund-flight-ticket-tip/refund-flight-ticket-tip.component';
import { SearchTicketModalComponent } from './search-ticket-modal/search-ticket-modal.component';

describe('dialogs of the order lists', () => {
  const dismiss = vi.fn();
  const orderService = { onGetVerifySMSCode: vi.fn() };
  let alert: ReturnType<typeof vi.fn>;

  beforeEach(() => {
    vi.resetAllMocks();
    alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null) as never;
    TestBed.configureTestingModule({
      providers: [
        new FakeBackend().provide(),
        { provide: ModalController, useValue: { dismiss } },
        { provide: PopoverController, useValue: { dismiss } },
        { provide: OrderService, useValue: orderService },
        { provide: SelectDateService, useValue: { selectDate: async () => '2026-05-01' } },
      ],
    });
  });
  afterEach(() => vi.restoreAllMocks());

  async function open<C>(component: new () => C, inputs: Record<string, unknown> = {}) {
    const fixture = TestBed.createComponent(component);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    return {
      page,
      tap: async (text: string) => {
        const parts = [...page.querySelectorAll<HTMLElement>('ion-button, ion-item')];
        parts.find((part) => part.textContent?.trim().startsWith(text))!.click();
        await fixture.whenStable();
      },
      type: async (label: string, value: string) => {
        const find = () => page.querySelector<HTMLInputElement>(`input[aria-label=${label}]`)!;
        await vi.waitFor(() => expect(find()).toBeTruthy());
        find().value = value;
        find().dispatchEvent(new Event('input', { bubbles: true }));
        await fixture.whenStable();
      },
      choose: async (value: boolean) => {
        const reasons = page.querySelector('ion-radio-group')!;
        reasons.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
        await fixture.whenStable();
      },
    };
  }

  const trip = { number: 'MU5101', from: '上海', to: '北京', date: '2026-05-01', time: '08:00' };
  const ticket = { traveller: '李雨桐 3101', trips: [trip] };

  it('refund for one reason, asked twice', async () => {
    const fees = { RefundFee: 120, CanAutoRefund: true };
    const tip = await open(RefundFlightTicketTipComponent, { ticket, fees });
    expect(tip.page.textContent).toMatch(/李雨桐 3101\s+上海—北京\s+MU5101 2026-05-01 08:00/);
    expect(tip.page.textContent).toContain('退票费：120');
    await tip.choose(false);
    alert.mockResolvedValueOnce(true).mockResolvedValueOnce(false);
    await Promise.all([tip.tap('确定'), tip.tap('确定')]); // twice by a nervous finger
    await tip.choose(true);
    await tip.tap('确定');
    expect(alert.mock.calls.map(([question]) => question)).toEqual([
      '请再次确认是否非自愿退票',
      '请再次确认是否自愿退票',
    ]);
    expect(dismiss.mock.calls).toEqual([[{ IsVoluntary: false }], [undefined]]);
  });

  it('name no refund fee that is not known yet', async () => {
    const fees = { RefundFee: null, CanAutoRefund: true };
    const tip = await open(RefundFlightTicketTipComponent, { ticket, fees });
    expect(tip.page.querySelector('section p')!.textContent).toBe('退票费：以客服实际核对为准');

    const silent = await open(RefundFlightTicketTipComponent, { ticket });
    await silent.tap('确定');
    expect(alert).toHaveBeenCalledWith(
      '请再次确认是否自愿退票\n航司可能收取退票费',
      true,
      '确定',
      '取消',
    );
  });

  it('send a code only to a number, and take only a code', async () => {
    const dialog = await open(GetSmsCodeComponent, { orderHotelId: 'h' });
    await dialog.tap('获取验证码');
    await dialog.tap('确定');
    expect(alert.mock.calls).toEqual([['请输入手机号'], ['请输入验证码']]);
    expect(orderService.onGetVerifySMSCode).not.toHaveBeenCalled();

    orderService.onGetVerifySMSCode.mockRejectedValue('发送过于频繁');
    await dialog.type('手机号', '13800000001');
    await dialog.tap('获取验证码');
    await vi.waitFor(() => expect(alert).toHaveBeenLastCalledWith('发送过于频繁'));
    await dialog.type('验证码', '123456');
    await dialog.tap('确定');
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({ mobile: '13800000001', smsCode: '123456' });
  });

  it('search by what was filled in', async () => {
    const form = await open(SearchTicketModalComponent);
    expect(form.page.textContent).not.toContain('机票状态');
    await form.tap('开始日期');
    await form.type('订单编号', '7100001');
    form.page.querySelector('form')!.requestSubmit();
    expect(dismiss).toHaveBeenCalledWith({
      orderStatus: '',
      orderNumber: '7100001',
      fromDate: '2026-05-01',
      toDate: '',
    });
  });
});
