import type { InitializeBookReply } from '~/core/company/book-reply';
import type { TravelNumberAnswer, TravelNumberRequest } from '~/core/company/travel-forms';
import type { StaffEntity } from '~/core/records/people';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import type { BookingProfile } from '~/booking/form/booking-profile';
import type { TmcOutNumberInfo } from '~/booking/form/combind-info';
import type { TravellerEntry } from '~/booking/traveller-entry';

/** What the company's numbers of one traveller follow from. */
export interface OutNumberSource {
  readonly reply: InitializeBookReply;
  /** All travellers of the booking. */
  readonly entries: readonly TravellerEntry[];
  readonly traveller: TravellerEntry;
  readonly staff?: StaffEntity;
  /** Only who books for himself alone is held to the company's wishes. */
  readonly isRequiryHeld: boolean;
  readonly hasTravelForms: boolean;
  /** Another travel form may take the place of the one that the booking belongs to. */
  readonly isFormOpen?: boolean;
  /** The number of the travel form that the app was started with, where it counts before the server's. */
  readonly startNumber?: string;
}

const isNamed = (name: string, text: string): boolean => name.toLowerCase() === text;
const isTravelNumber = (name: string): boolean => isNamed(name, 'travelnumber');

export function newOutNumbers(source: OutNumberSource): TmcOutNumberInfo[] {
  const { reply, entries, staff, isRequiryHeld, hasTravelForms, isFormOpen } = source;
  const { OutNumberNameArray = [], OutNumberRequiryNameArray = [] } = reply.Tmc;
  const isFormFixed = !isFormOpen && !!reply.TravelFrom?.TravelNumber;
  const isTravelling = entries.some(({ passenger }) => passenger.travelNumber);
  return (OutNumberNameArray ?? []).map((name) => {
    const required = isRequiryHeld && !!OutNumberRequiryNameArray?.includes(name);
    const value = startValue(name, source);
    const isSettled = isTravelling || (isFormFixed && isTravelNumber(name));
    return {
      label: name,
      key: name,
      value,
      required,
      isTravelNumber: isTravelNumber(name),
      isLoadNumber: hasTravelForms,
      isDisabled: isSettled && !(required && !value), // else nobody could ever book
      staffNumber: staff?.Number,
      staffOutNumber: staff?.OutNumber,
      labelDataList: (reply.OutNumbers?.[name] ?? []).filter(Boolean),
      travelUrlInfos: [],
    };
  });
}

/** What is known of a number: mostly what the travel form of the booking says. */
function startValue(name: string, source: OutNumberSource): string {
  const { reply, entries, traveller, staff, startNumber } = source;
  if (isNamed(name, 'staffnumber')) return staff?.Number ?? '';
  const form = reply.TravelFrom;
  const named = form?.Numbers?.find(({ Name }) => Name === name)?.Code ?? '';
  if (!isTravelNumber(name)) return named;
  const own = [traveller, ...entries].find(({ passenger }) => passenger.travelNumber);
  return own?.passenger.travelNumber || startNumber || form?.TravelNumber || named;
}

/** The travel form whose number the field of that key has. */
export function formIn(
  numbers: readonly TmcOutNumberInfo[],
  field: Pick<TmcOutNumberInfo, 'key'>,
): TravelUrlInfo | undefined {
  const { value, travelUrlInfos = [] } = numbers.find(({ key }) => key === field.key) ?? {};
  return travelUrlInfos.find(({ key, TravelNumber }) => value && value === (key || TravelNumber));
}

type Finding = Pick<BookingProfile, 'isStaffNumberOnly' | 'takesOnlyForm'>;

/** The number that a traveller's travel forms are found by. */
export const formsKey = (
  { staffNumber, staffOutNumber }: TmcOutNumberInfo,
  { isStaffNumberOnly }: Partial<Finding> = {},
): string => staffNumber || (!isStaffNumberOnly && staffOutNumber) || '';

/** What to ask for: once for each member of staff. */
export function travelFormRequests(
  rows: readonly { numbers: readonly TmcOutNumberInfo[]; AccountId?: string }[],
  finding: Finding,
): TravelNumberRequest[] {
  const requests = new Map<string, TravelNumberRequest>();
  for (const { numbers, AccountId } of rows) {
    const field = numbers.find((one) => one.isTravelNumber && one.isLoadNumber);
    const staffNumber = field && formsKey(field, finding);
    if (!staffNumber || requests.has(staffNumber)) continue;
    const { staffOutNumber } = field;
    const name = field.isDisabled ? field.value : ''; // else nothing but the chosen one is on offer
    const request = finding.isStaffNumberOnly ? {} : { staffOutNumber, name, AccountId };
    requests.set(staffNumber, { staffNumber, ...request });
  }
  return [...requests.values()];
}

/** The numbers with the travel forms that were found; the only one may be taken at once. */
export const withTravelForms = (
  numbers: readonly TmcOutNumberInfo[],
  answers: Readonly<Record<string, TravelNumberAnswer>>,
  finding: Finding & { startNumber?: string },
): TmcOutNumberInfo[] =>
  numbers.map((one) => {
    const answer = answers[formsKey(one, finding)];
    if (!one.isTravelNumber || !answer) return one;
    const travelUrlInfos = answer.Data ?? [];
    const [only, ...more] = travelUrlInfos;
    const taken = finding.takesOnlyForm && !more.length ? only?.TravelNumber : '';
    const value = one.value || (only && finding.startNumber) || taken;
    const hint = more.length && !value ? '请选择' : '';
    return {
      ...one,
      travelUrlInfos,
      value,
      loadTravelUrlErrorMsg: answer.Message || hint,
    };
  });

/** What can be chosen without asking the server: travel forms and the company's own suggestions. */
export function knownChoices(
  { travelUrlInfos, labelDataList }: TmcOutNumberInfo,
  keyword = '',
): TravelUrlInfo[] {
  const listed = new Set(travelUrlInfos.map(({ TravelNumber }) => TravelNumber));
  const suggested = labelDataList
    .filter(
      (text) => !listed.has(text) && text.toLowerCase().includes(keyword.trim().toLowerCase()),
    )
    .map((TravelNumber) => ({ TravelNumber }));
  return [...travelUrlInfos, ...suggested];
}
