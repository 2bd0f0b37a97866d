import type { HotelPolicy, PassengerHotelPolicy } from '~/core/records/hotels';
import { colourOf, companyColourOf, publicColourOf, strictestOf } from './room-colours';

const planThat = (FullHouseOrCanBook = '', RoomPlanUniqueId = 'u1') => ({
  TotalAmount: 300,
  Variables: JSON.stringify({ FullHouseOrCanBook, RoomPlanUniqueId }),
});
const verdict = (given: Partial<HotelPolicy>): PassengerHotelPolicy[] => [
  { PassengerKey: '1', HotelPolicies: [{ UniqueIdId: 'u1', IsAllowBook: true, ...given }] },
];

describe('colours of room plans', () => {
  it.each([
    ['within policy', planThat(), verdict({ Rules: [] }), '1', 'success'],
    ['breaking a rule', planThat(), verdict({ Rules: ['超标'] }), '1', 'warning'],
    ['forbidden', planThat(), verdict({ IsAllowBook: false }), '1', 'danger_disabled'],
    ['not judged', planThat('', 'u2'), verdict({}), '1', ''],
    ['nobody filters', planThat(), verdict({ IsAllowBook: false }), undefined, 'success'],
    ['no policy of his', planThat(), verdict({ IsAllowBook: false }), '2', 'success'],
    ['full, though nobody filters', planThat('FullHouse'), [], undefined, 'danger_full'],
    ['no permission', planThat('NoPermission'), verdict({}), '1', 'danger_nopermission'],
  ])('%s', (_, plan, verdicts, accountId, colour) => {
    expect(companyColourOf(plan, verdicts, accountId)).toBe(colour);
  });

  it('follow the strictest policy among the guests', () => {
    const verdicts = [
      { PassengerKey: '', HotelPolicies: verdict({})[0]!.HotelPolicies },
      ...verdict({ IsAllowBook: false, Rules: ['超标'] }),
    ];
    const { colour, verdict: told } = strictestOf(planThat(), verdicts, ['', '1', '2']);
    expect([colour, told?.Rules]).toEqual(['danger_disabled', ['超标']]);
  });

  it('know no forbidden products abroad', () => {
    expect(colourOf(planThat('NoPermission'), verdict({}), '1')).toBe('success');
  });

  it('tell individual users only what is sold out', () => {
    expect([planThat('Full'), planThat('NoPermission')].map(publicColourOf)).toEqual([
      'danger_full',
      'success',
    ]);
  });
});
