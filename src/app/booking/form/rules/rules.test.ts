import { describe, expect, it } from 'vitest';
import { completeBookReply } from '~/core/company/book-reply';
import { ApprovalType, CredentialsType } from '~/core/records/enums';
import { OrderTravelPayType } from '~/core/records/order-enums';
import type { StaffEntity } from '~/core/records/people';
import type { CombindInfo } from '~/booking/form/combind-info';
import { accountGroups } from './account-groups';
import { approverGroups, isApproverOpen } from './approval';
import { approverOf, contactOf, costCenterOf } from './chosen-items';
import { endedDocuments, offeredDocuments } from './documents';
import { knownChoices, newOutNumbers } from './out-numbers';
import { payTypeOptions } from './pay-types';

describe('rules of booking forms', () => {
  it('order accounts by number, whatever its length, then the others as they come', () => {
    const rows = ['b', '20', '3', '99999999999999999999', 'a', '20', '99999999999999999998'];
    const groups = accountGroups(rows, (row) => row);
    expect(groups.map((group) => [group[0], group.length])).toEqual([
      ['3', 1],
      ['20', 2],
      ['99999999999999999998', 1],
      ['99999999999999999999', 1],
      ['b', 1],
      ['a', 1],
    ]);
  });

  it('list approvers by level', () => {
    const approvers = [
      { Tag: '10', Name: '张', Type: 'Any' },
      { Tag: '2', Name: '刘' },
      { Tag: '10', Name: '杨' },
    ];
    const names = approverGroups(approvers).map((group) => group.approvers.map(({ Name }) => Name));
    expect(names).toEqual([['刘'], ['张', '杨']]);
  });

  const { None, Free, Approver, ExceedPolicyFree, ExceedPolicyApprover } = ApprovalType;
  const led: StaffEntity = { Approvers: [{ Name: '张' }] };
  it.each([
    ['no approval', None, undefined, true, false],
    ['free choice', Free, led, false, true],
    ['staff with an approver', Approver, led, true, false],
    ['staff without one', Approver, {}, false, true],
    ['a free choice against the policy', ExceedPolicyFree, led, true, true],
    ['a free choice within the policy', ExceedPolicyFree, led, false, false],
    ['an approver against the policy', ExceedPolicyApprover, led, true, false],
    ['none against the policy', ExceedPolicyApprover, {}, true, true],
    ['none within the policy', ExceedPolicyApprover, {}, false, false],
    ['nobody that the company knows', ExceedPolicyApprover, undefined, false, true],
  ])('let the booker name an approver: %s', (_, type, staff, breaksPolicy, isOpen) => {
    expect(isApproverOpen({ type, staff, breaksPolicy })).toBe(isOpen);
  });

  it('keep travellers outside the staff list from it when only breaches are approved', () => {
    const outside = { isOffStaffList: true, breaksPolicy: true };
    expect(isApproverOpen({ type: ExceedPolicyFree, ...outside })).toBe(false);
    expect(isApproverOpen({ type: Free, ...outside })).toBe(true);
  });

  const { IdCard, Passport, TwPass } = CredentialsType;
  const card = { Type: IdCard, Number: '1' };
  const passport = { Type: Passport, Number: 'E1' };
  const useless = [{ Type: TwPass, Number: 'T1' }, { Type: IdCard }];
  it.each([
    ['the present one first', [passport], [card, ...useless, passport], [passport, card]],
    ['the loaded ones when they lack it', [{ Type: IdCard, Number: '2' }], [card], [card]],
    ['the present one when none are loaded', [card], [], [card]],
    ['some to who had none', [], [card, ...useless], [card]],
  ])('offer documents: %s', (_, offered, loaded, shown) => {
    expect(offeredDocuments(offered, loaded, { droppedDocuments: [TwPass] })).toEqual(shown);
  });

  it('ask who would travel on a document that ends before the journey', () => {
    const row = (Name: string, ExpirationDate?: string) =>
      ({ vmCredential: { ...passport, Name, ExpirationDate } }) as CombindInfo;
    const rows = [row('LI', '2030-05-02'), row('LIN', '2030-05-03'), row('WANG')];
    const question = (end: string) => endedDocuments(rows, { endOf: () => end });
    expect(question('2030-05-03T07:00:00')).toContain('LI的护照（有效期至2030-05-02）在行程');
    expect(question('2030-05-02T23:00:00')).toBe('');
  });

  const offered = { 1: '公司支付', 2: '个人支付', 4: '信用支付' };
  const { Company, Person, Credit } = OrderTravelPayType;
  it.each([
    ['all', undefined, [Company, Person, Credit]],
    ['those that some fare allows', ['Company', 'Company, 信用支付'], [Company, Credit]],
    ['those named, however they are divided', ['Company;Person'], [Company, Person]],
    ['none that is not on offer', ['Balance'], []],
  ])('offer ways to pay: %s', (_, allowed, values) => {
    expect(payTypeOptions(offered, allowed).map(({ value }) => value)).toEqual(values);
  });

  it.each([
    [{ Text: '01-华东-销售', Value: '01' }, '华东-销售'],
    [{ Text: 'CB-01-华东', Value: 'CB-01' }, '华东'],
    [{ Text: '旧码-华东', Value: '01' }, '华东'],
    [{ Text: '华东', Value: '01' }, '华东'],
  ])('read the cost centre %o', (item, name) => {
    expect(costCenterOf(item)).toEqual({ code: item.Value, name });
  });

  it("offer the company's suggestions after the travel forms, none twice", () => {
    const numbers = newOutNumbers({
      reply: completeBookReply(
        {
          Tmc: { OutNumberNameArray: ['项目'] },
          OutNumbers: { 项目: ['XM-1 云', '', 'xm-2', 'YF'] },
        },
        'flight',
      ),
      entries: [],
      traveller: { id: '1', passenger: {}, credential: {} },
      isRequiryHeld: false,
      hasTravelForms: false,
    });
    const field = { ...numbers[0]!, travelUrlInfos: [{ TravelNumber: 'xm-2', Partner: '李' }] };
    expect(knownChoices(field, ' xm')).toEqual([
      { TravelNumber: 'xm-2', Partner: '李' },
      { TravelNumber: 'XM-1 云' },
    ]);
  });

  it('offer insurances only by an id of their own: nobody chose the others', () => {
    const own = { Id: '3', Name: '意外险', Price: 30 };
    const others = [undefined, '1', '1'].map((Id) => ({ ...own, Id: Id! }));
    const { Insurances } = completeBookReply({ Insurances: { a: [...others, own] } }, 'flight');
    expect(Insurances).toEqual({ a: [own] });
  });

  it('read people from what the search found', () => {
    expect(approverOf({ Text: '张明轩|z@example.com|XL1', Value: '7' })).toEqual({
      AccountId: '7',
      Name: '张明轩',
      Email: 'z@example.com',
      Number: 'XL1',
      Account: { Id: '7', Name: '张明轩', Email: 'z@example.com' },
    });
    expect(contactOf({ Text: '刘思涵', Value: '|139|8' })).toEqual({
      accountId: '8',
      name: '刘思涵',
      email: '',
      mobile: '139',
      notifyLanguage: 'cn',
    });
    expect(contactOf({ Text: '刘思涵', Value: '8' })).toBeUndefined();
  });
});
