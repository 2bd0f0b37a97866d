// Whom a booker may choose as travellers.
import { type Colleague, searchColleagues, staffIdOf } from './colleagues.ts';
import { type Document, documentsOf } from './documents.ts';
import { policy } from './hr.methods.ts';
import { passengersOf } from './member.methods.ts';
import type { Methods } from './methods.ts';
import type { Session } from './session.ts';

/**
 * PageIndex counts from 0: index 1 with a size of 20 gives rows 21 to 40, and a page past the end
 * is empty.
 */
interface StaffSearch {
  Name?: string;
  PageIndex?: number;
  PageSize?: number;
}

/**
 * Differs from policy in Id and Name only. staffRow gives it to accounts whose number divides by
 * 4, the same ones that rank as 0 for trains.
 */
const managerPolicy = { ...policy, Id: '2', Name: '管理人员差旅标准' };

const outsider = '杨子墨';
const pastPassenger = '黄雅婷';

/**
 * Keeps the first three digits and those from the eighth on: 13900001234 becomes 139****1234.
 */
const hiddenMobile = (mobile: string) => `${mobile.slice(0, 3)}****${mobile.slice(7)}`;

/** Of further documents the list knows neither birthday and end nor the parts of the name. */
const forList = (AccountId: string) => (document: Document) => {
  // The fields are listed one by one, so a field added to Document stays out of the list until it
  // is named here.
  const { Id, Name, Type, Number, HideNumber, Mobile, Country, IssueCountry } = document;
  return { Id, AccountId, Name, Type, Number, HideNumber, Mobile, Country, IssueCountry };
};

/** The first document stands on the row itself. */
function staffRow(session: Session, staff: Colleague) {
  const { AccountId, Name, OrganizationName, Gender } = staff;
  const isOutsider = Name === outsider;
  // An outsider gets no documents, so the fields taken from the first one fall back to empty text
  // or undefined, and Credentials is empty.
  const [document, ...others] = isOutsider ? [] : documentsOf(session, AccountId);
  const Mobile = hiddenMobile(staff.Mobile);
  return {
    Id: staffIdOf(staff),
    AccountId,
    Account: { Id: AccountId },
    Name,
    Gender,
    OrgName: OrganizationName,
    Mobile,
    Number: document?.Number ?? '',
    HideNumber: document?.HideNumber ?? '',
    CredentialsType: document?.Type,
    CredentialsTypeName: document?.TypeName ?? '',
    Credentials: others.map(forList(AccountId)),
    Policy: Number(AccountId) % 4 === 0 ? managerPolicy : policy,
    isNotWhiteList: isOutsider,
    CredentialsInfo: isOutsider ? '非白名单' : '',
    Variables: {
      IsPastPassenger: Name === pastPassenger,
      HideCredentialsNumber: document?.HideNumber ?? '',
      Mobile: isOutsider ? '' : Mobile,
    },
  };
}

/**
 * The list cuts out its page before it builds rows, so documents are looked up only for the staff
 * on that page.
 */
export const methods: Methods = {
  'TmcApiHomeUrl-Staff-List': ({ Name, PageIndex = 0, PageSize = 20 }: StaffSearch, { session }) =>
    searchColleagues(session, Name)
      .slice(PageIndex * PageSize, (PageIndex + 1) * PageSize)
      .map((staff) => staffRow(session, staff)),

  /** Those who travelled with the staff member; here everybody has the caller's. */
  'TmcApiHomeUrl-Staff-Passengers': (_: unknown, call) => passengersOf(call).slice(1),
};
