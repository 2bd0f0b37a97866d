/*
 * Opens the chooser through PayService as a real popover, taps its controls by their text and
 * checks what the caller's promise gives. Covered are a confirmed choice, cancelling, an empty
 * list, the end of the time to pay and the English variant. Each test gets its dialog from the
 * helper `open`, which returns once the popover is visible.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { PayService, type PayWayOptions } from '../pay.service';
import { PayCompComponent, PayCompEnComponent } from './pay-comp.component';

const ways = [
  { label: '支付宝', value: 'AliPay' },
  { label: '工商银行', value: 'Icbc' },
];

describe('the pay-way chooser', () => {
  beforeEach(() => {
    // The fake for Overlays is left out, so that the real one puts an ion-popover into the
    // document.
    const providers = new FakeApi({}).providers.filter(
      (one) => !('provide' in one && one.provide === Overlays),
    );
    TestBed.configureTestingModule({ providers });
  });
  // A popover left behind would be found by the next test's querySelector in place of its own.
  afterEach(() => document.querySelectorAll('ion-popover').forEach((one) => one.remove()));

  async function open(options: Partial<PayWayOptions>, chooser = PayCompComponent) {
    const service = TestBed.inject(PayService);
    const given = { paytypes: ways, totalAmount: '1280.50', isAppendPayways: false, ...options };
    const chosen = service.selectPayWay(given, chooser);
    // Waits for text as well as visibility: the element can be in the document before its content
    // is.
    const dialog = await vi.waitUntil(() => {
      const shown = document.querySelector<HTMLElement>('ion-popover');
      return shown?.textContent?.trim() && !shown.classList.contains('overlay-hidden') && shown;
    });
    const tap = (text: string) => {
      // An item has the same text as a radio inside it; the last match in document order is the
      // inner one.
      const controls = [...dialog.querySelectorAll<HTMLElement>('ion-button, ion-radio, ion-item')];
      controls.findLast((one) => one.textContent?.trim() === text)!.click();
      // Renders the effect of the tap before the next one or an expectation.
      TestBed.tick();
    };
    return { chosen, dialog, tap };
  }

  it('gives the way that was tapped, however often', async () => {
    const { chosen, dialog, tap } = await open({ payTimeMinute: 75 });
    expect(dialog.textContent).toContain('1280.50');
    // Minutes are not turned into hours: 75 stays 75:00.
    expect(dialog.textContent).toMatch(/剩余支付限制\s*75:00/);
    tap('工商银行');
    tap('工商银行');
    await vi.waitFor(() => {
      const checked = dialog.querySelectorAll('ion-radio.radio-checked');
      expect([...checked].map((one) => one.textContent?.trim())).toEqual(['工商银行']);
    });
    tap('确认');
    expect(await chosen).toMatchObject({ value: 'Icbc', isChecked: true });
  });

  it('gives nothing when the user cancels or there is nothing to choose', async () => {
    const cancelled = await open({});
    expect(cancelled.dialog.textContent).not.toContain('剩余支付限制');
    cancelled.tap('取消');
    expect(await cancelled.chosen).toBeUndefined();
    // Without ways, and with none appended, nothing is preselected, so confirming dismisses with
    // undefined.
    const empty = await open({ paytypes: [] });
    empty.tap('确认');
    expect(await empty.chosen).toBeUndefined();
  });

  it('lets nobody pay once the time is over, and says so', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    // 0.01 minutes are 0.6 seconds, rounded up to one, so the test can wait in real time.
    const { chosen } = await open({ payTimeMinute: 0.01 });
    expect(await chosen).toBeUndefined();
    expect(alert).toHaveBeenCalledExactlyOnceWith('支付时间已过，请查看订单状态');
    alert.mockRestore();
  });

  it('takes a way that was chosen in the last second', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    // Faked before the dialog opens, so that its countdown can be moved on. setTimeout stays real
    // for whatever else waits on it.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    const { chosen, tap } = await open({ payTimeMinute: 1 });
    // Nothing was selected before: the first way, AliPay, is preselected.
    tap('确认');
    vi.advanceTimersByTime(60_000); // the dialog is still closing
    vi.useRealTimers();
    expect(await chosen).toMatchObject({ value: 'AliPay' });
    expect(alert).not.toHaveBeenCalled();
    alert.mockRestore();
  });

  it('shows the ways alone in English', async () => {
    const { chosen, dialog, tap } = await open({ payTimeMinute: 75 }, PayCompEnComponent);
    expect(dialog.textContent).not.toMatch(/1280|75:00/);
    tap('工商银行');
    tap('OK');
    expect(await chosen).toMatchObject({ value: 'Icbc' });
  });
});
