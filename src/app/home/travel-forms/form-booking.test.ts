import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { FakeApi } from '~/core/api/fake-api';
import { BookingRegistry } from '~/core/booking-registry';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import type { TravelFormTag } from '~/core/company/travel-forms';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { TmcTrainService } from '~/train/tmc-train.service';
import { FormBooking } from './form-booking';

describe('FormBooking', () => {
  const open = vi.spyOn(CoreHelper, 'open');
  const alert = vi.spyOn(CoreHelper, 'alert');
  const start = getAddDaysDate(3);
  const detail = (Tag: string, Content: string) => ({ Tag, Content });
  const form = {
    TravelFormId: '7',
    TravelNumber: 'CL7',
    Extensions: [
      detail('StartDate', start),
      detail('EndDate', getAddDaysDate(5)),
      detail('Address', '上海市'),
      detail('Address', '北京市'),
    ],
  };
  const places = ['上海', '北京'].map((Name, Id) => ({ Id, Name, Code: `C${Id}`, Nickname: Name }));
  let api: FakeApi;
  let booking: FormBooking;

  beforeEach(() => {
    localStorage.clear();
    open.mockReset().mockResolvedValue(true);
    alert.mockReset().mockResolvedValue(null);
    const lines = { Trafficlines: places };
    api = new FakeApi({
      'TmcApiHomeUrl-Tmc-GetTmc': { GetTravelUrl: 'https://a.example/?IsShowBeforeApproval=1' },
      'TmcApiHomeUrl-Home-GetRegionType': { HasFlight: true, HasHotel: true, HasTrain: true },
      'TmcApiHomeUrl-Travel-GetStaffTravelNumber': [
        form,
        { ...form, Extensions: [detail('EndDate', getAddDaysDate(-1))] },
      ],
      'TmcApiHomeUrl-Resource-Airport': lines,
      'TmcApiHomeUrl-Resource-InternationalAirport': {},
      'TmcApiHomeUrl-Resource-TrainStation': lines,
      'TmcApiHomeUrl-Resource-DomesticHotelCity': lines,
      'TmcApiHotelUrl-Condition-Gets': {},
      'HrApiUrl-Staff-Get': { BookType: 'All', StaffNumber: 'XL1' },
    });
    TestBed.configureTestingModule({ providers: [...api.providers, provideRouter([])] });
    CoreHelper.Router = TestBed.inject(Router);
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: {} });
    booking = TestBed.inject(FormBooking);
  });
  afterAll(() => vi.restoreAllMocks());

  it('looks for a hotel where the journey leads, wherever it starts', async () => {
    const Extensions = ['月球', '北京市'].map((city) => detail('Address', city));
    await booking.book('hotel', { ...form, Extensions, Trips: ['月球', '北京市'] });
    const { destinationCity } = TestBed.inject(TmcHotelService).getSearchHotelModel();
    expect(destinationCity).toMatchObject(places[1]!);
  });

  it('offers the forms of journeys that are not over, where the company wants one', async () => {
    expect(await booking.load()).toMatchObject([{ Trips: ['上海市', '北京市'] }]);
    TestBed.inject(IdentityService).setIdentity({ Id: '2', Ticket: 't', Numbers: {} });
    api.replies['TmcApiHomeUrl-Tmc-GetTmc'] = {};
    expect(await booking.load()).toEqual([]);
  });

  it.each<[TravelFormTag, () => object, object]>([
    [
      'flight',
      () => TestBed.inject(TmcFlightService).getSearchFlightModel(),
      { FromCode: 'C0', ToCode: 'C1', Date: start },
    ],
    [
      'hotel',
      () => TestBed.inject(TmcHotelService).getSearchHotelModel(),
      { destinationCity: places[1], checkInDate: start, checkOutDate: getAddDaysDate(5) },
    ],
    [
      'train',
      () => TestBed.inject(TmcTrainService).getSearchTrainModel(),
      { FromStation: 'C0', ToStation: 'C1', Date: start },
    ],
  ])('opens the %s search for the trip, the form in place of its travellers', async (...row) => {
    const [kind, search, expected] = row;
    const [loaded] = await booking.load();
    void booking.book(kind, loaded!);
    await booking.book(kind, loaded!);
    await vi.waitFor(() => expect(open).toHaveBeenCalledExactlyOnceWith(`tmc-${kind}-search`));
    expect(search()).toMatchObject(expected);
    const services = { flight: TmcFlightService, hotel: TmcHotelService, train: TmcTrainService };
    expect(TestBed.inject<TmcTrainService>(services[kind] as never).getBookInfos()).toMatchObject([
      { passenger: { travelFormId: '7', travelNumber: 'CL7' } },
    ]);

    TestBed.inject(BookingRegistry).forgetAll(); // back at home he has no use for it
    await vi.waitFor(() => expect(search()).not.toMatchObject(expected));
    expect(JSON.stringify(search())).not.toContain(start);
  });

  it('opens no search while the product has no places to find the form’s among', async () => {
    for (const method of Object.keys(api.replies))
      if (/Resource|Condition/.test(method)) api.replies[method] = {};
    for (const kind of ['flight', 'hotel', 'train'] as const) {
      await booking.book(kind, form);
      expect(alert).toHaveBeenLastCalledWith('数据获取失败，请稍后重试');
    }
    expect(alert).toHaveBeenCalledTimes(3);
    expect(open).not.toHaveBeenCalled();
  });

  it('keeps neither the places of a former form nor a form whose search did not open', async () => {
    const service = TestBed.inject(TmcFlightService);
    await booking.book('flight', (await booking.load())[0]!);
    expect(service.getSearchFlightModel()).toMatchObject({ fromCity: places[0] });
    open.mockResolvedValue(false);
    await booking.book('flight', { ...form, Extensions: [] });
    expect(service.getSearchFlightModel().fromCity).toBeUndefined();
    expect(service.getBookInfos()).toEqual([]);
  });

  it('touches no booking without a form, nor one that the user has gone on to meanwhile', async () => {
    await booking.book('flight', { TravelFormId: '7' });
    expect(alert).toHaveBeenCalledExactlyOnceWith('请选择行程单');
    const service = TestBed.inject(TmcTrainService);
    const own = { id: '1', passenger: { Name: '李雨桐' }, credential: {} };
    service.setBookInfosSource([own]);
    const url = vi.spyOn(CoreHelper.Router, 'url', 'get').mockReturnValue('/home');
    const booked = booking.book('train', form);
    url.mockReturnValue('/tmc-train-search');
    await booked;
    expect(service.getBookInfos()).toEqual([own]);
    expect(open).not.toHaveBeenCalled();
  });
});
