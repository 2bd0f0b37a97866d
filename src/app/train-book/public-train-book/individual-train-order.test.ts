import { expect, it } from 'vitest';
import type { IndividualForm } from '~/booking/individual/individual-product';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { newSeatRow } from '~/train/seats/seat-picker.component';
import { individualTrainOrder, seatCodes } from './individual-train-order';

/** Two lines of a carriage with these seats marked. */
const rows = (...marked: string[]) =>
  ['1', '2'].map((row) =>
    newSeatRow(row).map((one) => ({ ...one, isSelected: marked.includes(row + one.seat) })),
  );

it.each<[string[], number, string]>([
  [[], 1, '2F'],
  [['1C'], 2, '1C 2F'],
  [['2A', '1A', '1C'], 5, '1A 1C 2A 2F 2D'],
])('with %o marked, %i travellers sit on %s', (marked, count, expected) =>
  expect(seatCodes(rows(...marked), count).join(' ')).toBe(expected),
);

const leg = {
  bookInfo: { trainEntity: { TrainCode: 'G1' }, selectedSeat: { SeatType: '10' } },
} as unknown as PassengerBookInfo;
const form: IndividualForm = {
  travellers: [
    { Number: '310', CredentialsType: 1, CountryCode: 'CN', IssueCountryCode: 'HK' },
    { Number: '311', Name: '陈立群', Country: '中国' }, // an older record
  ],
  contact: { Name: '林晓彤', Mobile: '13800000004', Email: '' },
  offers: {},
  insurance: { Id: '1', Name: '意外险', Price: 3 },
  AgentId: '5',
};

it('each traveller goes out with his document, his seat and the insurance; the train stays as it is', () => {
  const order = individualTrainOrder(form, [leg], { rows: rows('1A') });
  expect(order).toMatchObject({
    AgentId: '5',
    Linkmans: [{ Name: '林晓彤' }],
    Passengers: [
      {
        Credentials: { Number: '310', Type: 1, Country: 'CN', IssueCountry: 'HK' },
        Train: { BookSeatType: 10, BookSeatLocation: '1A', InsuranceProducts: [{ Id: '1' }] },
      },
      {
        Credentials: { Number: '311', Surname: '陈', Givenname: '立群', Country: '中国' },
        Train: { BookSeatLocation: '2F' },
      },
    ],
  });
  expect(leg.bookInfo!.trainEntity).toEqual({ TrainCode: 'G1' });
  const change = individualTrainOrder(form, [leg], { rows: rows(), TicketId: '7' });
  expect([change.TicketId, change.Linkmans]).toEqual(['7', undefined]);
});
