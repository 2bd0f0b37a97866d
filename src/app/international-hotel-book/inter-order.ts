import type { CombindInfo } from '~/booking/form/combind-info';
import type { PassengerDto } from '~/core/records/booking';
import { OrderHotelType } from '~/core/records/order-enums';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { orderCardOf } from '~/hotel-book/guarantee/guarantee-rules';
import { childrenNames, customerNames, guestsOf } from '~/hotel-book/guests/guest-names';
import { guaranteeOf } from '~/hotel-book/rules/hotel-requests';

/** In what a guest's order differs from one at home. Who does not say when he arrives comes at two. */
export function abroadPassenger(
  row: CombindInfo<HotelEntry>,
  isCardDue: boolean,
): Partial<PassengerDto> {
  const { checkInPersonInfos, vmCredential, arrivalHotelTime, modal } = row;
  const day = modal.bookInfo?.roomPlan.BeginDate?.slice(0, 10);
  const chosen = arrivalHotelTime && `${arrivalHotelTime.replace(' ', 'T')}:00`;
  return {
    OrderHotelType: OrderHotelType.International,
    CheckinTime: chosen || (day && `${day}T14:00:00`),
    CustomerName: checkInPersonInfos && customerNames(guestsOf(row), vmCredential),
    ChildrenName: checkInPersonInfos && childrenNames(guestsOf(row)),
    ...(isCardDue && { OrderCard: orderCardOf(guaranteeOf(row), 'CardCredentialsMobile') }),
  };
}
