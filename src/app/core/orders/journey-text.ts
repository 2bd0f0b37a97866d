import { IdNumberHelper } from '~/core/records/id-number';
import type {
  OrderFlightTicketEntity,
  OrderHotelEntity,
  OrderTicket,
  OrderTrainTicketEntity,
} from '~/core/records/orders';
import type { CredentialsEntity } from '~/core/records/people';

/** A flight or a train, of an order or of a list. */
export interface Leg {
  readonly FlightNumber?: string;
  readonly Number?: string;
  readonly TrainCode?: string;
  readonly TakeoffTime?: string;
  readonly StartTime?: string;
  readonly FromCityName?: string;
  readonly FromStationName?: string;
  readonly ToCityName?: string;
  readonly ToStationName?: string;
}

/** From where to where, and on what. */
function routeText(legs: readonly Leg[]): string {
  const [first = {}] = legs;
  const last = legs.at(-1) ?? {};
  const places = [
    first.FromCityName || first.FromStationName,
    last.ToCityName || last.ToStationName,
  ];
  const numbers = legs.map((leg) => leg.FlightNumber || leg.Number || leg.TrainCode);
  return [places.filter(Boolean).join('—'), numbers.join('/')].filter(Boolean).join(' ');
}

/** The same with its time, in one line. */
export function journeyText(legs: readonly Leg[] = []): string {
  const time = (legs[0]?.TakeoffTime || legs[0]?.StartTime)?.slice(0, 16).replace('T', ' ');
  return [routeText(legs), time].filter(Boolean).join(' ');
}

/** What a ticket is for: its journey, or the room. */
export function ticketText(ticket: OrderTicket): string {
  const { OrderFlightTrips, OrderTrainTrips, RoomName } = ticket as OrderFlightTicketEntity &
    OrderTrainTicketEntity &
    OrderHotelEntity;
  return journeyText(OrderFlightTrips ?? OrderTrainTrips) || (RoomName ?? '');
}

/** The last question before a ticket is changed, for all products: whose, from which journey to which. */
export function changeQuestion(
  holder: CredentialsEntity,
  ticket: OrderTicket | undefined,
  chosen: readonly Leg[],
): string {
  const old = ticket && ticketText(ticket);
  return [
    '是否确认更改？',
    [holder.Name, IdNumberHelper.hiddenNumberOf(holder)].filter(Boolean).join(' '),
    old && `原行程 ${old}`,
    `新行程 ${journeyText(chosen)}`,
  ]
    .filter(Boolean)
    .join('\n');
}
