import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { AmapService } from '~/platform/map/amap.service';
import { withAddress } from './rental-position';
import { RentalCarService } from './rental-car.service';
import type { RentalPosition } from './rental-car.records';

const hotel = { name: '酒店', location: { lng: 1, lat: 2 } };
const pickedUp = { PickupLng: 1, PickupLat: 2, PickupAddress: '酒店' };
const returned = { ReturnLng: 1, ReturnLat: 2, ReturnAddress: '酒店' };
const held: RentalPosition = {
  ...{ PickupLng: 3, PickupLat: 4, PickupAddress: '机场' },
  ...{ ReturnLng: 5, ReturnLat: 6, ReturnAddress: '车站' },
};

describe('withAddress', () => {
  it.each([
    ['the return follows the pick-up', true, false, held, { ...pickedUp, ...returned }],
    ['the return stays elsewhere', true, true, held, { ...held, ...pickedUp }],
    ['the pick-up stays', false, true, held, { ...held, ...returned }],
    [
      'the return elsewhere is still to be chosen',
      ...([true, true, undefined] as const),
      { ...pickedUp, ReturnLng: '', ReturnLat: '', ReturnAddress: '' },
    ],
  ])('%s', (_, isPickUp, isReturnedElsewhere, before, after) => {
    expect(withAddress(before, hotel, { isPickUp, isReturnedElsewhere })).toEqual(after);
  });
});

describe('RentalCarService', () => {
  const stores = 'TmcApiRentalCarUrl-Home-PickupStore';
  const autoInput = vi.fn();
  let api: FakeApi;
  let service: RentalCarService;

  beforeEach(() => {
    api = new FakeApi({ [stores]: [] });
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: AmapService, useValue: { autoInput } }],
    });
    service = TestBed.inject(RentalCarService);
  });

  it('takes the codes of its cities from their own kind', () => {
    const city = { Name: '上海', Code: 'SHA', AirportCityCode: 'SHA', Tag: 'AirportCity' };
    service.onCitySelected({ ...city, Code: 'PVG', Tag: 'Airport' }, true);
    expect(service.getSearchRentalCarModel()).toMatchObject({ FromCode: 'PVG' });
    service.onCitySelected({ ...city, Code: '2', AirportCityCode: 'BJS' }, false);
    service.onCitySelected({ ...city, Code: '1' }, true);
    expect(service.getSearchRentalCarModel()).toMatchObject({ FromCode: 'SHA', ToCode: 'BJS' });
  });

  it('looks for stores where the car is picked up', async () => {
    const days = { pickUpCarDate: '2027-05-12', returnCarDate: '2027-05-14' };
    const times = { pickUpCarTime: '18:00', returnCarTime: '09:30' };
    await service.getPickupStore({ ...days, ...times, myPosition: held });
    expect(api.sent(stores)).toEqual([
      {
        ...{ Lng: 3, Lat: 4, VehicleId: '1' },
        ...{ PickupTime: '2027-05-12 18:00', ReturnTime: '2027-05-14 09:30' },
      },
    ]);
  });

  it('offers only addresses that have a place', async () => {
    autoInput.mockResolvedValueOnce({ tips: [{ name: '酒店', location: '' }, hotel] });
    expect(await service.searchRentalCarbyText('酒店')).toEqual([hotel]);
    autoInput.mockResolvedValueOnce(undefined);
    expect(await service.searchRentalCarbyText('')).toEqual([]);
  });
});
