import { signal } from '@angular/core';
import { describe, expect, it } from 'vitest';
import { CabinFlags } from '~/core/records/enums';
import { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightFare, FlightPolicy } from '~/flight/model/flight-records';
import { filterCabins } from './cabin-groups';
import { CabinList, CabinListLook } from './cabin-list';

const { Y, C, SeniorY, DiscountC } = CabinFlags;

const row = (
  Id: string,
  SalesPrice: number | string,
  Tax: number | string,
  ...types: number[]
) => ({
  Id,
  Cabin: {
    Id,
    SalesPrice,
    Tax,
    Type: types[0],
    FlightFareBasics: types.map((CabinType) => ({ CabinType, CabinCode: Id })),
  } satisfies FlightFare,
});
const rows: FlightPolicy[] = [
  row('dear', '1200', 0, Y),
  row('cheap', 980, '300', Y, SeniorY),
  row('mixed', 700, 0, Y, C),
  row('plain', 1000, 0),
  row('same', 1100, 100, SeniorY),
  row('business', '90', 0, DiscountC),
  { Id: 'no fare' },
  { Id: 'no parts', Cabin: { Id: 'no parts', SalesPrice: 1 } },
];
const ids = (shown: FlightPolicy[]) => shown.map(({ Id }) => Id).join();
const listOf = (shown: FlightPolicy[], look: CabinListLook = {}) =>
  new CabinList(signal(shown), () => look);

describe('CabinList', () => {
  it('parts economy from the rest and orders both by what they cost', () => {
    const list = listOf(rows);
    expect(ids(list.economyClassCabins())).toBe('cheap,plain,same,dear');
    expect(ids(list.otherCabins())).toBe('no parts,business,mixed');
    const withTax = listOf(rows, { withTax: true });
    expect(ids(withTax.economyClassCabins())).toBe('plain,same,dear,cheap');
    const mixed = listOf(rows, { isMixedEconomy: true });
    expect(ids(mixed.economyClassCabins())).toBe('mixed,cheap,same,dear');
  });

  it('opens on the tab that has fares, and shows the one chosen', () => {
    const business = rows.slice(5, 6);
    expect(listOf(rows).segmenttype()).toBe('normal');
    expect(listOf(business).segmenttype()).toBe('others');
    expect(listOf([]).segmenttype()).toBeUndefined();
    const list = listOf(business, { startsOnEconomy: true });
    expect(list.vmCabins()).toEqual([]);
    list.onSegmentChanged('others');
    expect(list.vmCabins()).toEqual(business);
    list.reset();
    expect(list.segmenttype()).toBe('normal');
  });
});

describe('filterCabins', () => {
  it('leaves the cabins that the filter offers, ticked or not', () => {
    const cabins = [{ id: String(Y), label: '经济舱', isChecked: false }];
    const condition = { ...FlightFilterCondition.init(), cabins };
    expect(ids(filterCabins(rows, condition))).toBe('dear,cheap,mixed');
    expect(filterCabins(rows, FlightFilterCondition.init())).toBe(rows);
  });
});
