import { beforeEach, expect, it, vi } from 'vitest';
import { CoreHelper } from '~/core/helper/core-helper';
import type { TravellerBookInfo } from '~/core/records/book-info';
import { mayReplace } from './replaced-journeys';

type Train = readonly [TrainCode: string, FromStationName: string, ToStationName: string];
type Entry = TravellerBookInfo<Train, unknown>;

const ask = vi.spyOn(CoreHelper, 'ask');
beforeEach(() => void ask.mockReset().mockResolvedValue(false));

const entry = (id: string, bookInfo: Train | null, more: Partial<Entry> = {}): Entry => ({
  ...{ id, passenger: {}, credential: {}, bookInfo },
  ...more,
});
const out: Train = ['G17', '北京', '上海'];
const also: Train = ['G19', '北京', '上海'];
const back: Train = ['G18', '上海', '北京'];
const mayGo = (former: Entry[], chosen: Entry[], start?: string) =>
  mayReplace(former, chosen, start, ([TrainCode, FromStationName, end]) => ({
    legs: [{ TrainCode, FromStationName, ToStationName: end }],
    end,
  }));

it.each([
  ['goes on from where a journey ends', '上海', '往返请先提交去程订单'],
  ['moves all to one journey, also somebody on his own', '北京', '所有出行人都将改为此行程'],
])('asks who %s, once for all', async (_, start, advice) => {
  const former = [entry('a', out), entry('b', out), entry('c', also), entry('d', null)];
  const chosen = former.map((one) => ({ ...one, bookInfo: back }));
  expect(await mayGo(former, chosen, start)).toBe(false);
  expect(ask).toHaveBeenCalledExactlyOnceWith(
    `将替换已选的 北京—上海 G17、北京—上海 G19。${advice}。是否继续？`,
  );
});

it.each([
  ['another train of the same route', [entry('a', out)], [entry('a', also)], '北京'],
  ['a journey that stays', [entry('a', out)], [entry('a', out), entry('b', back)], '上海'],
  ['one chosen anew', [entry('a', out, { isReselect: true })], [entry('a', back)], '上海'],
  ['the change of a ticket', [entry('a', out, { exchangeInfo: {} })], [entry('a', back)], '上海'],
  ['unknown cities', [entry('a', ['G17', '北京', ''])], [entry('a', back)], ''],
])('asks nobody about %s', async (_, former, chosen, start) => {
  expect(await mayGo(former, chosen, start)).toBe(true);
  expect(ask).not.toHaveBeenCalled();
});
