import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { completeBookReply, InitializeBookReply } from '~/core/company/book-reply';
import { clearTravelFormNumberFromQueryParamers } from '~/core/company/travel-form-number';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { MemberService } from '~/core/member/member.service';
import { ApprovalType, CredentialsType } from '~/core/records/enums';
import { HotelPaymentType, OrderTravelPayType } from '~/core/records/order-enums';
import type { StaffEntity } from '~/core/records/people';
import type { FlightEntry as PassengerBookInfo } from './booking-profile';
import { BookingPickers } from './booking-pickers';
import {
  flightProfile,
  flightQlvProfile,
  hotelProfile,
  interHotelProfile,
  trainProfile,
} from './booking-profile';
import type { TypedForm } from './booking-rows';
import { CorporateBookingForm } from './corporate-booking-form';

const travelNumbers = 'TmcApiHomeUrl-Travel-GetStaffTravelNumber';

const staff = (Id: string, change: Partial<StaffEntity> = {}) => ({
  Account: { Id },
  CredentialStaff: {
    Number: `XL${Id}`,
    Account: { Id, Mobile: '138,139', Email: 'a@example.com' },
    Organization: { Code: 'YF', Name: '研发' },
    CostCenter: { Code: 'CB', Name: '研发费用' },
    ...change,
  },
  DefaultApprover: { AccountId: '7', Name: '张明轩' },
});

const entry = (
  id: string,
  AccountId = '',
  change: Partial<PassengerBookInfo> = {},
): PassengerBookInfo => ({
  id,
  passenger: { AccountId, Mobile: '137' },
  credential: { Type: CredentialsType.IdCard, Number: `N${id}`, Account: { Id: AccountId } },
  ...change,
});

const insurance = (Id: string) => ({ Id, Name: '意外险', Price: 30 });

const replyWith = (change: Partial<InitializeBookReply> = {}): InitializeBookReply =>
  completeBookReply(
    {
      Tmc: {
        Account: { Id: '1' },
        FlightPayType: 1,
        GetTravelUrl: 'https://a.example',
        OutNumberNameArray: ['项目编号', 'travelNumber'],
        OutNumberRequiryNameArray: ['项目编号'],
      },
      Staffs: [staff('3'), staff('20')],
      ServiceFees: { a: '10.1', b: 20.2 },
      PayTypes: { 1: '公司支付' },
      ...change,
    },
    'flight',
  );

