import type { BookDto, PassengerDto } from '~/core/records/booking';
import type { OrderTravelPayType } from '~/core/records/order-enums';
import { brokenRulesOf } from '~/flight-book/rules/chosen-flight';
import { chosenInsurance } from '~/flight-book/rules/flight-price';
import { flightPart } from '~/flight-book/rules/flight-requests';
import { AddContactEntity, linkmanOf } from '~/travellers/booking-form/contacts';
import type { OrderRow } from './order-gaps';

/** A complete form, as it is sent. */
export interface OrderForm {
  rows: readonly OrderRow[];
  contacts: readonly AddContactEntity[];
  payType?: OrderTravelPayType;
  /** The chosen provider's `Id`. */
  AgentId?: string;
  /** Only saved: an agent has it issued later. */
  isSaved: boolean;
  /** Who books for himself gives both flights of a round trip the same numbers. */
  isOwnRoundTrip: boolean;
}

export function orderRequest(form: OrderForm): BookDto {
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
      travelNumber: row.modal.passenger.travelNumber,
      ...flightPart(row.modal, chosenInsurance(row)),
      CardName: '',
      CardNumber: '',
      TicketNum: '',
    })),
  };
}
