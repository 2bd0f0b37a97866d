// Rental cars, their stores and prices, and the addresses that they can be picked up at.
import { readFile } from 'node:fs/promises';
import { type Methods, type Pages, Refusal } from './methods.ts';

interface Times {
  PickupTime: string;
  ReturnTime: string;
}

/**
 * The coordinates may arrive as text, so stores converts them before it adds to them.
 */
interface StoreSearch extends Times {
  Lng: number | string;
  Lat: number | string;
}

interface Pricing extends Times {
  PickupStoreId: string;
  ReturnStoreId: string;
  VehicleId: string;
}

/**
 * DayPrice is charged for each begun day, as daysOf counts them.
 */
const vehicles = [
  { VehicleId: '1', Name: '大众朗逸', Group: '经济型', Seats: 5, Gear: '自动', DayPrice: 168 },
  { VehicleId: '2', Name: '别克GL8', Group: '商务型', Seats: 7, Gear: '自动', DayPrice: 428 },
  { VehicleId: '3', Name: '比亚迪汉', Group: '新能源', Seats: 5, Gear: '自动', DayPrice: 318 },
];

/** Begun days, at least one. */
function daysOf({ PickupTime, ReturnTime }: Times): number {
  // From 09:00 on the 1st to 10:00 on the 3rd is 49 hours, about 2.04 days, which rounds up to 3.
  const days = (Date.parse(ReturnTime) - Date.parse(PickupTime)) / 86_400_000;
  // Written as a negation so that NaN, the result of an unreadable time, is refused too; days <= 0
  // would let it through.
  if (!(days > 0)) throw new Refusal('还车时间需晚于取车时间');
  return Math.ceil(days);
}

const stores = (search: StoreSearch) => {
  // Called for its refusal alone: a search with impossible times should fail before stores are
  // offered.
  daysOf(search);
  // The first store stands at the searched point, and each further one lies 0.01 degrees on in
  // both directions. Ids run from 701 to 703.
  return ['人民广场店', '火车站店', '机场店'].map((Name, row) => ({
    Id: String(701 + row),
    Name,
    Lng: Number(search.Lng) + row / 100,
    Lat: Number(search.Lat) + row / 100,
    OpenTime: '08:00',
    CloseTime: '21:00',
  }));
};

/**
 * Pricing and booking share this, so both come to the same amount. Vehicle 3 for two days,
 * returned elsewhere, costs 318 * 2 + 100 = 736.
 */
const priceOf = (pricing: Pricing) => {
  const vehicle = vehicles.find(({ VehicleId }) => VehicleId === pricing.VehicleId);
  if (!vehicle) throw new Refusal('该车型已租完，请选择其他车型');
  const Days = daysOf(pricing);
  const OtherStoreFee = pricing.PickupStoreId === pricing.ReturnStoreId ? 0 : 100;
  return { Days, OtherStoreFee, TotalAmount: vehicle.DayPrice * Days + OtherStoreFee };
};

export const methods: Methods = {
  'TmcApiRentalCarUrl-Home-PickupStore': stores,
  'TmcApiRentalCarUrl-Home-ReturnStore': stores,
  'TmcApiRentalCarUrl-Home-Search': (search: Times) => {
    // No return store is known at this point, so these totals leave out the 100 that priceOf may
    // add.
    const Days = daysOf(search);
    return vehicles.map((vehicle) => ({ ...vehicle, TotalAmount: vehicle.DayPrice * Days }));
  },
  'TmcApiBookUrl-RentalCar-Pricing': priceOf,
  'TmcApiBookUrl-RentalCar-Booking': (booking: Pricing) => ({
    ...priceOf(booking),
    OrderId: String(Date.now()),
  }),
};

/**
 * The script is found relative to this module, not to the working directory, and is read again for
 * each request.
 */
export const pages: Pages = {
  '/pages/address-map/maps': async () =>
    new Response(await readFile(new URL('address-map.js', import.meta.url)), {
      headers: { 'content-type': 'text/javascript; charset=utf-8' },
    }),
};