describe('CorporateBookingForm', () => {
  const pickers = {
    approver: vi.fn(),
    organization: vi.fn(),
    costCenter: vi.fn(),
    typedDocument: vi.fn(),
  };
  let api: FakeApi;
  let form: CorporateBookingForm<PassengerBookInfo>;

  beforeEach(() => {
    vi.resetAllMocks();
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { AccountId: '3', BookType: 'Self' },
      'TmcApiHomeUrl-Workbench-Load': [],
      [travelNumbers]: [{ TravelNumber: 'CC1' }],
    });
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: BookingPickers, useValue: pickers },
        CorporateBookingForm,
      ],
    });
    const Numbers = { TmcId: '9', HrId: '5' };
    TestBed.inject(IdentityService).setIdentity({ Id: '3', Ticket: 't', Numbers });
    form = TestBed.inject<CorporateBookingForm<PassengerBookInfo>>(CorporateBookingForm);
  });

  const build = (entries: PassengerBookInfo[], change: Partial<InitializeBookReply> = {}) =>
    form.initCombindInfos({ profile: flightProfile, entries, reply: replyWith(change) });
  const row = (id: string) => form.rows().find((one) => one.id === id)!;
  const sent = (id: string) => form.passengers().find((one) => one.row.id === id)!.passenger;

  it('shows staff first, and once what the others of an account have in common', async () => {
    const outside = { isNotWhitelist: true };
    const ids = { a: '20', b: '20', c: '3' };
    await build([
      entry('x', '', outside),
      entry('y', '', outside),
      entry('z', '5', outside),
      ...Object.entries(ids).map(([id, account]) => entry(id, account)),
    ]);
    const shown = form.rows().map((one) => [one.id, one.isShowGroupedInfo, one.serviceFee]);
    expect(shown).toEqual([
      ['c', true, 0],
      ['a', true, undefined],
      ['b', true, 30.3],
      ['x', false, undefined],
      ['y', true, 0],
      ['z', true, 0],
    ]);
    expect(form.orderTravelPayType()).toBe(1);
    const [number] = row('y').tmcOutNumberInfos;
    form.update(row('y'), { tmcOutNumberInfos: [{ ...number!, value: 'XM1' }] });
    const OutNumbers = { 项目编号: 'XM1' };
    expect([sent('x'), sent('y')]).toMatchObject([{ OutNumbers }, { OutNumbers }]);
  });

  it('holds together what the flights of a traveller have in common', async () => {
    const Tmc = { ...replyWith().Tmc, FlightApprovalType: ApprovalType.Free };
    await build([entry('a', '3'), entry('b', '3'), entry('c', '20')], { Tmc });
    pickers.approver.mockResolvedValue({ AccountId: '8', Name: '刘思涵' });
    await form.openApproverModal(row('a'));
    form.update(row('b'), { notifyLanguage: 'en' });
    const [number] = row('a').tmcOutNumberInfos;
    const travelUrlInfo = { TravelNumber: 'XM1', CostCenterCode: 'CB2', OrganizationName: '' };
    const choice = { tmcOutNumberInfo: number!, travelUrlInfo };
    const tmcOutNumberInfos = [{ ...number!, value: 'XM1' }];
    form.onSelectTravelNumber({ ...choice, tmcOutNumberInfos }, row('a'));
    for (const id of ['a', 'b']) {
      expect(row(id)).toMatchObject({
        appovalStaff: { AccountId: '8' },
        notifyLanguage: 'en',
        tmcOutNumberInfos: [{ value: 'XM1' }],
      });
    }
    expect(row('c')).toMatchObject({ appovalStaff: { AccountId: '7' }, notifyLanguage: 'cn' });
    expect(row('a').costCenter).toEqual({ code: 'CB2', name: '研发费用' });
    expect(row('a').organization.Name).toBe('研发');
    expect([sent('a').OutNumbers, sent('b').OutNumbers]).toEqual([{ 项目编号: 'XM1' }, undefined]);
    form.update(form.rows()[0]!, { isSkipApprove: true });
    expect(form.rows().every(({ isSkipApprove }) => isSkipApprove)).toBe(true);

    const entries = [entry('a', '3'), entry('d', '3')]; // another one joins
    const reply = replyWith({ isSkipApprove: true });
    const source = { profile: flightProfile, entries, reply };
    await form.initCombindInfos({ ...source, typed: form.typed() });
    const common = { appovalStaff: { AccountId: '8' }, notifyLanguage: 'en', isSkipApprove: true };
    expect(row('d')).toMatchObject(common);
  });

  it('charges both flights of a traveller to the travel form chosen last, and to nobody of a former one', async () => {
    const forms = [
      { TravelNumber: 'CC1', CostCenterCode: 'A', CostCenterName: '甲', OrganizationCode: 'OA' },
      { TravelNumber: 'CC2', CostCenterCode: 'B' },
    ];
    api.replies[travelNumbers] = forms;
    await build([entry('a', '3'), entry('b', '3')]);
    await vi.waitFor(() => expect(row('a').tmcOutNumberInfos[1]!.travelUrlInfos).toHaveLength(2));
    const choose = (travelUrlInfo: (typeof forms)[number]) => {
      const [project, former] = row('a').tmcOutNumberInfos;
      const tmcOutNumberInfo = { ...former!, value: travelUrlInfo.TravelNumber };
      const tmcOutNumberInfos = [project!, tmcOutNumberInfo];
      form.onSelectTravelNumber({ tmcOutNumberInfo, tmcOutNumberInfos, travelUrlInfo }, row('a'));
      return ['a', 'b'].map((id) => [row(id).costCenter, row(id).organization]);
    };
    const first = [
      { code: 'A', name: '甲' },
      { Code: 'OA', Name: '研发' },
    ];
    expect(choose(forms[0]!)).toEqual([first, first]);
    form.update(row('b'), { organization: { Code: 'XS', Name: '销售' } }); // the user's own choice
    const costCenter = { code: 'B', name: '研发费用' };
    expect(choose(forms[1]!)).toEqual([
      [costCenter, { Code: 'YF', Name: '研发' }],
      [costCenter, { Code: 'XS', Name: '销售' }],
    ]);
  });

  it('sends typed texts only while their switch is on', async () => {
    const bookInfo = { flightPolicy: { Rules: ['仅限经济舱'] } };
    await build([entry('a', '3', { bookInfo })]);
    form.update(row('a'), { otherOrganizationName: '临时组', otherCostCenterName: '临时' });
    form.update(row('a'), { illegalReason: '时间不合适', credentialStaffOtherMobile: '136' });
    expect(sent('a')).toMatchObject({
      OrganizationCode: '',
      OrganizationName: '临时组',
      CostCenterCode: 'CB', // nobody typed another one
      CostCenterName: '临时',
      IllegalReason: '时间不合适',
      Mobile: '138,136',
      Email: 'a@example.com',
      ApprovalId: '0',
    });
    pickers.organization.mockResolvedValue({ Code: 'XS', Name: '销售' });
    await form.searchOrganization(row('a')); // not while a department is typed
    expect(pickers.organization).not.toHaveBeenCalled();
    form.update(row('a'), { isOtherOrganization: false, isOtherCostCenter: false });
    await form.searchOrganization(row('a'));
    expect(sent('a')).toMatchObject({
      OrganizationCode: 'XS',
      OrganizationName: '销售',
      CostCenterCode: 'CB',
    });
    form.update(row('a'), { otherIllegalReason: '客户改期' });
    expect(sent('a').IllegalReason).toBe('客户改期');
    form.update(row('a'), { isOtherIllegalReason: false });
    expect(sent('a').IllegalReason).toBe('时间不合适');
    const rebuilt = async (one: PassengerBookInfo) => {
      const source = { profile: flightProfile, entries: [one], reply: replyWith() };
      await form.initCombindInfos({ ...source, typed: form.typed() });
      return sent('a').IllegalReason;
    };
    expect(await rebuilt(entry('a', '3'))).toBe(''); // within the policy there is none
    expect(await rebuilt(entry('a', '3', { bookInfo }))).toBe('时间不合适');
  });

  it('books who works for two companies for the one that he was chosen for', async () => {
    const passenger = { Id: '81', AccountId: '3' };
    const Staffs = [staff('3', { Id: '71' }), staff('3', { Id: '81', CostCenter: { Code: 'B' } })];
    await build([entry('a', '3', { passenger })], { Staffs });
    expect(sent('a').CostCenterCode).toBe('B');
  });

  it('starts with the mobile of a traveller whom the company has none of', async () => {
    await build([entry('a', '5')]);
    expect(sent('a')).toMatchObject({ Mobile: '137', Email: '', ClientId: '5' });
    await build([entry('a', '5', { passenger: { AccountId: '5', Mobile: '137****0000' } })]);
    expect(sent('a').Mobile).toBe(''); // nobody could be reached there
  });

  it('sends the gender that an identity card tells, whatever is stored', async () => {
    const credential = { Type: 1, Number: '11010519491231002X', Gender: 'M' } as const;
    await build([entry('a', '3', { credential })]);
    expect(sent('a').Credentials?.Gender).toBe('F');
  });

  it('tells a guest, not the colleague on whose row he was typed', async () => {
    const passenger = { AccountId: '3', Name: '李雨桐' };
    const typed = { Type: 1, Number: 'N', variables: 'OtherCredential', Mobile: '136' };
    const [guest, himself] = ['王大伟', '李雨桐'].map((Name) => ({ ...typed, Name, isAdd: true }));
    await build([entry('a', '3', { passenger, credential: guest })]);
    expect(sent('a')).toMatchObject({ Mobile: '136', Email: '' });
    expect(row('a').credentialStaffMobiles).toHaveLength(3); // he can be told, too
    pickers.typedDocument.mockResolvedValue({ ...guest, Mobile: '135' });
    form.tickEmail(row('a'), 'a@example.com', true);
    form.update(row('a'), { credentialStaffOtherMobile: '134' });
    await form.onModify(row('a'));
    expect(sent('a')).toMatchObject({ Mobile: '135,134', Email: 'a@example.com' });
    form.tickMobile(row('a'), '138', true);
    const entries = [entry('a', '3', { passenger, credential: { ...guest, Mobile: '133' } })];
    const again = { profile: flightProfile, entries, reply: replyWith(), typed: form.typed() };
    await form.initCombindInfos(again); // he is chosen anew, with another mobile
    expect(sent('a')).toMatchObject({ Mobile: '133,138,134', Email: 'a@example.com' });
    await build([entry('a', '3', { passenger, credential: himself })]);
    expect(sent('a')).toMatchObject({ Mobile: '136', Email: 'a@example.com' });
  });

  it('takes the only travel form, and leaves a choice among several', async () => {
    await build([entry('a', '3')]);
    await vi.waitFor(() => expect(sent('a').OutNumbers).toEqual({ travelNumber: 'CC1' }));
    expect(api.sent(travelNumbers)).toMatchObject([{ staffNumber: 'XL3', AccountId: '3' }]);
    api.replies[travelNumbers] = [{ TravelNumber: 'CC1' }, { TravelNumber: 'CC2' }];
    await build([entry('a', '3')]);
    await vi.waitFor(() =>
      expect(row('a').tmcOutNumberInfos[1]).toMatchObject({
        value: '',
        loadTravelUrlErrorMsg: '请选择',
        travelUrlInfos: [{}, {}],
      }),
    );
  });

  it('starts trains and hotels with the travel form that the app was started with', async () => {
    api.replies[travelNumbers] = [{ TravelNumber: 'CC1' }, { TravelNumber: 'CC2' }];
    const started = CoreHelper.getQueryParamers();
    const numberOf = async (profile: object, typed?: TypedForm, travelNumber?: string) => {
      const source = { profile: profile as typeof flightProfile, reply: replyWith(), typed };
      const passenger = { AccountId: '3', travelNumber };
      await form.initCombindInfos({ ...source, entries: [entry('a', '3', { passenger })] });
      return row('a').tmcOutNumberInfos[1]!;
    };
    started['travelformid'] = '8';
    expect((await numberOf(trainProfile)).value).toBe(''); // an id is no number
    started['travelnumber'] = 'CC7';
    expect((await numberOf(hotelProfile)).value).toBe('CC7');
    const field = await numberOf(trainProfile);
    expect(field.value).toBe('CC7');
    form.update(row('a'), { tmcOutNumberInfos: [{ ...field, value: 'CC2' }] });
    expect((await numberOf(trainProfile, form.typed())).value).toBe('CC2');
    expect(api.sent(travelNumbers).at(-1)).toMatchObject({ name: '' }); // all are on offer again
    const ownForm = await numberOf(trainProfile, undefined, 'CC9');
    expect(ownForm.value).toBe('CC9'); // as his order says
    clearTravelFormNumberFromQueryParamers();
  });

  it('settles the numbers by the travel form of the booking, but for one that is wanted', async () => {
    const passenger = { AccountId: '3', travelNumber: 'CC9' };
    const numbers = () => row('a').tmcOutNumberInfos.map((one) => [one.value, one.isDisabled]);
    const other = entry('b', '20', { passenger: { AccountId: '20', travelNumber: 'CC8' } });
    await build([other, entry('a', '3', { passenger })]);
    expect(numbers()).toEqual([
      ['', false],
      ['CC9', true],
    ]);
    await build([entry('a', '3')], { TravelFrom: {} });
    expect(numbers()[1]![1]).toBe(false); // an empty form settles nothing
    await build([entry('a', '3')], { TravelFrom: { TravelNumber: 'CC7' } });
    expect(numbers()[1]).toEqual(['CC7', true]);
    const Numbers = [{ Name: '项目编号', Code: 'XM1' }];
    await build([entry('a', '3', { passenger })], { TravelFrom: { Numbers } });
    expect(numbers()[0]).toEqual(['XM1', true]);
  });

  it('takes the offers of another provider and keeps what was chosen and typed', async () => {
    const passenger = { AccountId: '20', Policy: { FlightForceInsuranceId: '1' } };
    const one = [insurance('1')];
    await build([entry('a', '3'), entry('b', '3'), entry('c', '20', { passenger })], {
      Insurances: { a: [...one, insurance('2')], b: one, c: one },
    });
    form.update(row('a'), { selectedInsuranceProductId: '2', credentialStaffOtherEmail: 'b@b' });
    form.update(row('b'), { selectedInsuranceProductId: '1' });
    expect(row('c').selectedInsuranceProductId).toBe('1');
    form.update(row('c'), { selectedInsuranceProductId: undefined });
    form.update(form.rows()[0]!, { isSkipApprove: true });
    const Insurances = { a: [insurance('2')], b: [], c: one };
    form.takeOffers(replyWith({ Insurances, ServiceFees: { a: 1 } }));
    expect(row('a')).toMatchObject({
      selectedInsuranceProductId: '2',
      credentialStaffOtherEmail: 'b@b',
      isSkipApprove: false, // this provider does not offer it
    });
    expect([form.hasInsurance(row('b')), row('b').serviceFee]).toEqual([undefined, 1]);
    expect(row('c').selectedInsuranceProductId).toBeUndefined(); // the user has taken it out

    form.takeOffers(replyWith({ Insurances: { b: one }, PayTypes: { 2: '个人支付', 3: '余额' } }));
    expect(form.hasInsurance(row('b'))?.Id).toBe('1'); // on offer again
    expect(form.orderTravelPayType()).toBeUndefined(); // the former one is not on offer
    form.chosenPayType.set(3);
    form.takeOffers(replyWith({ PayTypes: { 1: '公司支付' } }));
    expect(form.orderTravelPayType()).toBeUndefined(); // the company pays for nobody unasked
    form.takeOffers(replyWith({ PayTypes: { 1: '公司支付', 3: '余额' } }));
    expect(form.orderTravelPayType()).toBe(3);
  });

  it('chooses the insurance that the company insists on', async () => {
    const passenger = { AccountId: '3', Policy: { FlightForceInsuranceId: '9007199254740993' } };
    const { Tmc } = replyWith();
    const offered = [insurance('9007199254740992'), insurance('9007199254740993')];
    const none = { AccountId: '5', Policy: { FlightForceInsuranceId: '0' } };
    const others = [entry('b', '20'), entry('c', '5', { passenger: none })];
    await build([entry('a', '3', { passenger }), ...others], {
      Tmc: { ...Tmc, MandatoryBuyInsurance: true },
      Insurances: { a: offered, b: offered, c: offered },
    });
    expect(form.hasInsurance(row('a'))?.Id).toBe('9007199254740993');
    expect(form.hasInsurance(row('b'))).toBeUndefined();
    expect(row('a').insuranceProducts.every(({ disabled }) => disabled)).toBe(true);
    expect(row('c').insuranceProducts.some(({ disabled }) => disabled)).toBe(false);
  });

  it('lets a choice take the place of a typed text for trains and hotels', async () => {
    const source = { profile: trainProfile as typeof flightProfile, reply: replyWith() };
    await form.initCombindInfos({ ...source, entries: [entry('a', '3')] });
    form.update(row('a'), { otherOrganizationName: '临时组', otherCostCenterName: '临时' });
    pickers.organization.mockResolvedValue({ Code: 'XS', Name: '销售' });
    pickers.costCenter.mockResolvedValue({ code: 'C2', name: '差旅' });
    await form.searchOrganization(row('a'));
    await form.searchCostCenter(row('a'));
    expect(sent('a')).toMatchObject({ OrganizationCode: 'XS', CostCenterName: '差旅' });
  });

  it('goes on with what was typed, as far as it still has a place', async () => {
    const Insurances = { a: [insurance('1')], b: [insurance('2')] };
    const broken = { bookInfo: { flightPolicy: { Rules: ['仅限早班'] } } };
    const entries = [entry('a', '3', broken), entry('b', '20', broken)];
    const PayTypes = { 1: '公司支付', 2: '个人支付' };
    await build(entries, { Insurances, PayTypes });
    for (const id of ['a', 'b']) {
      form.update(row(id), {
        credentialStaffOtherMobile: '136',
        otherIllegalReason: '客户改期',
        selectedInsuranceProductId: Insurances[id as 'a'][0]!.Id,
      });
    }
    const tmcOutNumberInfos = row('a').tmcOutNumberInfos.map((one) => ({ ...one, value: 'XM1' }));
    form.update(row('a'), { tmcOutNumberInfos });
    form.chosenPayType.set(2);
    form.update(form.rows()[0]!, { isSkipApprove: true });
    const typed = form.typed();
    const now = [entries[0]!, { ...entries[1]!, bookInfo: null }, entry('c', '5')];
    const TravelFrom = { TravelNumber: 'CC7' }; // another one was chosen since
    const reply = replyWith({ Insurances: { a: Insurances.a }, PayTypes, TravelFrom });
    await form.initCombindInfos({ profile: flightProfile, entries: now, reply, typed });
    expect(sent('a').OutNumbers).toEqual({ 项目编号: 'XM1', travelNumber: 'CC7' });
    expect(form.orderTravelPayType()).toBe(2);
    expect(sent('a')).toMatchObject({ Mobile: '138,136', IllegalReason: '客户改期' });
    expect(sent('b')).toMatchObject({ Mobile: '138,136', IllegalReason: '' });
    expect(sent('c')).toMatchObject({ Mobile: '137', IsSkipApprove: false });
    expect(form.rows().map((one) => form.hasInsurance(one)?.Id)).toEqual([
      '1',
      undefined,
      undefined,
    ]);
    expect(sent('a').IsSkipApprove).toBe(false); // not on offer any more
  });

  it('skips an approval only while the form shows one', async () => {
    const { Tmc } = replyWith();
    const FlightApprovalType = ApprovalType.ExceedPolicyApprover;
    const reply = replyWith({ Tmc: { ...Tmc, FlightApprovalType }, isSkipApprove: true });
    const take = async (...Rules: string[]) => {
      const entries = [
        entry('a', '3', { bookInfo: { flightPolicy: { Rules } } }),
        entry('b', '20'),
      ];
      const typed = form.rows().length ? form.typed() : undefined;
      await form.initCombindInfos({ profile: flightProfile, entries, reply, typed });
    };
    await take('仅限经济舱');
    form.update(form.rows()[0]!, { isSkipApprove: true });
    await take('仅限经济舱');
    expect([sent('a').IsSkipApprove, sent('b').IsSkipApprove]).toEqual([true, true]);
    expect(form.typed().rows['b']).not.toHaveProperty('isSkipApprove'); // it follows the other's
    await take(); // within the policy nobody is asked
    expect(sent('a').IsSkipApprove).toBe(false);
  });

  it('offers no documents of the colleague under whom somebody else is booked', async () => {
    api.replies['TmcApiHomeUrl-Staff-Credentials'] = [{ Type: 1, Number: 'X' }];
    const of = (variables: string, more = {}) => ({
      credential: { Type: CredentialsType.IdCard, Number: 'N', variables, ...more },
    });
    await build([
      entry('a', '20', of('FrequentPassenger')),
      entry('b', '20', of('OtherCredential', { isAdd: true })),
    ]);
    const open = vi.fn();
    await form.onChangeCredential({ open }, row('a'));
    expect([row('a').credentials.length, row('a').credentials[0]!.Number]).toEqual([1, 'N']);
    pickers.typedDocument.mockResolvedValue({ ...row('b').vmCredential, Number: 'N2' });
    await form.onChangeCredential({ open }, row('b'));
    expect(sent('b').Credentials?.Number).toBe('N2');
    expect([open.mock.calls.length, api.sent('TmcApiHomeUrl-Staff-Credentials')]).toEqual([1, []]);
  });

  it('says that documents cannot be had, and asks for them again', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockReset().mockResolvedValue(null);
    const documents = 'TmcApiHomeUrl-Credentials-List';
    api.replies[documents] = () => {
      throw '系统繁忙';
    };
    await build([entry('a', '3', { credential: {} })]);
    expect(alert).toHaveBeenCalledExactlyOnceWith('系统繁忙');
    api.replies[documents] = { Credentials: [{ Type: CredentialsType.Passport, Number: 'E1' }] };
    expect(await form.takeDocuments()).toBe(true);
    expect(sent('a').Credentials?.Number).toBe('E1');
  });

  it('is not built for somebody whose record cannot be had', async () => {
    api.replies['HrApiUrl-Staff-Get'] = () => {
      throw '系统繁忙';
    };
    await expect(build([entry('a', '3')])).rejects.toBe('系统繁忙');
  });

  it('loads documents once and books another one under the same account', async () => {
    const passport = { Type: CredentialsType.Passport, Number: 'E1' };
    api.replies['TmcApiHomeUrl-Staff-Credentials'] = [passport];
    await build([entry('a', '40')]); // nobody whose account the company tells
    await form.onModify(row('a'));
    await form.onModify(row('a'));
    expect(api.sent('TmcApiHomeUrl-Staff-Credentials')).toHaveLength(1);
    form.onSavecredential(row('a').credentials[0]!, row('a'));
    expect(sent('a').Credentials).toMatchObject({ ...passport, Account: { Id: '40' } });
    expect(row('a').modal.credential.Number).toBe('E1');
  });

  it('lets who books for himself travel on a document of his own', async () => {
    const passport = { Type: CredentialsType.Passport, Number: 'E1', Surname: 'LI' };
    api.replies['TmcApiHomeUrl-Credentials-List'] = { Credentials: [passport] };
    await build([entry('a', '3', { credential: {} }), entry('b', '3')]);
    expect(sent('a').Credentials).toMatchObject(passport);
    expect(sent('b').Credentials?.Number).toBe('Nb');
    expect(form.getGroupedTitle(row('b'))).toBe('LI(E1)、(Nb)');
  });

  it('sends a document as corrected meanwhile, and tells the booking of it', async () => {
    const passport = { Id: '5', Type: CredentialsType.Passport, Number: 'E1' };
    const corrected = { ...passport, Number: 'E2' };
    const other = { Id: '4', Type: CredentialsType.IdCard, Number: 'N' };
    api.replies['TmcApiHomeUrl-Credentials-List'] = { Credentials: [other, passport] };
    const entries = [entry('a', '3', { credential: passport })];
    const changed = vi.fn();
    const source = { profile: flightProfile, entries, reply: replyWith(), changed };
    await form.initCombindInfos(source);
    await form.onModify(row('a'));
    expect(sent('a').Credentials?.Number).toBe('E1');
    api.replies['TmcApiHomeUrl-Credentials-List'] = { Credentials: [other, corrected] };
    api.replies['TmcApiHomeUrl-Credentials-Modify'] = '5';
    await TestBed.inject(MemberService).modifyCredentials(corrected);
    form.isManagentCredentails.set(true);
    await form.initCombindInfos(source);
    expect(sent('a').Credentials?.Number).toBe('E2');
    expect(changed.mock.calls).toMatchObject([[{ id: 'a', credential: corrected }]]);
  });

  it('leads to his documents who has none that he could travel on instead', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
    const go = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
    const card = { Type: CredentialsType.IdCard, Number: 'N' };
    api.replies['TmcApiHomeUrl-Credentials-List'] = { Credentials: [card] };
    const entries = [entry('a', '3', { credential: card })];
    await form.initCombindInfos({
      profile: { ...flightProfile, droppedDocuments: [card.Type], isAbroad: true },
      entries,
      reply: replyWith(),
    });
    const open = vi.fn();
    await form.onChangeCredential({ open }, row('a'));
    expect(alert).toHaveBeenCalledExactlyOnceWith('请您先维护护照或者港澳台通行证', true);
    expect(go).toHaveBeenCalledExactlyOnceWith('member-credential-list');
    expect(open).not.toHaveBeenCalled();
  });

  it('looks for the documents of outsiders by the traveller', async () => {
    const listed = { CredentialsType: CredentialsType.Passport, Number: 'E2' };
    api.replies['TmcApiHomeUrl-Credentials-Passengers'] = { p1: [{ Type: 2, Number: 'E3' }] };
    const outside = entry('a', '', {
      isNotWhitelist: true,
      passenger: { Id: 'p1' },
      credential: listed,
    });
    const source = { profile: flightQlvProfile, entries: [outside], reply: replyWith() };
    await form.initCombindInfos(source);
    expect(row('a').vmCredential?.Type).toBe(CredentialsType.Passport);
    await form.onModify(row('a'));
    expect(row('a').credentials).toMatchObject([{ Number: 'E3' }]);
  });

  it('orders with the account of a traveller whose document names none', async () => {
    await build([entry('a', '5', { credential: { Type: 2, Number: 'E2' } })]);
    expect(sent('a').Credentials).toMatchObject({ Number: 'E2', Account: { Id: '5' } });
  });

  it('gives each guest of a hotel numbers of his own and shows approval once', async () => {
    const hotels = TestBed.inject<CorporateBookingForm<ReturnType<typeof guest>>>(
      CorporateBookingForm as never,
    );
    const guest = (id: string) => ({ id, passenger: { AccountId: '3' }, credential: {} });
    const entries = [guest('a'), guest('b')];
    await hotels.initCombindInfos({ profile: hotelProfile, entries, reply: replyWith() });
    const [first, second] = hotels.rows();
    expect([first!.isShowGroupedInfo, second!.isShowGroupedInfo]).toEqual([true, false]);
    expect(first!.creditCardInfo!.years).toHaveLength(31);
    hotels.update(first!, { tmcOutNumberInfos: [] });
    expect(hotels.rows()[1]!.tmcOutNumberInfos).toHaveLength(2);
  });

  const rooms = async (plan: object, Tmc: object, staffs = [staff('3'), staff('20')]) => {
    type Guest = Parameters<typeof hotelProfile.rulesOf>[0];
    const hotels = TestBed.inject<CorporateBookingForm<Guest>>(CorporateBookingForm as never);
    const guest = (id: string, AccountId: string): Guest => ({
      id,
      passenger: { AccountId },
      credential: {},
      bookInfo: { roomPlan: { Rules: { r: '超出房价' }, ...plan } },
    });
    const reply = replyWith({ Tmc: { Account: { Id: '1' }, ...Tmc }, Staffs: staffs });
    const entries = [guest('a', '3'), guest('b', '20')];
    await hotels.initCombindInfos({ profile: hotelProfile, entries, reply });
    return hotels;
  };
  const ids = (hotels: Awaited<ReturnType<typeof rooms>>) =>
    hotels.passengers().map(({ passenger }) => passenger.ApprovalId);

  it('names one approver for all guests of a hotel but those whom the company has given some', async () => {
    const led = staff('20', { Approvers: [{ Name: '刘思涵' }] });
    const HotelApprovalType = ApprovalType.Approver;
    const hotels = await rooms({}, { HotelApprovalType }, [staff('3'), led]);
    pickers.approver.mockResolvedValue({ AccountId: '8' });
    await hotels.openApproverModal(hotels.rows()[0]!);
    expect(ids(hotels)).toEqual(['8', '7']);
    expect(hotels.rows().map(({ serviceFee }) => serviceFee)).toEqual([10.1, 20.2]);
  });

  it('keeps what is chosen for all guests of a hotel whoever joins or leaves them', async () => {
    const led = staff('20', { Approvers: [{ Name: '刘思涵' }] });
    const HotelApprovalType = ApprovalType.Approver;
    const hotels = await rooms({}, { HotelApprovalType }, [staff('3'), led]);
    pickers.approver.mockResolvedValue({ AccountId: '8' });
    await hotels.openApproverModal(hotels.rows()[0]!);
    const common = { notifyLanguage: 'en', arrivalHotelTime: '2030-05-01 18:00' } as const;
    hotels.update(hotels.rows()[0]!, common);
    const guest = hotels.rows()[1]!.modal; // with an approver of his own
    const newcomer = { ...guest, id: 'c', passenger: { AccountId: '2' } };
    const source = { entries: [guest, newcomer], reply: hotels.reply()! };
    const { a } = hotels.typed().rows;
    const typed = { rows: { a: a!, b: a! } }; // as if his former room had needed the common approver
    await hotels.initCombindInfos({ ...source, profile: hotelProfile, typed });
    expect(hotels.rows()).toMatchObject([
      { id: 'c', ...common },
      { id: 'b', ...common },
    ]);
    expect(ids(hotels)).toEqual(['8', '7']);

    await hotels.initCombindInfos({ ...source, profile: interHotelProfile });
    hotels.update(hotels.rows()[0]!, { ...common, isSkipApprove: true });
    const { arrivalHotelTime } = common; // abroad each account has its own notices and approval
    const own = { notifyLanguage: 'cn', isSkipApprove: false };
    expect(hotels.rows()[1]).toMatchObject({ arrivalHotelTime, ...own });
  });

  it('asks nobody about a room that the guest pays himself beyond the policy', async () => {
    const HotelApprovalType = ApprovalType.ExceedPolicyApprover;
    const hotels = await rooms({ isFreeBookRoom: true }, { HotelApprovalType, HotelPayType: 2 });
    expect(hotels.passengers().map(({ passenger }) => passenger)).toMatchObject(
      Array(2).fill({ IllegalReason: '随心住', IsSkipApprove: true, ApprovalId: '0' }),
    );
    expect(hotels.isReasonDue(hotels.rows()[0]!)).toBe(false);
    expect(hotels.orderTravelPayType()).toBe(OrderTravelPayType.Company);

    const payAnew = async (payType: OrderTravelPayType) => {
      const PayTypes = { 1: '公付', 2: '个付', 4: '实时扣款' };
      const source = { profile: hotelProfile, entries: hotels.rows().map(({ modal }) => modal) };
      const reply = replyWith({ ...hotels.reply(), PayTypes });
      await hotels.initCombindInfos({ ...source, reply, typed: { payType, rows: {} } });
      hotels.takeOffers(reply);
      return [hotels.orderTravelPayType(), hotels.typed().payType];
    };
    expect(await payAnew(OrderTravelPayType.Credit)).toEqual([4, 4]);
    expect(await payAnew(OrderTravelPayType.Person)).toEqual([1, 2]); // waits for another room
  });

  it.each([
    ['the company, though it is not on offer', { HotelPayType: 3 }, {}, 3],
    ['the company where nothing else is known', {}, {}, 1],
    ['who is asked, for a fee', { HotelPayType: 2, IsShowServiceFee: true }, { a: 10 }, undefined],
    ['the company, for a fee that staff do not see', { HotelPayType: 2 }, { a: 10 }, 1],
  ])('has a room at the hotel paid by %s', async (_, Tmc, ServiceFees, type) => {
    const hotels = await rooms({ PaymentType: HotelPaymentType.SelfPay }, Tmc);
    hotels.takeOffers(replyWith({ ServiceFees }));
    expect(hotels.orderTravelPayType()).toBe(type);
  });

  it('asks abroad how a fee is paid that the booker is shown', () => {
    const entry = {
      ...{ id: 'a', passenger: {}, credential: {} },
      bookInfo: { roomPlan: { PaymentType: HotelPaymentType.SelfPay } },
    };
    const paidBy = (IsShowServiceFee: boolean, ServiceFees = {}) =>
      interHotelProfile.settledPayType!(
        [entry],
        replyWith({ Tmc: { InternationalHotelPayType: 1, IsShowServiceFee }, ServiceFees }),
        false,
      );
    expect([paidBy(true), paidBy(true, { a: 10 }), paidBy(false, { a: 10 })]).toEqual([
      1,
      undefined,
      1,
    ]);
  });

  it('changes a train ticket with the contacts and the language that it was booked with', async () => {
    const trains = TestBed.inject<CorporateBookingForm<typeof changed>>(
      CorporateBookingForm as never,
    );
    const changed = {
      id: 'a',
      passenger: {
        AccountId: '5',
        Mobile: '136****0000', // of who books
        Email: 'c@example.com',
        Policy: { TrainForceInsuranceId: '1' },
      },
      credential: {},
      exchangeInfo: {
        ticket: { Passenger: { Mobile: '137', Variables: '{"MessageLang":"en"}' } },
        order: { Variables: '{"TravelPayType":4}' },
      },
    };
    const Tmc = { ...replyWith().Tmc, TrainMandatoryBuyInsurance: true };
    const reply = replyWith({ Tmc, Insurances: { a: [insurance('1')] } });
    await trains.initCombindInfos({ profile: trainProfile, entries: [changed], reply });
    expect(trains.orderTravelPayType()).toBe(4);
    expect(trains.rows()[0]).toMatchObject({
      notifyLanguage: 'en',
      credentialStaffMobiles: [{ mobile: '137', checked: true }],
      credentialStaffEmails: [{ email: 'c@example.com', checked: true }],
      isAllowSelectApprove: false,
      selectedInsuranceProductId: undefined,
      tmcOutNumberInfos: [{ required: false }, {}],
    });
  });
});
