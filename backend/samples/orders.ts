// Orders of every kind and state, so that each screen has something to show.
import { costCenters } from '../colleagues.ts';
import { at, day } from '../dates.ts';
import { documentsOf } from '../documents.ts';
import type { Call } from '../methods.ts';
import type { Order, Ticket } from '../orders.ts';
import { flights } from './flights.ts';
import { hotels } from './hotels.ts';
import { rides } from './rides.ts';
import { done, partsOf } from './sample.ts';
import { trains } from './trains.ts';

/** The first sample of each list is the newest. */
export function sampleOrders(call: Call): Order[] {
  // Undefined for an account without documents, hence the optional access below.
  const [document] = documentsOf(call.session, call.account.Id);
  const traveller = {
    Id: '1',
    Key: 'passenger-1',
    Name: call.account.RealName,
    Mobile: call.account.Mobile,
    Email: call.account.Email,
    PassengerTypeName: '成人',
    CredentialsType: document?.Type,
    CredentialsTypeName: document?.TypeName,
    CredentialsNumber: document?.Number,
    HideCredentialsNumber: document?.HideNumber,
  };
  const { Code: CostCenterCode, Name: CostCenterName } = costCenters[1];
  // An account without Staff is an individual. The empty object lets the destructuring pass and
  // leaves both names undefined.
  const { OrganizationCode, OrganizationName } = call.account.Staff ?? {};
  const isStaff = !!call.account.Staff;
  const costs = { CostCenterCode, CostCenterName, OrganizationCode, OrganizationName };
  // Age restarts at 0 within each list and sets the date, while the index used for the order Id
  // runs on through all kinds.
  const samples = [flights, trains, hotels, rides].flatMap((ofKind) =>
    ofKind(traveller).map((sample, age) => ({ ...sample, age })),
  );
  return samples.map(({ lines, age, ...sample }, i) => {
    // Summed in hundredths to keep decimal fractions from drifting: 128.6 + 10 + 5 + 132 is added
    // as 27560 and gives 275.6.
    const TotalAmount = lines.reduce((sum, [, , , amount]) => sum + amount * 100, 0) / 100;
    // Rental cars and products are not among these parts, so they get neither fees by ticket nor
    // travel costs.
    const journeys = partsOf(sample);
    const feesOf = ({ Key }: Ticket) =>
      lines.filter(([key]) => key === Key).map(([, , Name, Value]) => ({ Name, Value }));
    // Keyed by ticket Id, although the lines refer to a ticket by its Key. Lines with another key,
    // such as an insurance, count in the total but not here.
    const orderFees = Object.fromEntries(journeys.map((ticket) => [ticket.Id, feesOf(ticket)]));
    // The order of the spreads matters: the sample follows the defaults, so an unpaid one keeps
    // its own status, PayAmount and InsertTime. Flags come last because they merge the fees with
    // the sample's own flags. Ages 0 and 1 fall on yesterday at 16:24 and 10:05, age 2 on the day
    // before, which keeps each list running from new to old.
    return {
      ...done,
      Id: String(7_100_001 + i),
      TotalAmount,
      PayAmount: TotalAmount,
      TravelPayType: isStaff ? 1 : 2,
      InsertTime: at(day(-1 - Math.floor(age / 2)), age % 2 ? '10:05' : '16:24'),
      Channel: '客户H5',
      OrderPassengers: [traveller],
      OrderLinkmans: [{ Name: traveller.Name, Mobile: traveller.Mobile, Email: traveller.Email }],
      OrderNumbers: isStaff
        ? [
            { Tag: 'TmcOutNumber', Key: traveller.Key, Name: '出差申请', Number: 'CC-0418' },
            { Tag: 'OutNumber', Key: traveller.Key, Name: '项目编号', Number: 'XM-2301' },
          ]
        : [],
      OrderItems: lines.map(([Key, Tag, Name, Amount]) => ({ Key, Tag, Name, Amount })),
      OrderTravels: isStaff
        ? journeys.map(({ Key }) => ({ ...costs, Key, ExpenseType: '差旅费' }))
        : [],
      ...sample,
      // Flights of companies name their fees in their items alone.
      ...((!isStaff || sample.Type === 'Train') &&
        !sample.Variables && { flags: { orderFees, ...sample.flags } }),
    };
  });
}
