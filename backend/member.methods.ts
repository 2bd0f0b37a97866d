import { type Account, firstOf } from './accounts.ts';
import { day } from './dates.ts';
import { completed, type Document, documentsOf } from './documents.ts';
import { type Call, type Methods, Refusal } from './methods.ts';
import { countries } from './places.ts';

/** What people tell of themselves sooner or later. */
const particulars = {
  Gender: '男',
  /** With the time of day, as the service keeps it. */
  Birthday: '1988-05-16T00:00:00',
  Province: '上海市',
  City: '上海市',
  County: '浦东新区',
  Address: '张江高科技园区星澜路 88 号',
};

interface Member extends Partial<typeof particulars> {
  Id: string;
  Name: string;
  RealName: string;
  Nickname: string;
  HeadUrl: string;
  Mobile: string;
  Remark: string;
}

interface Address {
  Id: string;
  Recipient: string;
  Mobile: string;
  Country: string;
  Province: string;
  City: string;
  County: string;
  Address: string;
  Postcode?: string;
  IsDefault: boolean;
}

/** A frequent traveller; the type of the document has a second name here, and countries two fields. */
type Passenger = Document & {
  CredentialsType: number;
  CredentialsTypeName: string;
  HideCredentialsNumber: string;
  CountryCode: string;
  IssueCountryCode: string;
};

const countryText = (code: string) =>
  `${countries.find(({ Code }) => Code === code)?.Name ?? ''}-${code}`;

const firstMember = (origin: string, { Id, Name, RealName, Mobile, IsNew }: Account): Member => ({
  Id,
  Name,
  RealName,
  Nickname: RealName,
  HeadUrl: `${origin}/pictures/avatar/${encodeURIComponent(RealName)}.svg`,
  Mobile,
  Remark: '',
  ...(!IsNew && particulars),
});

export const memberOf = ({ session, account, origin }: Call) =>
  session.state(`member ${account.Id}`, () => firstMember(origin, account));

/** Whoever books for others sends to more addresses than fit on a page. */
const addressesOf = ({ session, account }: Call) =>
  session.state(`addresses of ${account.Id}`, () =>
    firstOf(account, () => firstAddresses(account)),
  );

function firstAddresses({ RealName: Recipient, Mobile, Staff }: Account): Address[] {
  const { Province, City, County, Address } = particulars;
  const home = { Recipient, Mobile, Country: '中国', Province, City, County, Address };
  const offices = Array.from({ length: Staff && Staff.BookType !== 'Self' ? 21 : 0 }, (_, i) => ({
    ...home,
    Id: String(i + 3),
    Address: `星澜路 88 号 ${i + 2} 层前台`,
    IsDefault: false,
  }));
  return [
    { ...home, Id: '1', IsDefault: true },
    { ...home, Id: '2', County: '徐汇区', Address: '漕溪北路 18 号 602 室', IsDefault: false },
    ...offices,
  ];
}

const asPassenger = (document: Document): Passenger => ({
  ...document,
  CredentialsType: document.Type,
  CredentialsTypeName: document.TypeName,
  HideCredentialsNumber: document.HideNumber,
  Country: countryText(document.Country),
  CountryCode: document.Country,
  IssueCountry: countryText(document.IssueCountry),
  IssueCountryCode: document.IssueCountry,
});

/** The user, and two who travel along; nobody yet before the first trip. */
export const passengersOf = ({ session, account }: Call) =>
  session.state(`passengers of ${account.Id}`, () =>
    firstOf(account, () =>
      (account.Name === 'firsttrip' ? [] : [account.Id, '20005', '20006']).flatMap((id) =>
        documentsOf(session, id).slice(0, 1).map(asPassenger),
      ),
    ),
  );

const couponKinds = [
  { Name: '国内机票立减券', Amount: 50, ProductAmount: 600, Status: 'UnUsed' },
  { Name: '酒店满减券', Amount: 80, ProductAmount: 500, Status: 'UnUsed' },
  { Name: '接送机体验券', Amount: 30, Status: 'IsUsed' },
  { Name: '新人礼券', Amount: 20, Status: 'OutDated' },
];

/** More unused ones than fit on a page. */
const couponsOf = ({ session, account }: Call) =>
  session.state(`coupons of ${account.Id}`, () =>
    firstOf(account, () =>
      Array.from({ length: 48 }, (_, i) => {
        const kind = couponKinds[i % couponKinds.length];
        const EndDate = day(kind.Status === 'OutDated' ? -3 - i : 45 + i);
        return { ...kind, Id: String(i + 1), BeginDate: day(-60), EndDate };
      }),
    ),
  );

