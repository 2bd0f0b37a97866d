import type { HotelExtras } from '~/booking/form/card-guarantee';
import type { IndividualForm } from '~/booking/individual/individual-product';
import { givenVariables } from '~/core/helper/variables';
import { typedName, typedNumber } from '~/core/member/typed-document';
import type { BookDto } from '~/core/records/booking';
import type { HotelEntity, RoomPlanEntity } from '~/core/records/hotels';
import type { HotelBookInfo, PublicHotelReply } from '~/hotel/model/hotel-records';
import { variablesOf } from '~/hotel/rules/room-plan';
import { type GuaranteeWindow, orderCardOf } from '../guarantee/guarantee-rules';
import type { RoomGuest } from './room-guests';

/** The stay as the form has it. */
export interface StayForm {
  readonly room: HotelBookInfo;
  readonly rooms: readonly RoomGuest[];
  readonly arrival?: string;
  /** The card, when one is due. */
  readonly guarantee?: HotelExtras;
}

/** When an arrival has to be guaranteed; the same for all rooms. */
export const guaranteeOf = ({ RoomPlans }: PublicHotelReply): GuaranteeWindow | undefined =>
  RoomPlans?.find(({ PassengerClientId }) => PassengerClientId);

/** The order of an individual user: one record for all rooms, their guests joined in their order. */
export function stayOrder(
  { contact, offers, AgentId }: IndividualForm<PublicHotelReply>,
  { room, rooms, arrival, guarantee }: StayForm,
): BookDto {
  const guests = rooms.map((guest) => ({
    ...guest,
    name: typedName(guest.name),
    CustomerIdentityNo: typedNumber(guest.CustomerIdentityNo),
  }));
  const joined = (field: keyof RoomGuest) => guests.map((guest) => guest[field] || '').join();
  const [first] = guests;
  return {
    IsFromOffline: false,
    ...(AgentId && { AgentId }),
    Passengers: [
      {
        RoomPlan: planOf(room, guaranteeOf(offers)),
        Mobile: contact.Mobile,
        RoomCount: rooms.length,
        CheckinTime: arrival,
        Credentials: {
          Name: first?.name,
          Number: first?.CustomerIdentityNo,
          Type: first?.CustomerIdentityType,
        },
        CustomerName: joined('name'),
        CustomerCredentials: joined('CustomerIdentityNo'),
        CustomerCredentialsType: joined('CustomerIdentityType'),
        ...(guarantee && { OrderCard: orderCardOf(guarantee, 'CardCredentialsMobile') }),
      },
    ],
  };
}

const hotelFields = [
  'Id',
  'Name',
  'Address',
  'Category',
  'CityCode',
  'Brand',
  'Phone',
  'Fax',
  'PostalCode',
] as const satisfies readonly (keyof HotelEntity)[];

/** The plan as the hotel's detail gave it, with where it belongs. */
function planOf(
  { roomPlan, hotelRoom, hotelEntity }: HotelBookInfo,
  guarantee: GuaranteeWindow = {},
): RoomPlanEntity {
  const variables = variablesOf(roomPlan);
  const { GuaranteeStartTime, GuaranteeEndTime } = guarantee;
  const own: RoomPlanEntity & { Breakfast?: string | number } = roomPlan;
  const order = {
    ...roomPlan,
    Breakfast: Number(own.Breakfast || variables.Breakfast) || 0,
    Room: {
      Id: hotelRoom.Id,
      Name: hotelRoom.Name,
      Hotel: Object.fromEntries(hotelFields.map((field) => [field, hotelEntity[field]])),
    },
    ...(roomPlan.Variables && {
      Variables: JSON.stringify({
        ...givenVariables(roomPlan.Variables),
        ...(GuaranteeStartTime && { GuaranteeStartTime, GuaranteeEndTime }),
        IsSelfPayAmount: false,
      }),
    }),
  };
  return order;
}
