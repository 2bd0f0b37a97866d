import { readVariables } from '~/core/helper/variables';
import { OrderTrainTicketStatusType } from '~/core/records/order-enums';
import type {
  OrderInsuranceEntity,
  OrderTrainTicketEntity,
  OrderTrainTripEntity,
} from '~/core/records/orders';
import { secondsOf } from '../base/detail-values';
import { joined, remark } from '../base/facts';

const { Booked, BookExchanged } = OrderTrainTicketStatusType;

/** A booked ticket of a company waits for its issue. */
export const companyStatus = ({ Status, StatusName = '' }: OrderTrainTicketEntity): string =>
  [Booked, BookExchanged].includes(Number(Status)) ? '待出票' : StatusName;

const textOf = (value: unknown): string => String(value || '');

/** What a train ticket says, in either language. Some tickets have a seat before it is told which. */
export function trainTicketValues(ticket: OrderTrainTicketEntity, hasSeat = !!ticket.Detail) {
  const { Detail = '', SeatTypeName = '', StatusName = '', TicketNo, Explain } = ticket;
  const variables = readVariables(ticket.Variables);
  const isByIdCard = !!variables['IsAccessByIdCard'];
  const isNamed = Detail.includes(SeatTypeName);
  const isGiven = hasSeat || StatusName.includes('废除');
  return {
    seat: isGiven
      ? { text: isNamed || !hasSeat ? Detail : joined(Detail, ' ', SeatTypeName), isByIdCard }
      : { text: '占座中', isPending: true },
    seatAndType: Detail && { text: `${Detail} ${SeatTypeName}`, isByIdCard },
    seatEn: Detail && { text: Detail, isByIdCard },
    seatAndPlace: Detail && {
      text: `${Detail} ${remark(textOf(variables['SeatLocation']))}`,
      isByIdCard,
    },
    originalSeat: textOf(variables['OriginalSeat']),
    entrance: textOf(variables['TicketEntrance']),
    number: TicketNo,
    shortNumber: TicketNo?.slice(0, 10),
    notice: textOf(variables['CommandPrompt']),
    seatDifference: textOf(variables['SeatDiff']),
    rules: Explain && { html: Explain },
  };
}

export const trainTripValues = (trip: OrderTrainTripEntity) => {
  const { FromStationName = '', ToStationName = '', ToStationCode } = trip;
  const [startTime, arrivalTime] = [secondsOf(trip.StartTime), secondsOf(trip.ArrivalTime)];
  return {
    train: trip.TrainCode,
    from: FromStationName,
    to: ToStationName,
    startTime,
    arrivalTime,
    start: `${startTime}\n${FromStationName}`,
    arrival: `${arrivalTime}\n${ToStationName}${remark(ToStationCode)}`,
  };
};

/** Finds the trip that an insurance covers; so many characters of its time show. */
export const insuredTrip =
  ({ OrderTrainTrips = [] }: OrderTrainTicketEntity, length = 19) =>
  ({ AdditionKey }: OrderInsuranceEntity): string | undefined => {
    const trip = OrderTrainTrips.find(({ Key }) => Key === AdditionKey);
    if (!trip) return undefined;
    return `${secondsOf(trip.StartTime).slice(0, length)} ${trip.FromStationName} --- ${trip.ToStationName}`;
  };
