/*
 * Runs the company's ride form against faked services and watches whether it redirects to the
 * partner's page. The helper builds the form with a given account and company record; the tests
 * then type numbers, send codes and tap through the protected members. The first test needs no
 * form: it covers the two ways of recording checked numbers. The spies on CoreHelper are restored
 * after each test.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { AccountService } from '~/account/account.service';
import { ApiService } from '~/core/api/api.service';
import type { RequestEntity } from '~/core/api/request-entity';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { StorageService } from '~/core/storage/storage.service';
import { TmcCarRentalPage } from '../tmc-car-rental/tmc-car-rental.page';
import { checkedLately, checkedOnce } from './verified-mobiles';

const own = '13800000001';
const other = '13900000002';

afterEach(() => vi.restoreAllMocks());

it('keeps the checked numbers of companies as a list and those of individuals for two days', () => {
  // An object is not the list that companies keep, so it reads as empty, and the padded number is
  // stored trimmed. Adding it again leaves one entry.
  const list = checkedOnce.with(checkedOnce.read({ [own]: 1 }), ` ${own} `, 0);
  expect(list).toEqual([own]);
  expect(checkedOnce.with(list, own, 0)).toEqual([own]);

  const hour = 3_600_000;
  const map = checkedLately.with(checkedLately.read([own]), own, 0);
  // The limit is exclusive: 47 hours is 169,200,000 ms, under the 172,800,000 allowed, while 48
  // hours is exactly that and no longer counts.
  expect([47, 48].map((hours) => checkedLately.has(map, own, hours * hour))).toEqual([true, false]);
  // One key without eleven digits in a row discards the whole record, the good number included.
  expect(checkedLately.read({ ...map, 12345: 1 })).toEqual({});
});

/**
 * Null makes the account read fail, while undefined falls back to the account with its own number.
 */
async function open(account: object | null = { Mobile: own }, tmc: object = {}) {
  const getPromiseData = vi.fn(async ({ Method }: RequestEntity) =>
    Method?.endsWith('VerifyStaff') ? 'https://ride.test/?a=1' : null,
  );
  // Only the code '0' is refused. A request without a code, as for sending one, succeeds too.
  const getResponse = vi.fn(({ Data }: RequestEntity) =>
    of({ Status: (Data as { MobileCode?: string }).MobileCode !== '0' }),
  );
  vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
  const redirect = vi.spyOn(CoreHelper, 'redirect').mockReturnValue();
  const getAccount = async () => account ?? Promise.reject('超时');
  const tmcService = {
    getTmc: async () => tmc,
    // Never settles, so the form has to work without these suggestions.
    getStaffsTravelNumbers: () => new Promise(() => {}),
  };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      { provide: AccountService, useValue: { getAccount } },
      { provide: ApiService, useValue: { getPromiseData, getResponse } },
      { provide: StorageService, useValue: { get: async () => undefined, set: async () => {} } },
      { provide: HrService, useValue: { getStaffAsync: async () => undefined } },
      { provide: TmcService, useValue: tmcService },
    ],
  });
  const fixture = TestBed.createComponent(TmcCarRentalPage);
  await fixture.whenStable();
  return { page: fixture.componentInstance, redirect, getPromiseData, fixture };
}

it('drives whom it has checked, and nobody else', async () => {
  const { page, redirect } = await open();
  await vi.waitFor(() => expect(page['isMobileVerified']()).toBe(true));
  // It counts as long as it is the account's.
  expect(await page['carService'].checkIfMobileIsVerified(own)).toBe(false);

  // Not awaited, so the tap comes while the number's check is still under way. The form checks
  // again itself before going on and stops at the unproved number.
  void page['onChange'](other);
  await page['onRentalCar'](); // tapped straight from the field
  expect(redirect).not.toHaveBeenCalled();

  page['verifySmsCode'].set('0');
  await page['validateCode']();
  expect(await page['carService'].checkIfMobileIsVerified(other)).toBe(false);

  page['verifySmsCode'].set('123456');
  const check = page['validateCode']();
  // The code was sent for the number in the field when validation began. That one is recorded as
  // checked, so the newly typed number stays unverified.
  void page['onChange']('13700000003'); // typed while the answer is on its way
  await check;
  expect(page['isMobileVerified']()).toBe(false);

  // Typing the earlier number again finds it in the record, with no second code.
  await page['onChange'](other);
  // Two taps at once must lead to a single redirect.
  await Promise.all([page['onRentalCar'](), page['onRentalCar']()]);
  expect(redirect).toHaveBeenCalledExactlyOnceWith('https://ride.test/?a=1');
});

it('lets no number pass when the account cannot be read', async () => {
  const { page, redirect } = await open(null);
  // With neither an account number nor a checked one to offer, the form opens its field for
  // typing.
  await vi.waitFor(() => expect(page['isModify']()).toBe(true));
  await page['onChange'](other);
  await page['onRentalCar']();
  expect(page['isMobileVerified']()).toBe(false);
  expect(redirect).not.toHaveBeenCalled();
});

it('asks for the numbers that the company wants', async () => {
  const names = { OutNumberNameArray: ['项目号'], OutNumberRequiryNameArray: ['项目号'] };
  // The company's record arrives after 100 ms, later than the tap below, so this shows that the
  // form waits for it before deciding what is missing.
  const slow = new Promise<object>((resolve) => setTimeout(() => resolve(names), 100));
  const { page, redirect, getPromiseData, fixture } = await open(undefined, slow);
  await vi.waitFor(() => expect(page['isMobileVerified']()).toBe(true));
  await page['onRentalCar']();
  expect(CoreHelper.alert).toHaveBeenCalledExactlyOnceWith('请选择项目号!');
  expect(redirect).not.toHaveBeenCalled();

  page['company'].setOutNumber(page['company'].OutNumbers()[0]!, 'P2307');
  await page['onRentalCar']();
  // The booking travels as a JSON string inside the request data, hence the second parse.
  const { Data } = getPromiseData.mock.lastCall![0] as { Data: { OrderBookDto: string } };
  expect(JSON.parse(Data.OrderBookDto).Passengers).toMatchObject([
    { OutNumbers: { 项目号: 'P2307' } },
  ]);

  // Back from the partner's page, or loaded anew.
  page['company'].setOutNumber(page['company'].OutNumbers()[0]!, 'P2308');
  // Lets the effect that writes the form into the browser's history run before a second page is
  // built from it.
  await fixture.whenStable();
  const { componentInstance: again } = TestBed.createComponent(TmcCarRentalPage);
  await vi.waitFor(() => expect(again['company'].OutNumbers()[0]?.value).toBe('P2308'));
});