interface Kept {
  Id: string;
}

const put = <T extends Kept>(list: T[], entry: T): Kept => {
  const place = list.findIndex(({ Id }) => Id === entry.Id);
  if (place < 0) throw new Refusal('该记录不存在');
  list[place] = { ...list[place], ...entry };
  return { Id: entry.Id };
};

const add = <T extends Kept>(list: T[], entry: T): Kept => {
  const Id = String(Date.now());
  list.unshift({ ...entry, Id });
  return { Id };
};

/** Takes out the entries whose ids the text joins by ",". */
const drop = <T extends Kept>(list: T[], ids: string): void => {
  const gone = ids.split(',');
  list.splice(0, list.length, ...list.filter(({ Id }) => !gone.includes(Id)));
};

const onlyDefault = (list: Address[], { Id }: Kept, IsDefault: boolean): Kept => {
  if (IsDefault) for (const address of list) address.IsDefault = address.Id === Id;
  return { Id };
};

interface CouponSearch {
  Status: string;
  PageIndex: number;
  PageSize: number;
}

interface PassengerSearch {
  Name?: string;
  PageIndex?: number;
  PageSize?: number;
}

const passenger = (data: Passenger) =>
  asPassenger(completed({ ...data, Type: Number(data.CredentialsType ?? data.Type) }));

export const methods: Methods = {
  'ApiMemberUrl-Member-Get': (_: unknown, call) => memberOf(call),
  'ApiMemberUrl-Home-Get': (_: unknown, call) => memberOf(call),
  'ApiMemberUrl-Member-GetAccount': (_: unknown, { account: { Id, RealName, Mobile } }) => ({
    Id,
    RealName,
    Mobile,
  }),
  'ApiMemberUrl-Member-Save': (data: Partial<Member>, call) => {
    Object.assign(memberOf(call), data);
  },

  /** The photo is not kept: a new drawing shows that it came. */
  'ApiMemberUrl-Home-UploadHeadImage': ({ FileName }: { FileName: string }, call) => {
    if (!call.fields['FileValue']) throw new Refusal('请选择图片');
    memberOf(call).HeadUrl = `${call.origin}/pictures/avatar/${encodeURIComponent(FileName)}.svg`;
  },

  /** All of them, or a page of those whose name or mobile holds the text. */
  'ApiMemberUrl-Passenger-List': (data: PassengerSearch | null, call) => {
    const { Name: text = '', PageIndex = 0, PageSize = Infinity } = data ?? {};
    return passengersOf(call)
      .filter((one) =>
        [one.Name, one.Surname, one.Givenname, one.Mobile].some((field) => field?.includes(text)),
      )
      .slice(PageIndex && PageIndex * PageSize, (PageIndex + 1) * PageSize);
  },
  'ApiMemberUrl-Passenger-Add': (data: Passenger, call) => add(passengersOf(call), passenger(data)),
  'ApiMemberUrl-Passenger-Modify': (data: Passenger, call) =>
    put(passengersOf(call), passenger(data)),
  'ApiMemberUrl-Passenger-Remove': ({ Id }: Kept, call) => drop(passengersOf(call), Id),

  'ApiMemberUrl-Address-List': (data: { PageIndex?: number } | null, call) => {
    const start = (data?.PageIndex ?? 0) * 20;
    return addressesOf(call).slice(start, start + 20);
  },
  'ApiMemberUrl-Address-Add': (data: Address, call) => {
    const list = addressesOf(call);
    return onlyDefault(list, add(list, data), data.IsDefault);
  },
  'ApiMemberUrl-Address-Modify': (data: Address, call) => {
    const list = addressesOf(call);
    return onlyDefault(list, put(list, data), data.IsDefault);
  },
  'ApiMemberUrl-Address-Remove': ({ Id }: Kept, call) => drop(addressesOf(call), Id),

  'ApiMemberUrl-Coupon-List': (data: CouponSearch, call) => {
    const start = data.PageIndex * data.PageSize;
    return couponsOf(call)
      .filter(({ Status }) => Status === data.Status)
      .slice(start, start + data.PageSize);
  },
  'ApiMemberUrl-Coupon-Remove': ({ Id }: Kept, call) => drop(couponsOf(call), Id),
};
