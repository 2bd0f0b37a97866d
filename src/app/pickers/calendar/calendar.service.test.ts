import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { CalendarService } from './calendar.service';

describe('CalendarService', () => {
  const holidays = vi.fn();
  let service: CalendarService;

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 4, 12, 9, 5) }); // a Wednesday
    vi.spyOn(console, 'debug').mockReturnValue();
    holidays.mockReset().mockReturnValue([]);
    const api = new FakeApi({ 'ApiHomeUrl-Home-GetCalendar': holidays });
    TestBed.configureTestingModule({ providers: api.providers });
    service = TestBed.inject(CalendarService);
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
    localStorage.removeItem('language');
  });

  it.each([
    ['2027-05-12', '今天', 'Today'],
    ['2027-05-13', '明天', 'Tomorrow'],
    ['2027-05-14', '后天', '后天'],
    ['2027-05-15', '周六', 'Sat.'],
    ['2027-05-12 08:00:00', '周三', 'Wed.'],
  ])('describes %s as %s', (date, chinese, english) => {
    expect(service.getDescOfDate(date)).toBe(chinese);
    localStorage.setItem('language', '"en"');
    expect(service.getDescOfDate(date)).toBe(english);
  });

  it('reads the date texts of the backend, and steps on by days', () => {
    expect(service.getMoment(1, '2024-02-28T08:30:00')).toEqual(new Date(2024, 1, 29, 8, 30));
    expect(service.getMoment(0, '2024/05/01')).toEqual(new Date(2024, 4, 1));
    expect(service.getMoment()).toEqual(new Date(2027, 4, 12, 9, 5));
    expect(service.generateDayModelByDate('nonsense').enabled).toBe(false);
  });

  it.each([
    ['2024-05-01T08:30:00', '08:30'],
    ['2024-05-01 08:30', '08:30'],
    ['08:30', '08:30'],
    ['', ''],
  ])('finds the time in "%s"', (text, time) => expect(service.getHHmm(text)).toBe(time));

  it('writes dates with slashes on iOS', () => {
    const isIos = vi.spyOn(CoreHelper, 'isIos', 'get').mockReturnValue(true);
    expect(service.getFormatedDate('2024-05-01 08:30:00')).toBe('2024/05/01 08:30:00');
    isIos.mockReturnValue(false);
    expect(service.getFormatedDate('2024/05/01')).toBe('2024-05-01');
  });

  it('asks for half an hour before a car is picked up', () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    expect(['10:00', '09:35', '09:30'].map((time) => service.getSemihTime(time))).toEqual([
      true,
      true,
      false,
    ]);
    expect(alert.mock.calls).toEqual([['请至少提前30分钟订车']]);
  });

  it('starts a month on Sunday and gives each caller records of his own', () => {
    const leading = (year: number, month: number) =>
      service
        .generateYearNthMonthCalendar(year, month)
        .dayList.filter((day) => day.isLastMonthDay)
        .map((day) => day.date);
    expect(leading(2027, 8)).toEqual([]);
    expect(leading(2024, 5)).toEqual(['2024-04-28', '2024-04-29', '2024-04-30']);
    const may = service.generateYearNthMonthCalendar(2027, 5);
    const today = may.dayList.find((day) => day.isToday)!;
    expect([today.displayName, today.enabled]).toEqual(['今天', true]);
    expect(may.dayList[may.dayList.indexOf(today) - 1]!.enabled).toBe(false);
    today.displayName = 'changed';
    expect(service.generateYearNthMonthCalendar(2027, 5).dayList).not.toContainEqual(today);
  });

  it('asks for the holidays once, and again after a failure', async () => {
    holidays.mockRejectedValueOnce('请求超时');
    const both = Promise.all([service.getHolidays(), service.getHolidays()]);
    await expect(both).rejects.toBe('请求超时');
    const labourDay = [{ Date: '2027-05-01', Name: '劳动节' }];
    holidays.mockReturnValue(labourDay);
    expect(await service.getHolidays()).toEqual(labourDay);
    await service.getHolidays();
    expect(holidays.mock.calls).toEqual([
      [{ beginDate: '2027-01-01' }],
      [{ beginDate: '2027-01-01' }],
    ]);
    const may = service.generateYearNthMonthCalendar(2027, 5);
    expect(may.dayList.find((day) => day.dayoff)!.bottomDesc).toBe('劳动节');
  });
});
