import { requestCopy } from '~/core/api/request-copy';
import type { BookDto } from '~/core/records/booking';

/** Long texts of the policy record that a booking has no use for. */
const policyTexts = Object.fromEntries(
  [
    'FlightDescription',
    'TrainDescription',
    'TrainSeatType',
    'TrainSeatTypeName',
    'TrainUpperSeatType',
    'TrainUpperSeatTypeArray',
    'TrainUpperSeatTypeName',
    'HotelDescription',
    'Setting',
  ].map((name) => [name, null]),
);

/** The request that fills the booking form: a copy, so that the form's own records stay. */
export function initializeRequest(dto: BookDto): BookDto {
  const copy = requestCopy(dto);
  const TravelFormId =
    copy.Passengers?.find(({ travelFormId }) => travelFormId)?.travelFormId ?? copy.TravelFormId;
  const Passengers = copy.Passengers?.map((one) => ({
    ...one,
    ...(one.Policy && { Policy: { ...one.Policy, ...policyTexts } }),
    ...(one.FlightCabin && { FlightCabin: { ...one.FlightCabin, Variables: null } }),
  }));
  return { ...copy, ...(TravelFormId && { TravelFormId }), ...(Passengers && { Passengers }) };
}
