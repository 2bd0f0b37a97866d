import { describe, expect, it } from 'vitest';
import { CredentialsType } from '~/core/records/enums';
import type { HotelBookInfo } from '~/hotel/model/hotel-records';
import { arrivalTimes } from './arrival-times';
import { guestsFault, newGuest, renamed, withChosen, withTravellers } from './room-guests';
import { stayOrder } from './stay-order';

const guest = (name: string, CustomerIdentityNo = '') => ({
  ...newGuest(),
  name,
  CustomerIdentityNo,
});
const names = (rooms: readonly { name: string }[]) => rooms.map(({ name }) => name).join();

describe('the arrival at a hotel', () => {
  it.each([
    ['2030-05-02', 12, '2030-05-01T15:20', 18, '12:00'],
    ['2030-05-02', 14, '2030-05-01T15:20', 16, '14:00'],
    ['2030-05-01', 12, '2030-05-01T09:00', 18, '12:00'],
    ['2030-05-01', 12, '2030-05-01T15:20', 14, '16:00'],
    ['2030-05-01', 14, '2030-05-01T22:10', 7, '23:59'],
    ['2030-05-01', 14, '2030-05-01T23:05', 6, '次日1点'],
    ['2030-04-30', 14, '2030-05-01T02:30', 4, '次日3点'],
    ['', 14, '2030-05-01T02:30', 0, undefined],
  ])('on %s from %i:00, chosen at %s', (checkIn, firstHour, now, count, first) => {
    const times = arrivalTimes(checkIn, firstHour, new Date(now));
    expect([times.length, times[0]?.text]).toEqual([count, first]);
  });

  it('is sent with one digit for the hours after midnight', () => {
    const times = arrivalTimes('2030-05-31', 22, new Date('2030-05-01T12:00'));
    expect(times.slice(0, 3).map(({ value }) => value)).toEqual([
      '2030-05-31 22:00:00',
      '2030-05-31 23:59:59',
      '2030-06-01 1:00:00',
    ]);
  });
});

describe('the guests of the rooms', () => {
  const [a, b, c] = [
    { Id: '1', Name: '陈立群', Number: '33' },
    { Id: '2', Name: '周启明' },
    { Id: '3', Name: '许嘉宁' },
  ];

  it('keep their rooms, leave them, or fill the empty ones, as they are chosen', () => {
    const typed = [guest('张三'), guest(''), guest('')];
    const both = withChosen(typed, [a, b]);
    expect(names(both)).toBe('张三,陈立群,周启明');
    expect(names(withChosen(both, [b, c]))).toBe('张三,许嘉宁,周启明');
    expect(names(withChosen(both, [b]))).toBe('张三,,周启明');
    expect(names(withChosen(both, [{ ...a, Name: '陈立' }, b, c]))).toBe('许嘉宁,陈立,周启明');
    expect(names(withChosen(typed.slice(0, 1), [a]))).toBe('陈立群');
  });

  it('are found among the travellers by a typed name', () => {
    const rooms = withTravellers(
      [guest('周 启明'), guest('张三')],
      [a, { ...b, Name: ' 周启 明' }],
    );
    expect(rooms.map(({ traveller }) => traveller?.Id)).toEqual(['2', undefined]);
    expect(names(withChosen(rooms, [a]))).toBe('陈立群,张三');
    const namesake = [guest(a.Name, '44')];
    expect(withTravellers(namesake, [a])).toEqual(namesake);
  });

  it('take their documents along when another name is typed', () => {
    const [chosen] = withChosen([newGuest()], [a]);
    const typed = renamed(chosen!, '周启');
    expect(typed).toEqual(guest('周启'));
    expect(withTravellers([renamed(typed, a.Name)], [a])).toEqual([chosen]);
    expect(renamed(guest('张山', '44'), '张三').CustomerIdentityNo).toBe('44');
  });

  it.each([
    [['张三', ''], {}, '请输入住客名字'],
    [['张三', 'Li/Lei', 'Li, Lei'], {}, undefined],
    [['Li Lei'], {}, '英文姓和名用/隔开,比如Michael/Joran'],
    [['张三'], { needsIdentity: true }, '请输入住客身份证'],
    [[' 张 三'], { isForMainland: true }, undefined],
    [['阿卜杜热合曼·买买提艾力', '𠮷田'], { isForMainland: true }, undefined],
    [['张三', 'Li/Lei'], { isForMainland: true }, /^住客【Li\/Lei】入住需持中国大陆身份证/],
    [['张三·'], { isForMainland: true }, /^住客【张三·】/],
  ])('%j are checked as the hotel asks', (guests, hotel, text) => {
    const fault = guestsFault(
      guests.map((name) => guest(name)),
      { needsIdentity: false, isForMainland: false, ...hotel },
    );
    if (text) expect(fault?.text).toMatch(text);
    else expect(fault).toBeUndefined();
  });
});

describe('the order of a stay', () => {
  const room: HotelBookInfo = {
    hotelEntity: { Id: 'h', Name: '云栖酒店', HotelImages: [{}] },
    hotelRoom: { Id: 'r', Name: '大床房', RoomPlans: [{}] },
    roomPlan: {
      Id: 'p',
      TotalAmount: '450.5',
      Variables: '{"Breakfast":"双早","AvgPrice":300,"RateId":7,"Bed":null,"IsSelfPayAmount":true}',
    },
  };

  it('names all guests in one record, with the room as its detail gave it', () => {
    const rooms = [guest(' 陈立群', '33'), { ...guest('周启明'), CustomerIdentityType: 2 }];
    const RoomPlans = [
      { PassengerClientId: '1', GuaranteeStartTime: 'from', GuaranteeEndTime: 'to' },
    ];
    const form = {
      travellers: [],
      contact: { Name: '', Mobile: '138', Email: '' },
      offers: { RoomPlans },
    };
    const { Passengers = [], ...order } = stayOrder(form, { room, rooms, arrival: 'late' });
    expect([order, Passengers.length]).toEqual([{ IsFromOffline: false }, 1]);
    expect(Passengers[0]).toMatchObject({
      RoomCount: 2,
      CheckinTime: 'late',
      Mobile: '138',
      Credentials: { Name: '陈立群', Number: '33', Type: CredentialsType.IdCard },
      CustomerName: '陈立群,周启明',
      CustomerCredentials: '33,',
      CustomerCredentialsType: '1,2',
      RoomPlan: { Id: 'p', Breakfast: 0, Room: { Id: 'r', Hotel: { Id: 'h', Name: '云栖酒店' } } },
    });
    expect(JSON.parse(Passengers[0]!.RoomPlan!.Variables!)).toEqual({
      Breakfast: '双早',
      AvgPrice: 300,
      RateId: 7,
      Bed: null,
      GuaranteeStartTime: 'from',
      GuaranteeEndTime: 'to',
      IsSelfPayAmount: false,
    });
    expect(() => JSON.stringify(Passengers)).not.toThrow();
  });
});
