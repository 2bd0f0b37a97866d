/*
 * Turns the three wheels by sending the event a column sends, then reads the offered days or the
 * date handed to `dismiss`. The clock stands at 2027-05-12, and the years run from 2024 to 2027.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { DateWheelComponent } from './date-wheel.component';

describe('DateWheelComponent', () => {
  // A mock closes nothing, so one wheel can be confirmed several times within a test.
  const dismiss = vi.fn();
  beforeEach(() => {
    dismiss.mockReset();
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 4, 12, 9) });
    TestBed.configureTestingModule({
      providers: [{ provide: ModalController, useValue: { dismiss } }],
    });
  });
  afterEach(() => vi.useRealTimers());

  const open = async (date: string, canSelectAll = true) => {
    const fixture = TestBed.createComponent(DateWheelComponent);
    const inputs = { date, canSelectAll, min: 2024, max: 2027 };
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const wheels = page.querySelectorAll('ion-picker-column');
    return {
      options: () => wheels[2]!.querySelectorAll('ion-picker-column-option'),
      turn: async (wheel: number, value: number) => {
        // Wheels count from 0: year, month, day. The event stands for a finished turn, without
        // scrolling.
        wheels[wheel]!.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
        await fixture.whenStable();
      },
      confirm: () => page.querySelector<HTMLElement>('.ui-bar ion-button')!,
    };
  };

  it('keeps the day when year or month are corrected, as far as the month has it', async () => {
    const wheel = await open('2024-03-31');
    await wheel.turn(0, 2025);
    wheel.confirm().click();
    await wheel.turn(1, 2);
    expect(wheel.options()).toHaveLength(28);
    wheel.confirm().click();
    // The day wanted is still 31, although February could only show 28, so March gets 31 back.
    // Turning the day wheel to 8 replaces it, and April keeps the 8.
    await wheel.turn(1, 3); // February was only passed
    wheel.confirm().click();
    await wheel.turn(2, 8);
    await wheel.turn(1, 4);
    wheel.confirm().click();
    expect(dismiss.mock.calls.flat()).toEqual([
      '2025-03-31',
      '2025-02-28',
      '2025-03-31',
      '2025-04-08',
    ]);
  });

  it('grows with large text, or half of its figures are cut off', async () => {
    const { options } = await open('2027-05-12');
    const rowHeight = () => options()[0]!.offsetHeight;
    // The rows have no height until the kit has drawn them. Polling works because only Date is
    // faked.
    await vi.waitFor(() => expect(rowHeight()).toBeGreaterThan(30));
    const usual = rowHeight();
    options()[0]!.style.fontSize = '44px';
    expect(rowHeight()).toBeGreaterThan(1.9 * usual);
  });

  it('offers no past day when told so', async () => {
    const wheel = await open('2027-05-12', false);
    // From the 12th to the 31st, both included, makes 20 days. April has passed entirely, so
    // nothing can be confirmed.
    expect(wheel.options()).toHaveLength(20);
    await wheel.turn(1, 4);
    expect(wheel.options()).toHaveLength(0);
    expect(wheel.confirm()).toHaveProperty('disabled', true);
  });
});
