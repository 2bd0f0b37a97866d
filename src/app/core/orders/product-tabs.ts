import { ProductItemType } from '~/core/records/enums';

/** One product of the order lists. */
export interface ProductTab {
  readonly label: string;
  readonly labelEn: string;
  readonly value: ProductItemType;
}

/** The products of company users. */
export const OrderProductTabs: readonly ProductTab[] = [
  { label: '机票', labelEn: 'Flight', value: ProductItemType.plane },
  { label: '酒店', labelEn: 'Hotel', value: ProductItemType.hotel },
  { label: '火车票', labelEn: 'Train', value: ProductItemType.train },
  { label: '用车', labelEn: 'Car', value: ProductItemType.car },
  { label: '租车', labelEn: 'RentalCar', value: ProductItemType.rentalCar },
  { label: '其他服务', labelEn: 'Feature', value: ProductItemType.feature },
];

/** The products of individual users. */
export const PublicProductTabs: readonly ProductTab[] = [
  { label: '机票', labelEn: 'Flight', value: ProductItemType.plane },
  { label: '酒店', labelEn: 'Hotel', value: ProductItemType.hotel },
  { label: '火车票', labelEn: 'Train', value: ProductItemType.train },
  { label: '用车', labelEn: 'Car', value: ProductItemType.car },
];

/** The products of which there are orders. */
export type OrderProduct = 'Flight' | 'Train' | 'Hotel' | 'Car' | 'RentalCar' | 'Feature';

const orderKinds: Partial<Record<ProductItemType, OrderProduct>> = {
  [ProductItemType.plane]: 'Flight',
  [ProductItemType.hotel]: 'Hotel',
  [ProductItemType.train]: 'Train',
  [ProductItemType.car]: 'Car',
  [ProductItemType.rentalCar]: 'RentalCar',
};

export const orderKindOf = ({ value }: ProductTab): OrderProduct => orderKinds[value] ?? 'Feature';

/** The server knows coming trips by flight, by train and of hotels. */
export const tripKindOf = (tab: ProductTab): OrderProduct => {
  const kind = orderKindOf(tab);
  return kind === 'Flight' || kind === 'Hotel' ? kind : 'Train';
};
