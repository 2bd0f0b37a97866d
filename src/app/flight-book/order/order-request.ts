import type { BookDto, PassengerDto } from '~/core/records/booking';
import { brokenRulesOf } from '~/flight-book/rules/chosen-flight';
import { flightPart } from '~/flight-book/rules/flight-requests';
import { linkmanOf } from '~/booking/form/contacts';
import { chosenInsurance } from '~/booking/form/rules/chosen-items';
import type { OrderForm } from '~/booking/company/booked-product';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

/** Who books for himself gives both flights of a round trip the same numbers. */
type FlightForm = OrderForm<PassengerBookInfo> & { isOwnRoundTrip: boolean };

export function orderRequest(form: FlightForm): BookDto {
  const { rows, contacts, payType, AgentId, isSaved, isOwnRoundTrip } = form;
  const numbers = rows.find(({ passenger }) => passenger.OutNumbers)?.passenger.OutNumbers;
  return {
    IsFromOffline: isSaved,
    IsForbidAutoIssue: isSaved,
    ...(AgentId && { AgentId }),
    ...(contacts.length && { Linkmans: contacts.map(linkmanOf) }),
    Passengers: rows.map(({ row, passenger }): PassengerDto => ({
      ...passenger,
      ...(isOwnRoundTrip && numbers && { OutNumbers: numbers }),
      Policy: row.modal.passenger.Policy,
      IllegalPolicy: brokenRulesOf(row.modal).join(),
      TravelPayType: payType,
      ...flightPart(row.modal, chosenInsurance(row)),
      CardName: '',
      CardNumber: '',
      TicketNum: '',
    })),
  };
}
