import { TestBed } from '@angular/core/testing';
import { BookingTravellers } from '~/booking/booking-travellers';
import { FakeApi } from '~/core/api/fake-api';
import { CredentialsType, FlightHotelTrainType } from '~/core/records/enums';
import type { TravellerEntry } from '~/booking/traveller-entry';
import {
  applyTravellers,
  isTicked,
  PendingTraveller,
  withFreshDocuments,
  withoutTicked,
  withTicked,
} from './pending-travellers';
import type { TravellerProduct } from './traveller-products';
import { outsiderTraveller, staffTraveller } from './traveller-records';

const staff = (id: string) => ({
  Id: `7${id}`,
  AccountId: id,
  Name: '李雨桐',
  Number: `N${id}`,
  CredentialsType: CredentialsType.IdCard,
});
const card = (id: string) => staffTraveller(staff(id));
const passport = { Id: '5', Number: 'E1', Type: CredentialsType.Passport };
const withPassport = (id: string) => staffTraveller(staff(id), passport);
const outsider = outsiderTraveller({
  Id: '9',
  Number: 'N9',
  CredentialsType: CredentialsType.IdCard,
});

describe('ticks of the traveller picker', () => {
  it('lets a staff member travel on one document, and knows him from others', () => {
    let pending: PendingTraveller[] = withTicked([], card('1'));
    pending = withTicked(withTicked(pending, card('2')), outsider);
    pending = withTicked(withTicked(pending, withPassport('1')), withPassport('1'));
    expect(pending.map(({ credential }) => credential.Number)).toEqual(['N2', 'N9', 'E1']);
    expect([card('1'), withPassport('1'), outsider].map((one) => isTicked(pending, one))).toEqual([
      false,
      true,
      true,
    ]);
    expect(withoutTicked(pending, withPassport('1'))).toHaveLength(2);
    expect(withTicked([card('1'), outsider], card('2'), 1)).toEqual([card('2')]);
    expect(isTicked([card('')], staffTraveller({ Name: '周小北', Number: '' }))).toBe(false);
  });

  it('lets two travel together who have no account, and the last company count', () => {
    const [one, other] = ['a', 'b'].map((Id) =>
      staffTraveller({ ...staff(''), Id, Number: `N${Id}` }),
    );
    expect(withTicked([one!], other!)).toHaveLength(2);
    const elsewhere = staffTraveller({ ...staff('1'), Id: '8' });
    expect(isTicked([card('1')], elsewhere)).toBe(false);
    expect(withTicked([card('1')], elsewhere)).toEqual([elsewhere]);
  });

  it('follows a changed document, also of who is in the booking', () => {
    const changed = staffTraveller(staff('1'), { ...passport, Number: 'E2' });
    const booked = { ...withPassport('1'), id: 'x', bookInfo: 'flight' };
    const colleague = staffTraveller({ ...staff('2'), Id: passport.Id });
    expect(withFreshDocuments([booked, outsider], [colleague, changed])).toMatchObject([
      { id: 'x', bookInfo: 'flight', credential: { Number: 'E2' } },
      outsider,
    ]);
  });
});

describe('confirming the travellers', () => {
  function product(most: number, ...entries: TravellerEntry[]) {
    TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
    const list = TestBed.runInInjectionContext(
      () => new BookingTravellers<unknown, unknown>(FlightHotelTrainType.Flight),
    );
    list.set(entries);
    const travellers: TravellerProduct['travellers'] = {
      getBookInfos: () => list.all,
      getBookInfoSource: () => list.changes,
      add: (one) => list.add(one),
      remove: ({ id }) => list.remove(id),
    };
    const full = { most, fullTip: () => '', travellers };
    const numbers = () => list.all.map(({ credential }) => credential.Number);
    return { list, numbers, full };
  }
  const booked = (id: string): TravellerEntry => ({ ...card(id), id, bookInfo: 'flight' });

  it('keeps who stays with what is chosen for him', async () => {
    const { full, list, numbers } = product(9, booked('1'), booked('2'));
    const pending = [outsider, booked('2'), card('3')]; // the first on a new document
    expect(await applyTravellers(full, [...pending, withPassport('1')])).toBe(true);
    expect(list.all.map(({ bookInfo }) => bookInfo)).toEqual([
      'flight',
      'flight',
      undefined,
      undefined,
    ]);
    expect(numbers()).toEqual(['E1', 'N2', 'N3', 'N9']);
  });

  it('adds as many as there is room for, and nobody twice', async () => {
    const { full, numbers } = product(3, booked('1'));
    const pending = [booked('1'), outsider, card('2'), card('3'), card('4')];
    expect(await applyTravellers(full, pending)).toBe(false);
    expect(numbers()).toEqual(['N1', 'N2', 'N3']);
  });
});
