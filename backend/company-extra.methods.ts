// Calls around a booking that belong to no product: travel forms, payable orders, notices by hand.
import { colleaguesOf } from './colleagues.ts';
import { day } from './dates.ts';
import { completed, documentsOf } from './documents.ts';
import { passengersOf } from './member.methods.ts';
import { type Methods, Refusal } from './methods.ts';

interface Wanted {
  /** The staff number; none means any. */
  staffNumber?: string;
  /** Finds forms by a part of their number. */
  name?: string;
  /** Which of the company's numbers is meant. */
  outNumberName?: string;
}

const projects =
  'XM-2301 智能终端,XM-2307 云平台,XM-2312 华东渠道,XM-2318 海外仓储,XM-2320 数据中台'.split(',');

interface Notice {
  Type: string;
  TicketId: string;
  Lang: 'cn' | 'en';
}

/**
 * The Chinese word comes first and the English second; noticeText takes them apart by position.
 */
const noticeNames: Record<string, [string, string]> = {
  Issued: ['出票', 'issued'],
  Changed: ['改签', 'changed'],
  Refunded: ['退票', 'refunded'],
};

const noticeText = ({ Type, TicketId, Lang }: Notice): string => {
  // An unknown type is worded as a ticket that has been issued.
  const [cn, en] = noticeNames[Type] ?? noticeNames['Issued'];
  return Lang === 'en'
    ? `Your ticket ${TicketId} has been ${en}. Please be at the airport two hours before departure.`
    : `您的机票（票号 ${TicketId}）已${cn}，请提前两小时到达机场办理乘机手续。`;
};

/**
 * Nothing is sent. One filled-in receiver is enough for true, so ['', 'a'] passes, while a missing
 * list, [] and [''] are refused.
 */
const sent = (receivers: string[] = []): boolean => {
  if (!receivers.some(Boolean)) throw new Refusal('请填写接收人');
  return true;
};

export const methods: Methods = {
  /**
   * Approved trips: one alone, one with a colleague whose document has to be looked up, one with two
   * colleagues of whom one may travel in another class, and one under way that names nobody's travel
   * code. For the company's other numbers its projects.
   */
  'TmcApiHomeUrl-Travel-GetStaffTravelNumber': (data: Wanted, { session }) => {
    const { staffNumber, name = '', outNumberName = 'TravelNumber' } = data;
    // Projects come back under the key TravelNumber too, whatever number was asked for. An empty
    // name matches all of them.
    if (outNumberName !== 'TravelNumber') {
      return projects
        .filter((text) => text.includes(name))
        .map((TravelNumber) => ({ TravelNumber }));
    }
    const staff = colleaguesOf(session);
    const own = staff.find(({ Number }) => Number === staffNumber);
    // A number that nobody on the list has gives an empty answer, not a refusal.
    if (!own) return [];
    const { CostCenterCode, CostCenterName, OrganizationCode, OrganizationName } = own;
    // own is left out by identity, which works because it was taken from this same array; a second
    // call of colleaguesOf would build new objects for the accounts. Colleagues without documents
    // are passed over, as the trips below need an id for each companion.
    const others = staff.filter((one) => one !== own && documentsOf(session, one.AccountId).length);
    const traveller = (one: typeof own, hasDocument: boolean) => {
      // Uses the first document only. The caller may have removed all of theirs, and the empty
      // object then leaves these fields undefined.
      const { Id, Number, HideNumber, Type, TypeName, Gender, Birthday } =
        documentsOf(session, one.AccountId)[0] ?? {};
      // When hasDocument is false, the spread adds nothing and the traveller keeps just id,
      // AccountId and Name. The id is still that of the document, not of the account.
      const document = hasDocument && { Number, HideNumber, Type, TypeName, Gender, Birthday };
      return { id: Id, AccountId: one.AccountId, Name: `${one.Number}-${one.Name}`, ...document };
    };
    // from and to count days from today, so the last trip began yesterday. Codes belong to
    // travellers by position: in the third trip AA01a is the caller's, AA01b and BA02e are the
    // colleagues'. There must never be more codes than travellers, because each code looks up
    // trip.with at its own index. More than one code also means that colleagues come with their
    // document details; the caller has them on every trip.
    return [
      { place: '北京', from: 3, to: 5, with: [own], codes: ['AA01a'] },
      { place: '深圳', from: 10, to: 12, with: [own, others[0]], codes: ['AA01a'] },
      {
        place: '成都',
        from: 6,
        to: 8,
        with: [own, ...others.slice(1, 3)],
        codes: ['AA01a', 'AA01b', 'BA02e'],
      },
      { place: '杭州', from: -1, to: 1, with: [own], codes: [] },
    ]
      .map((trip, i) => ({
        TravelFormId: `${own.AccountId}${i + 1}`,
        TravelNumber: `CC${day(-2).replaceAll('-', '')}0${i + 1}`,
        Trips: [
          `上海 ～ ${trip.place} ${day(trip.from)} ～ ${day(trip.to)}`,
          '事由:客户拜访',
          `发起人:${own.Name}`,
        ],
        Partner: trip.with.map(({ Name }) => Name).join('、'),
        Passengers: trip.with.map((one) => traveller(one, one === own || trip.codes.length > 1)),
        Extensions: [
          { Tag: 'StartDate', Content: day(trip.from) },
          { Tag: 'EndDate', Content: day(trip.to) },
          ...['上海市', `${trip.place}市`].map((Content) => ({ Tag: 'Address', Content })),
          ...trip.codes.map((Content, at) => ({
            Tag: 'TravelCode',
            Number: documentsOf(session, trip.with[at].AccountId)[0]?.Number,
            Content,
          })),
        ],
        ...{ CostCenterCode, CostCenterName, OrganizationCode, OrganizationName },
      }))
      .filter(
        ({ TravelNumber }) => !name || name === 'TravelNumber' || TravelNumber.includes(name),
      );
  },

  'TmcApiHomeUrl-Credentials-Passengers': ({ Ids }: { Ids: string[] }, call) =>
    Object.fromEntries(
      Ids.map((id) => [
        id,
        passengersOf(call)
          .filter(({ Id }) => Id === id)
          .map(completed),
      ]),
    ),

  /** A new order can be paid from the second question on. */
  'TmcApiOrderUrl-Order-CheckPay': ({ OrderId }: { OrderId: string }, { session }) => {
    const asked = session.state('orders asked for', () => new Set<string>());
    // Read before the id is added, or the first question would already say true.
    const isPayable = asked.has(OrderId);
    asked.add(OrderId);
    return isPayable;
  },

  'TmcApiOrderUrl-Order-GetFlightMessage': (data: Notice, { account }) => ({
    Body: noticeText(data),
    ToMobiles: [account.Mobile],
  }),
  'TmcApiOrderUrl-Order-GetFlightEmail': (data: Notice, { account }) => ({
    Subject: data.Lang === 'en' ? 'Your flight' : '机票通知',
    Body: `<p>${noticeText(data)}</p>`,
    ToEmails: [account.Email],
  }),
  'TmcApiOrderUrl-Order-SendSms': ({ Mobiles }: { Mobiles: string[] }) => sent(Mobiles),
  'TmcApiOrderUrl-Order-SendEmail': ({ Emails }: { Emails: string[] }) => sent(Emails),
};
