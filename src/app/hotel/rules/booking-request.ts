import { firstOnForm, onOwnForm } from '~/booking/travel-forms';
import { givenVariables } from '~/core/helper/variables';
import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { RoomPlanEntity } from '~/core/records/hotels';
import type { HotelEntry } from '../model/hotel-records';

/** The request that places the order: each room plan as the hotel offered it. */
export function bookRequest(dto: BookDto, travellers: readonly HotelEntry[], Channel: string) {
  const { TravelFormId, TravelPayType, Passengers = [], ...rest } = dto;
  return {
    ...rest,
    Channel,
    TravelFormId: TravelFormId || firstOnForm(travellers)?.travelFormId,
    TravelPayType: TravelPayType || Passengers.find((one) => one.TravelPayType)?.TravelPayType,
    Passengers: onOwnForm(Passengers, travellers).map((one) => ({
      ...one,
      // Flights and trains send it as text.
      ...(one.ApprovalId && { ApprovalId: Number(one.ApprovalId) }),
      RoomPlan: planAsOffered(one, travellers),
    })),
  };
}

/** The plan without what the client noted on it, but with the guest's wish. */
function planAsOffered(
  { RoomPlan: chosen }: PassengerDto,
  travellers: readonly HotelEntry[],
): RoomPlanEntity {
  const offered = travellers
    .flatMap(({ bookInfo }) => bookInfo?.hotelEntity.Rooms ?? [])
    .flatMap(({ RoomPlans = [] }) => RoomPlans)
    .find((plan) => plan.Key && chosen && isSameOffer(plan, chosen));
  if (!chosen || !offered) throw '所选房型已失效，请重新选择';
  const { Remark = offered.Remark, Room, isFreeBookRoom } = chosen;
  const isPaidByCompany = !isFreeBookRoom && !!offered.Variables;
  const Variables = isPaidByCompany
    ? JSON.stringify({ ...givenVariables(offered.Variables), IsSelfPayAmount: false })
    : offered.Variables;
  return { ...offered, Remark, Room, Variables };
}

/** Another guest's hotel may have been loaded for other days, or before a price changed. */
const isSameOffer = (one: RoomPlanEntity, other: RoomPlanEntity): boolean =>
  (['Key', 'TotalAmount', 'BeginDate', 'EndDate'] as const).every(
    (field) => one[field] === other[field],
  );
