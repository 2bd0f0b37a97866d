import { inject } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import type { SearchRentalCarModel } from './rental-car.records';

const details = { LoadingMsg: '正在获取详情' };

/** What the server knows of rental cars and their stores. Each call rejects with the text for the user. */
export abstract class RentalCarCalls {
  private readonly apiService = inject(ApiService);

  getPickupStore(model: SearchRentalCarModel): Promise<unknown> {
    const { PickupLng: Lng, PickupLat: Lat } = placesOf(model);
    return this.ask('TmcApiRentalCarUrl-Home-PickupStore', storeSearch(model, { Lng, Lat }));
  }

  getReturnStore(model: SearchRentalCarModel): Promise<unknown> {
    const { ReturnLng: Lng, ReturnLat: Lat } = placesOf(model);
    return this.ask('TmcApiRentalCarUrl-Home-ReturnStore', storeSearch(model, { Lng, Lat }));
  }

  /** The cars on offer. */
  getRentalCarModelDate(model: SearchRentalCarModel): Promise<unknown> {
    const data = { ...placesOf(model), ...timesOf(model) };
    return this.ask('TmcApiRentalCarUrl-Home-Search', data, details);
  }

  /** The price of the chosen car between its two stores. */
  getPricingDate(model: SearchRentalCarModel): Promise<unknown> {
    const { PickupStoreId, ReturnStoreId, VehicleId } = model.vehicleDetails ?? {};
    const data = { PickupStoreId, ReturnStoreId, VehicleId, ...timesOf(model) };
    return this.ask('TmcApiBookUrl-RentalCar-Pricing', data, details);
  }

  bookRentalCar(booking: object): Promise<unknown> {
    return this.ask('TmcApiBookUrl-RentalCar-Booking', booking, { ...details, Timeout: 60 });
  }

  private ask(method: string, data: object, options?: Partial<RequestEntity>): Promise<unknown> {
    const request = requestFor(method, data, { IsShowLoading: true, ...options });
    return this.apiService.getPromiseData(request);
  }
}

const timesOf = (model: SearchRentalCarModel) => ({
  PickupTime: `${model.pickUpCarDate} ${model.pickUpCarTime}`,
  ReturnTime: `${model.returnCarDate} ${model.returnCarTime}`,
});

const storeSearch = (model: SearchRentalCarModel, place: object) => ({
  ...place,
  ...timesOf(model),
  VehicleId: model.vehicleDetails?.VehicleId ?? '1',
});

/** The chosen places; the build's own for one that is not chosen. */
function placesOf({ myPosition }: SearchRentalCarModel) {
  const { lng, lat } = CoreHelper.CONFIG.rentalPosition;
  return {
    PickupLng: myPosition?.PickupLng || lng,
    PickupLat: myPosition?.PickupLat || lat,
    ReturnLng: myPosition?.ReturnLng || lng,
    ReturnLat: myPosition?.ReturnLat || lat,
  };
}
