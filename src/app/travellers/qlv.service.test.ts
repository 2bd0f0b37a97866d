import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { SecureStore } from '~/core/helper/secure-store';
import { IdentityService } from '~/core/identity/identity.service';
import { FlightHotelTrainType } from '~/core/records/enums';
import { QlvService, TravelCodePassenger } from './qlv.service';

const { Flight, Hotel, Train } = FlightHotelTrainType;

describe('QlvService', () => {
  const api = new FakeApi({});
  let service: QlvService;

  beforeEach(() => {
    api.stored.clear();
    TestBed.configureTestingModule({ providers: api.providers });
    service = TestBed.inject(QlvService);
  });
  afterEach(() => vi.restoreAllMocks());

  it('knows the travellers of a form by their travel codes', () => {
    const code = (Number: string, Content: string) => ({ Tag: 'TravelCode', Number, Content });
    const form = {
      TravelFormId: '1',
      TravelNumber: 'CC1',
      Passengers: [
        { Number: 'a', Surname: 'LI', Givenname: 'TONG' },
        { Number: 'b' },
        { Name: '周小北' },
        { Name: '沈嘉欣' },
      ],
      Extensions: [
        code('a', 'AB12c'),
        code('a', 'AB12c'),
        code('b', 'F'),
        code('b', 'XXXXq'),
        code('x', 'A'),
        { Tag: 'TravelCode', Content: 'no document' },
        { Tag: 'StartDate', Content: '2030-06-11' },
        { Tag: 'Address', Content: '上海' },
        { Tag: 'Address', Content: '北京' },
        { Tag: 'Address', Content: '上海' },
      ],
      Trips: [],
    };
    service.initTrips([form]);
    service.initTrips([form, { TravelFormId: '2' }]);
    const codes = (type: FlightHotelTrainType) =>
      service.getTravelFormPassengers(1 as never, type).map(({ travelCode }) => travelCode);
    expect(codes(Flight)).toEqual(['A', 'F', 'X']);
    expect(service.getTravelFormPassengers('1', Flight)[0]!.Name).toBe('LI/TONG');
    expect(codes(Train)).toEqual(['12', '', 'XX']);
    expect(codes(Hotel)).toEqual(['1', 'F', 'XXXXq']);
    expect(service.getTravelFormPassengers('2', Flight)).toEqual([]);
    expect(form).toMatchObject({ StartDate: '2030-06-11', Trips: ['上海', '北京'] });

    TestBed.inject(IdentityService).setIdentity({ Id: '2', Ticket: 't', Numbers: {} });
    expect(codes(Flight)).toEqual([]); // nobody sees what another user was told
  });

  it('tells who may travel together', () => {
    const all: TravelCodePassenger[] = ['A', 'A', 'B', 'F'].map((travelCode) => ({ travelCode }));
    const tap = (place: number) => {
      service.onSelectCanSelectPassenger(all, all[place]);
      return all.map((one) => (one.isSelected ? '+' : one.disabled ? '-' : '.')).join('');
    };
    expect([tap(0), tap(3), tap(2), tap(2), tap(3)]).toEqual([
      '+.-.',
      '+..+',
      '--++',
      '--.+',
      '....',
    ]);
  });

  it('keeps the password in the protected store alone', async () => {
    const login = { name: 'li', password: 'secret', isRemember: true };
    const secrets = new Map<string, string>();
    vi.spyOn(SecureStore, 'get').mockImplementation(async (key) => secrets.get(key));
    vi.spyOn(SecureStore, 'set').mockImplementation(
      async (key, text) => void secrets.set(key, text),
    );
    const isPhone = vi.spyOn(SecureStore, 'available').mockReturnValue(false);

    expect(await service.getLatestLoginUsers()).toEqual({
      name: '',
      password: '',
      isRememberPassword: false,
    });
    await service.cacheLatestLoginUser('li');
    await service.onRememberPassword(login);
    expect(await service.getLatestLoginUsers()).toMatchObject({ name: 'li', password: '' });

    isPhone.mockReturnValue(true);
    api.stored.set('key_for_qlv_cacheli', 'old'); // as older versions kept it
    expect(await service.getLatestLoginUsers()).toMatchObject({ password: 'old' });
    await service.onRememberPassword(login);
    expect(await service.getLatestLoginUsers()).toEqual({
      name: 'li',
      password: 'secret',
      isRememberPassword: true,
    });
    expect(JSON.stringify([...api.stored])).not.toMatch(/secret|old/);
  });
});
