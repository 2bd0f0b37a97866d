import type { BookingProfile } from '~/booking/form/booking-profile';
import type { TravellerEntry } from '~/booking/traveller-entry';

/** What is told of a row by its place among those of its account. */
interface GroupedRow {
  readonly modal: TravellerEntry;
  readonly isShowGroupedInfo: boolean;
  readonly serviceFee?: number;
}

const isWholeNumber = (id: string): boolean => /^(0|[1-9]\d*)$/.test(id);

/** The rows by account: those numbered first, in rising order, then the others as they come. */
export function accountGroups<Row>(
  rows: readonly Row[],
  accountOf: (row: Row) => string,
): (readonly Row[])[] {
  const groups = new Map<string, Row[]>();
  for (const row of rows) {
    const account = accountOf(row);
    groups.set(account, [...(groups.get(account) ?? []), row]);
  }
  const numbered = [...groups.keys()].filter(isWholeNumber);
  numbered.sort((a, b) => a.length - b.length || (a < b ? -1 : 1)); // too long for exact numbers
  const others = [...groups.keys()].filter((account) => !isWholeNumber(account));
  return [...numbered, ...others].map((account) => groups.get(account)!);
}

/** The rows as the form shows them, each with what it tells for its whole account. */
export function arranged<Row extends GroupedRow>(
  rows: readonly Row[],
  accountOf: (row: Row) => string,
  feeOf: (rows: readonly Row[]) => number | undefined,
  { grouping, fees }: Pick<BookingProfile, 'grouping' | 'fees'>,
): Row[] {
  const all = accountGroups(rows, accountOf).flatMap((group) =>
    group.map((row, i) => ({
      ...row,
      isShowGroupedInfo: i === 0,
      serviceFee: fees === 'row' ? feeOf([row]) : i === group.length - 1 ? feeOf(group) : undefined,
    })),
  );
  if (grouping === 'first') return all;
  const staff = all.filter(({ modal }) => !modal.isNotWhitelist);
  const others = all.filter(({ modal }) => modal.isNotWhitelist);
  return [
    ...staff.map((row) => ({ ...row, isShowGroupedInfo: true })),
    ...others.map((row, i) => {
      const next = others[i + 1];
      return { ...row, isShowGroupedInfo: !next || accountOf(next) !== accountOf(row) };
    }),
  ];
}
