import { daysBetween } from '~/core/helper/dates';
import { add, type Amount, div, isAmount, multiply } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import type {
  RoomDetail,
  RoomEntity,
  RoomPlanEntity,
  RoomPlanVariables,
} from '~/core/records/hotels';

/** Room plans are never changed in place: what was read of one stays true. */
const known = new WeakMap<RoomPlanEntity, RoomPlanVariables>();

/** The plan's `Variables`; whatever cannot be read is missing. */
export function variablesOf(plan: RoomPlanEntity | null | undefined): RoomPlanVariables {
  if (!plan) return {};
  let variables = known.get(plan);
  if (!variables) known.set(plan, (variables = readVariables<RoomPlanVariables>(plan.Variables)));
  return variables;
}

/** What ties a plan to its policy verdicts. */
export const getRoomPlanUniqueId = (plan?: RoomPlanEntity | null): string =>
  variablesOf(plan).RoomPlanUniqueId ?? '';

const state = (plan?: RoomPlanEntity | null): string =>
  String(variablesOf(plan).FullHouseOrCanBook ?? '').toLowerCase();

/** Sold out, or offered without a price: nobody can book it. */
export const isFull = (plan?: RoomPlanEntity | null): boolean =>
  state(plan).includes('full') || (!!plan && !(Number(stayPrice(plan)) > 0));

export const soldOut = '已满房，不可预订';

/** The user may not book this kind of product. */
export const isNoPermission = (plan?: RoomPlanEntity | null): boolean =>
  state(plan).includes('nopermission');

/** The traveller may have it over his policy when he pays the difference himself. */
export const checkRoomPlanIsFreeBook = (plan?: RoomPlanEntity | null): boolean => {
  const { IsSelfPayAmount, SelfPayAmount } = variablesOf(plan);
  return !!IsSelfPayAmount && Number(SelfPayAmount) > 0;
};

/** The price of a night, on average, in whole cents; 0 where that of a night is missing. */
export function getAvgPrice(plan?: RoomPlanEntity | null): number {
  const prices = (plan?.RoomPlanPrices ?? []).map(({ Price }) => Price);
  const ofNights = prices.every(isAmount) ? div(add(...prices), prices.length || 1) : 0;
  return Number((Number(variablesOf(plan).AvgPrice) || ofNights).toFixed(2));
}

export const nightsOfPlan = ({ BeginDate = '', EndDate = '' }: RoomPlanEntity = {}): number =>
  BeginDate && EndDate ? daysBetween(BeginDate.slice(0, 10), EndDate.slice(0, 10)) : 0;

/** What a room costs for the whole stay. Some hotels tell only the price of its nights. */
export function stayPrice(plan: RoomPlanEntity = {}): Amount {
  if (Number(plan.TotalAmount)) return plan.TotalAmount;
  const nights = nightsOfPlan(plan);
  const prices = (plan.RoomPlanPrices ?? []).map(({ Price }) => Price);
  const areKnown = prices.length === nights && prices.every(isAmount);
  return areKnown ? add(...prices) : multiply(getAvgPrice(plan), nights);
}

export const getRoomRateRule = (plan?: RoomPlanEntity | null): string | undefined =>
  variablesOf(plan).RoomRateRule;

export const getBreakfast = (plan?: RoomPlanEntity | null): string | undefined =>
  variablesOf(plan).Breakfast;

/** Nothing when it is not known. */
export function getInstantConfirmation(plan?: RoomPlanEntity | null): boolean | undefined {
  const { InstantConfirmation } = variablesOf(plan);
  return plan?.Variables ? Number(InstantConfirmation) === 1 : undefined;
}

/** The rate's rules as one text, all or those of one name. */
export const getRoomRateRuleMessage = (plan?: RoomPlanEntity | null, named?: string): string =>
  (plan?.RoomPlanRules ?? [])
    .filter(({ Name }) => !named || Name === named)
    .map(({ Description }) => Description)
    .filter(Boolean)
    .join();

/** Individuals get what is tagged; some of what companies get is known by its name alone. */
interface Reader {
  isIndividual?: boolean;
}

const detail =
  (tag: string, isNamed: (name: string) => boolean = () => false) =>
  (room?: RoomEntity | null, { isIndividual = false }: Reader = {}): RoomDetail | undefined =>
    room?.RoomDetails?.find(
      ({ Tag, Name = '' }) => Tag === tag || (!isIndividual && isNamed(Name)),
    );

export const getRoomArea = detail('Area', (name) => name === '面积');
export const getFloor = detail('Floor', (name) => name === '楼层');
export const getRenovationDate = detail('RenovationDate');
export const getComments = detail('Comments');
export const getBedType = detail('BedType', (name) => name.includes('床型'));

const capacity = detail('Capacity', (name) => name.includes('入住人数'));

export function getCapacity(room?: RoomEntity | null, reader?: Reader): RoomDetail | undefined {
  const found = capacity(room, reader);
  return found?.Description ? found : undefined;
}

/** Beds, guests and size of a room, as far as they are known. */
export const measuresOf = (room?: RoomEntity | null): string[] => {
  const bed = getBedType(room)?.Description;
  const guests = getCapacity(room)?.Description;
  const area = getRoomArea(room)?.Description;
  return [bed, guests && `可住${guests}人`, area && `${area}m²`].filter(
    (text) => !!text,
  ) as string[];
};

export function getRoomPlanDescriptions(room?: RoomEntity | null): string[] {
  const text = room?.RoomDetails?.find(({ Name }) => Name === '描述')?.Description;
  return text ? String(text).split('、') : [];
}
