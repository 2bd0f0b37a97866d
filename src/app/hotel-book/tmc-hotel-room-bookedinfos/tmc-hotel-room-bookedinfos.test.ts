import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import type { HotelEntity, RoomPlanEntity } from '~/core/records/hotels';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { TmcHotelRoomBookedinfosPage } from './tmc-hotel-room-bookedinfos.page';

const stay = (days: number) => ({
  BeginDate: `${getAddDaysDate(days)}T14:00:00`,
  EndDate: `${getAddDaysDate(days + 1)}T12:00:00`,
});
const plan = (TotalAmount: number, days: number): RoomPlanEntity => ({
  ...stay(days),
  TotalAmount,
  Variables: '{"RoomPlanUniqueId":"u1"}',
});
const entry = (id: string) =>
  ({
    id,
    passenger: { AccountId: id },
    credential: { Name: `房客${id}`, Number: '33' },
    bookInfo: {
      hotelEntity: { Id: 'h1', Name: '酒店' },
      hotelRoom: { Id: 'r1', Name: '大床房' },
      roomPlan: plan(600, 5),
    },
  }) as unknown as HotelEntry;

describe('the chosen rooms of a booking', () => {
  const alert = vi.spyOn(CoreHelper, 'alert');
  const ask = vi.spyOn(CoreHelper, 'ask');
  const getHotelDetail = vi.spyOn(TmcHotelService.prototype, 'getHotelDetail');
  const getPolicy = vi.spyOn(TmcHotelService.prototype, 'getPolicy');

  beforeEach(() => {
    alert.mockReset().mockResolvedValue(null);
    ask.mockReset().mockResolvedValue(true);
    const HotelPolicies = [{ UniqueIdId: 'u1', IsAllowBook: true }];
    getPolicy.mockReset().mockResolvedValue([{ PassengerKey: '4', HotelPolicies }]);
    getHotelDetail.mockReset();
    TestBed.configureTestingModule({
      providers: [...new FakeApi({}).providers, provideRouter([])],
    });
  });
  afterEach(() => localStorage.clear());

  async function open() {
    const service = TestBed.inject(TmcHotelService);
    service.setBookInfosSource([entry('3'), entry('4')]);
    const fixture = TestBed.createComponent(TmcHotelRoomBookedinfosPage);
    const element: HTMLElement = fixture.nativeElement;
    await fixture.whenStable();
    const tap = async (target: HTMLElement) => {
      target.click();
      await fixture.whenStable();
    };
    const button = (text: string) =>
      [...element.querySelectorAll<HTMLElement>('ion-button')].find(
        ({ textContent }) => textContent.trim() === text,
      )!;
    /** The second guest comes a day later. */
    const move = async () => {
      await tap(element.querySelectorAll<HTMLElement>('button.ui-stay')[1]!);
      await tap(button('后一天'));
      await tap(button('确定'));
    };
    const rooms = () => service.getBookInfos().map(({ bookInfo }) => bookInfo?.roomPlan);
    return { service, element, tap, move, rooms };
  }

  it('moves one guest with his price, and says what it is now', async () => {
    const Rooms = [{ Id: 'r1', RoomPlans: [plan(700, 6)] }];
    getHotelDetail.mockResolvedValue({ Id: 'h1', Rooms } as HotelEntity);
    const { service, move, rooms } = await open();
    await move();
    await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('总价格有变动，当前总价700'));
    expect(rooms()).toMatchObject([plan(600, 5), plan(700, 6)]);
    expect(service.getSearchHotelModel().checkInDate).toBe(getAddDaysDate(6));
  });

  it.each([
    ['there is none', () => Promise.resolve({ Rooms: [] })],
    ['it cannot be asked for', () => Promise.reject('请求超时')],
  ])('leaves room, price and search as they are when %s', async (_, answer) => {
    getHotelDetail.mockImplementation(answer);
    const { service, move, rooms } = await open();
    const { checkInDate } = service.getSearchHotelModel();
    await move();
    await vi.waitFor(() => expect(alert).toHaveBeenCalledOnce());
    expect(rooms()).toMatchObject([plan(600, 5), plan(600, 5)]);
    expect(service.getSearchHotelModel().checkInDate).toBe(checkInDate);
  });

  it('takes a room away from its guest, who stays', async () => {
    const { service, element, tap, rooms } = await open();
    await tap(element.querySelector<HTMLElement>('.guest ion-button')!);
    expect(rooms()).toMatchObject([undefined, plan(600, 5)]);
    expect(service.getBookInfos()).toHaveLength(2);
    expect(element.querySelectorAll('app-room-show-item')).toHaveLength(1);
  });
});
