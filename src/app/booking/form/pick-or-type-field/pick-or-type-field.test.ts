import { TestBed } from '@angular/core/testing';
import { BookIllegalReasonComponent } from '~/booking/form/book-illegal-reason-comp/book-illegal-reason.component';
import { BookingPickers } from '~/booking/form/booking-pickers';
import type { IllegalReasonChange } from '~/booking/form/combind-info';

describe('a field to choose or type a value', () => {
  const pickers = { illegalReason: vi.fn() };

  async function open(inputs: Record<string, unknown>) {
    TestBed.configureTestingModule({ providers: [{ provide: BookingPickers, useValue: pickers }] });
    const fixture = TestBed.createComponent(BookIllegalReasonComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    const told: IllegalReasonChange[] = [];
    fixture.componentInstance.ionchange.subscribe((change) => told.push(change));
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const send = async (selector: string, type: string, detail: object) => {
      element.querySelector(selector)!.dispatchEvent(new CustomEvent(type, { detail }));
      await fixture.whenStable();
    };
    return { element, told, send };
  }

  it('keeps both values, and offers no choice while one is typed', async () => {
    const illegalReasons = [{ Name: '临时变更' }, { Name: '时间不合适' }];
    pickers.illegalReason.mockResolvedValue('时间不合适');
    const { element, told, send } = await open({ illegalReasons, isAllowCustomReason: true });
    element.querySelector<HTMLElement>('ion-item')!.click();
    await vi.waitFor(() => expect(told.at(-1)?.illegalReason).toBe('时间不合适'));
    await send('ion-checkbox', 'ionChange', { checked: true });
    await send('ion-input', 'ionInput', { value: '会议延期' });
    element.querySelector<HTMLElement>('ion-item')!.click();
    expect(pickers.illegalReason).toHaveBeenCalledOnce();
    await send('ion-checkbox', 'ionChange', { checked: false });
    expect(element.querySelector('ion-input')).toBeNull();
    expect(told.at(-1)).toEqual({
      illegalReason: '时间不合适',
      isOtherIllegalReason: false,
      otherIllegalReason: '会议延期',
    });
  });

  it('is typed where the company lists no reasons', async () => {
    const { element, told, send } = await open({ isAllowCustomReason: true });
    expect(element.querySelector('ion-checkbox')).toBeNull();
    await send('ion-input', 'ionInput', { value: '会议延期' });
    expect(told).toMatchObject([{ illegalReason: '会议延期' }]);
  });
});
