import { travellerName } from '~/booking/traveller-entry';
import { distinct } from '~/core/api/request-copy';
import { noVerdicts } from '~/core/company/company-rules';
import { uuid } from '~/core/helper/uuid';
import {
  HotelBookType,
  type HotelEntity,
  type HotelPolicy,
  type PassengerHotelPolicy,
  type RoomPlanEntity,
} from '~/core/records/hotels';
import { IdNumberHelper } from '~/core/records/id-number';
import type { StaffEntity } from '~/core/records/people';
import type { HotelBookInfo, HotelEntry, RoomChoice } from '../model/hotel-records';
import { getRoomPlanUniqueId } from './room-plan';

/** All plans of a hotel, those with one and the same id only once. */
export function plansOf({ Rooms = [] }: HotelEntity): { plan: RoomPlanEntity; roomId?: string }[] {
  const seen = new Set<string>();
  return Rooms.flatMap(({ Id: roomId, RoomPlans = [] }) =>
    RoomPlans.map((plan) => ({ plan, roomId })),
  ).filter(({ plan }) => {
    const id = getRoomPlanUniqueId(plan);
    return !id || (!seen.has(id) && !!seen.add(id));
  });
}

/** What the policies are asked about: the plans, for the given accounts. */
export function policyRequest(
  hotel: HotelEntity,
  accountIds: readonly string[],
  travellers: readonly { passenger: StaffEntity }[],
) {
  const TravelFromId = distinct(travellers.map(({ passenger }) => passenger.travelFormId));
  const plans = plansOf(hotel).map(({ plan, roomId }) => {
    const { Id, SupplierType, TotalAmount, Number: number, SupplierNumber } = plan;
    const hasId = !!Id && Id !== '0';
    return {
      ...{ TotalAmount, Number: number, SupplierNumber },
      ...{ BeginDate: plan.BeginDate, EndDate: plan.EndDate },
      Room: { Id: roomId },
      ...(hasId && { Id }),
      ...((!hasId || Number(SupplierType) === HotelBookType.Amadeus) && { SupplierType }),
    };
  });
  return {
    RoomPlans: JSON.stringify(plans),
    Passengers: distinct(accountIds),
    ...(TravelFromId && { TravelFromId }),
  };
}

/** Verdicts that allow every plan, for somebody whom no policy knows. */
export const allAllowed = (hotel: HotelEntity, PassengerKey: string): PassengerHotelPolicy => ({
  PassengerKey,
  HotelPolicies: plansOf(hotel).map(({ plan }) => ({
    HotelId: hotel.Id,
    IsAllowBook: true,
    Number: plan.Number,
    SupplierNumber: plan.SupplierNumber,
    Rules: null,
    UniqueIdId: getRoomPlanUniqueId(plan),
  })),
});

/** What a traveller's verdicts are found by: his account. Who is not of the company may have none. */
export const verdictKey = ({
  passenger: { AccountId },
  isNotWhitelist,
}: Pick<HotelEntry, 'passenger' | 'isNotWhitelist'>): string | undefined =>
  AccountId || (isNotWhitelist ? '' : undefined);

/** What the traveller's policy says of the plan; nothing when it is not known. */
export const verdictOf = (
  verdicts: readonly PassengerHotelPolicy[],
  key: string | undefined,
  plan: RoomPlanEntity,
): HotelPolicy | undefined =>
  verdicts
    .find(({ PassengerKey }) => PassengerKey === key)
    ?.HotelPolicies?.find(({ UniqueIdId }) => UniqueIdId === getRoomPlanUniqueId(plan));

/**
 * The room as one traveller takes it: a plan of his own, with the rules that he breaks. Of the one that he
 * had, his wish for a bed stays while it is the same.
 */
export function chosenRoom(
  { hotel, room, roomPlan }: RoomChoice,
  verdict?: HotelPolicy,
  isFreeBookRoom = false,
  former?: HotelBookInfo | null,
): HotelBookInfo {
  const rules = verdict?.Rules ?? [];
  const isSame = !!former && former.hotelEntity.Id === hotel.Id && former.hotelRoom.Id === room.Id;
  return {
    id: uuid(),
    hotelEntity: hotel,
    hotelRoom: room,
    roomPlan: {
      ...roomPlan,
      ...(isSame && { Remark: former.roomPlan.Remark }),
      isFreeBookRoom,
      rulesDescriptions: verdict?.Descriptions,
      Rules: rules.length ? Object.fromEntries(rules.map((rule) => [uuid(), rule])) : null,
    },
  };
}

export interface RefusedTraveller {
  entry: HotelEntry;
  rules: string[];
  /** His policy says nothing of the room. */
  isUnjudged: boolean;
}

/** Gives the room to all whose policy allows it; the others have none afterwards. */
export function withRoom(
  travellers: readonly HotelEntry[],
  choice: RoomChoice,
  verdicts: readonly PassengerHotelPolicy[],
  isAgent: boolean,
  keyOf: (entry: HotelEntry) => string | undefined = verdictKey,
): { travellers: HotelEntry[]; refused: RefusedTraveller[] } {
  const judged = travellers.map((entry) => {
    const verdict = verdictOf(verdicts, keyOf(entry), choice.roomPlan);
    const isAllowed = isAgent || !!verdict?.IsAllowBook;
    const bookInfo = isAllowed ? chosenRoom(choice, verdict, false, entry.bookInfo) : null;
    const rules = verdict?.Rules ?? [];
    return { entry: { ...entry, bookInfo }, rules, isUnjudged: !verdict };
  });
  return {
    travellers: judged.map(({ entry }) => entry),
    refused: judged.filter(({ entry }) => !entry.bookInfo),
  };
}

/** One line for those who are refused, and one for those without a verdict. */
export const byReason = (
  refused: readonly RefusedTraveller[],
  text: (those: readonly RefusedTraveller[], reason: string) => string,
): string =>
  [false, true]
    .map((isUnjudged) => refused.filter((one) => one.isUnjudged === isUnjudged))
    .flatMap((those) => {
      const [first] = those;
      return first ? text(those, first.isUnjudged ? noVerdicts : '超标不可预订') : [];
    })
    .join('\n');

/** Names those who may not have the room, by name and masked document; with `withRules` also why. */
export function refusedText(refused: readonly RefusedTraveller[], withRules: boolean): string {
  const nameOf = ({ entry, rules }: RefusedTraveller) => {
    const name = `${travellerName(entry)}(${IdNumberHelper.hiddenNumberOf(entry.credential)})`;
    return [name, ...(withRules ? rules : [])].join(';');
  };
  return byReason(refused, (those, reason) => `${those.map(nameOf).join()}，${reason}`);
}
