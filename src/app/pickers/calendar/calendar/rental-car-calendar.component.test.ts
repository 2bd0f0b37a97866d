/*
 * Drives the whole rental calendar, modal and months together, through taps on its rendered days.
 * The clock stands at 17:40 on 2027-05-12 and both times are 18:00, which the expected messages
 * depend on. Each test calls `open` first, since `day`, `tap`, `textOf` and `confirm` read the
 * page that it sets.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { RentalCarCalendarComponent, type RentalDays } from './rental-car-calendar.component';

describe('RentalCarCalendarComponent', () => {
  const dismiss = vi.fn<(choice?: RentalDays) => Promise<boolean>>();
  const alert = vi.fn();
  let fixture: ComponentFixture<RentalCarCalendarComponent>;
  let page: HTMLElement;

  beforeEach(() => {
    // At 17:40 a pick-up at 18:00 today is only 20 minutes away, less than the 30 that the first
    // message asks for.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 4, 12, 17, 40) });
    vi.spyOn(console, 'debug').mockReturnValue();
    vi.spyOn(CoreHelper, 'alert').mockImplementation(async (text) => alert(text));
    vi.spyOn(CoreHelper, 'toast').mockResolvedValue(null);
    dismiss.mockReset();
    alert.mockReset();
    TestBed.configureTestingModule({
      providers: [
        ...new FakeApi({ 'ApiHomeUrl-Home-GetCalendar': [] }).providers,
        { provide: ModalController, useValue: { dismiss } },
      ],
    });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const open = async (beginDate: string, endDate: string) => {
    fixture = TestBed.createComponent(RentalCarCalendarComponent);
    const inputs = { beginDate, endDate, beginTime: '18:00', endTime: '18:00' };
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    page = fixture.nativeElement;
  };
  // Days that fill the first row are left out, so the index is the day of the month less one. This
  // holds for the first month shown only.
  const day = (number: number) =>
    page.querySelectorAll<HTMLElement>('section:first-of-type app-day:not(.last-month-day)')[
      number - 1
    ]!;
  const tap = async (number: number) => {
    day(number).click();
    await fixture.whenStable();
  };
  // Joins tip, role, number and lunar day without spaces, in the order of the template.
  const textOf = (number: number) => day(number).textContent.replace(/\s+/g, '');
  const confirm = () => page.querySelector<HTMLIonButtonElement>('.ui-bar ion-button')!;

  it('marks the days, which a third tap chooses anew', async () => {
    await open('2027-05-12', '2027-05-14');
    expect([textOf(12), textOf(14)]).toEqual(['取车今天初七', '还车14初九']);
    expect(day(13).className).toContain('between-selected-days');
    await tap(11); // has passed
    expect(textOf(12)).toContain('取车');
    // Two days were chosen already, so this tap clears both and 20 becomes the new pick-up.
    await tap(20);
    expect([textOf(12), textOf(20)]).toEqual(['今天初七', '请选择还车日期取车20十五']);
    expect(confirm().disabled).toBe(true);
    await tap(24);
    // The days are counted as a difference, 24 - 20 = 4; a return on the same day still counts as
    // 1.
    expect(textOf(24)).toBe('共4天还车24十九');
    confirm().click();
    const [{ days, ...times }] = dismiss.mock.calls[0] as [RentalDays];
    expect(days.map(({ date }) => date)).toEqual(['2027-05-20', '2027-05-24']);
    expect(times).toEqual({ pickUpCarTime: '18:00', returnCarTime: '18:00' });
  });

  it('stays open while the times do not fit', async () => {
    await open('2027-05-12', '2027-05-14');
    confirm().click();
    await tap(20);
    // The second tap on the same day makes it the return as well. Equal times are then refused,
    // for the return must be later.
    await tap(20);
    expect(textOf(20)).toBe('共1天取/还车20十五');
    confirm().click();
    expect(alert.mock.calls).toEqual([
      ['请至少提前30分钟订车'],
      ['当天取还,取车时间需早于还车时间'],
    ]);
    expect(dismiss).not.toHaveBeenCalled();
  });

  it('offers no days that have passed since they were chosen', async () => {
    // Only the 11th has passed, yet the 13th loses its mark too: the pair is kept or dropped as a
    // whole.
    await open('2027-05-11', '2027-05-13');
    expect([textOf(13), confirm().disabled]).toEqual(['13初八', true]);
  });
});
