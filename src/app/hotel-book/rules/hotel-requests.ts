import type { OrderForm } from '~/booking/company/booked-product';
import type { HotelExtras } from '~/booking/form/card-guarantee';
import type { CombindInfo } from '~/booking/form/combind-info';
import { linkmanOf } from '~/booking/form/contacts';
import { withAccount } from '~/booking/traveller-entry';
import { typedName } from '~/core/member/typed-document';
import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { RoomPlanEntity } from '~/core/records/hotels';
import { OrderHotelType } from '~/core/records/order-enums';
import type { HotelBookInfo, HotelEntry } from '~/hotel/model/hotel-records';
import { checkRoomPlanIsFreeBook, variablesOf } from '~/hotel/rules/room-plan';
import { orderCardOf } from '../guarantee/guarantee-rules';

/** The request that fills the form; the reply names each guest by his `ClientId`. */
export function initializeDto(
  entries: readonly HotelEntry[],
  { AgentId, TravelFormId }: Pick<BookDto, 'AgentId' | 'TravelFormId'>,
): BookDto {
  return {
    ...(AgentId && { AgentId }),
    TravelFormId,
    Passengers: entries.map((entry): PassengerDto => ({
      ClientId: entry.id,
      RoomPlan: entry.bookInfo!.roomPlan,
      Credentials: withAccount(entry),
      travelFormId: entry.passenger.travelFormId,
      travelNumber: entry.passenger.travelNumber,
      Policy: entry.passenger.Policy,
      OrderHotelType: OrderHotelType.Domestic,
    })),
  };
}

/** The plan with where it belongs; a copy, as the room itself holds the plan. */
export function placedPlan({ roomPlan, hotelRoom, hotelEntity }: HotelBookInfo): RoomPlanEntity {
  const { Id, Name, Address, Phone, CityCode } = hotelEntity;
  const Hotel = { Id, Name, Address, Phone, CityCode };
  return { ...roomPlan, Room: { Id: hotelRoom.Id, Name: hotelRoom.Name, Hotel } };
}

/** Goes beyond the policy at the guest's own cost. */
export const isFreelyBooked = (plan?: RoomPlanEntity): boolean =>
  !!plan?.isFreeBookRoom && checkRoomPlanIsFreeBook(plan);

/** The row's card; every row of a hotel's form has one. */
export const guaranteeOf = ({
  creditCardInfo,
  creditCardPersionInfo,
}: CombindInfo<HotelEntry>): HotelExtras => ({
  creditCardInfo: creditCardInfo!,
  creditCardPersionInfo: creditCardPersionInfo!,
});

/** The order: all guests arrive when the first one does. `guarantorOf`: whose card goes with a room. */
export function orderRequest(
  { rows, payType, AgentId, isSaved }: OrderForm<HotelEntry>,
  guarantorOf: (row: CombindInfo<HotelEntry>) => CombindInfo<HotelEntry> | undefined,
): BookDto {
  const [first] = rows;
  const firstPlan = first?.row.modal.bookInfo?.roomPlan;
  return {
    IsFromOffline: isSaved,
    ...(AgentId && { AgentId }),
    ...(isFreelyBooked(firstPlan) && {
      SelfPayAmount: Number(variablesOf(firstPlan).SelfPayAmount),
    }),
    Linkmans: rows.flatMap(({ row }) => row.addContacts.map(linkmanOf)),
    Passengers: rows.map(({ row, passenger }): PassengerDto => ({
      ...passenger,
      ClientId: undefined, // only the form goes by it
      ...cardFields(guarantorOf(row)),
      CardName: '',
      CardNumber: '',
      TicketNum: '',
      IllegalPolicy: Object.values(row.modal.bookInfo?.roomPlan.Rules ?? {}).join(),
      TravelPayType: payType,
      OrderHotelType: OrderHotelType.Domestic,
      CheckinTime: first?.row.arrivalHotelTime,
      RoomPlan: placedPlan(row.modal.bookInfo!),
      Policy: row.modal.passenger.Policy,
      CustomerName: [row.vmCredential?.Name, typedName(row.roommate ?? '')]
        .filter(Boolean)
        .join('|'),
    })),
  };
}

const cardFields = (guarantor?: CombindInfo<HotelEntry>): Pick<PassengerDto, 'OrderCard'> =>
  guarantor ? { OrderCard: orderCardOf(guaranteeOf(guarantor), 'CredentialsMobile') } : {};
