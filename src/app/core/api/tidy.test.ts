import { expect, it } from 'vitest';
import { tidy } from './tidy';

it.each<[reason: string, sent: object, tidied: object]>([
  [
    'people and records are named by text, however the server writes their ids',
    { PassengerKey: 3, AccountId: 5, RoomIds: [7], Price: 2 },
    { PassengerKey: '3', AccountId: '5', RoomIds: ['7'], Price: 2 },
  ],
  [
    'what the code compares with numbers is one',
    {
      Tmc: { TrainApprovalType: '3', HotelPayType: '1' },
      Rooms: [{ PaymentType: '2' }],
      Count: '0',
    },
    { Tmc: { TrainApprovalType: 3, HotelPayType: 1 }, Rooms: [{ PaymentType: 2 }], Count: 0 },
  ],
  [
    'a kind or state with a name stays one',
    { Type: 'Flight', Status: '等待支付', BookType: 'Self', TicketType: '' },
    { Type: 'Flight', Status: '等待支付', BookType: 'Self', TicketType: '' },
  ],
  [
    'all other digits are text',
    { Id: '12', Number: '007', Mobile: '13800000001', Code: '1', PlaneType: '320', Type: '01' },
    { Id: '12', Number: '007', Mobile: '13800000001', Code: '1', PlaneType: '320', Type: '01' },
  ],
  [
    'flags sent as text are flags',
    { isSkipApprove: 'false', IsAllowOrder: 'True', Name: 'true', issue: 'false' },
    { isSkipApprove: false, IsAllowOrder: true, Name: 'true', issue: 'false' },
  ],
  [
    'times are China’s',
    {
      TakeoffTime: '2026-12-24T23:40:00Z',
      LastTime: '2026-12-25T00:30:00.1234567+09:00',
      BeginDate: '2026-12-25T08:00:00',
      Remark: '2026-12-24T23:40:00Z 起飞',
    },
    {
      TakeoffTime: '2026-12-25T07:40:00',
      LastTime: '2026-12-24T23:30:00.1234567',
      BeginDate: '2026-12-25T08:00:00',
      Remark: '2026-12-24T23:40:00Z 起飞',
    },
  ],
  [
    'what stands for no date is missing, as null is',
    { IssueTime: '0001-01-01T00:00:00', EndDate: '0001-01-01', Data: null, List: [null] },
    { List: [null] },
  ],
])('%s', (_, sent, tidied) => expect(tidy(sent)).toStrictEqual(tidied));
