import type { InitializeBookReply, InsuranceProduct } from '~/core/company/book-reply';
import { add, Amount, multiply } from '~/core/helper/money';
import { OrderTravelPayType } from '~/core/records/order-enums';
import type { CredentialsEntity } from '~/core/records/people';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { PriceInfo } from '~/travellers/booking-form/price-detail/price-detail.component';
import type { OfferedInsurance } from '~/widgets/booking/insurance-list.component';
import type { PriceEntry, PriceLine } from '~/widgets/booking/price-sheet.component';
import { fareOf, legsOf } from './chosen-flight';

/** What the price of a traveller's flight depends on. */
export interface PricedRow {
  modal: PassengerBookInfo;
  vmCredential?: CredentialsEntity;
  insuranceProducts?: readonly OfferedInsurance[];
  selectedInsuranceProductId?: string;
}

/** What decides whether the travel company's fee is charged to who books. */
export interface FeePayer {
  isAgent: boolean;
  payType?: OrderTravelPayType;
  reply?: InitializeBookReply;
}

/** The fees by book info; none when the company keeps them from its staff and pays them itself. */
export function shownFees({ isAgent, payType, reply }: FeePayer): Record<string, Amount> {
  const isOwnMoney = payType === OrderTravelPayType.Person || payType === OrderTravelPayType.Credit;
  return (isAgent || reply?.Tmc.IsShowServiceFee || isOwnMoney) && reply ? reply.ServiceFees : {};
}

export const chosenInsurance = (row: PricedRow): InsuranceProduct | undefined =>
  row.insuranceProducts?.find(
    ({ insuranceResult }) => insuranceResult.Id === row.selectedInsuranceProductId,
  )?.insuranceResult;

/** An insurance covers one flight: a connecting flight takes one for each leg. */
const insurancePrice = (row: PricedRow): number =>
  multiply(chosenInsurance(row)?.Price, legsOf(row.modal).length);

export const totalPrice = (rows: readonly PricedRow[], fees: Record<string, Amount>): number =>
  add(
    ...rows.flatMap((row) => {
      const { SalesPrice, Tax } = fareOf(row.modal) ?? {};
      return [SalesPrice, Tax, insurancePrice(row)];
    }),
    ...Object.values(fees),
  );

/** The same price line by line. */
export const priceEntries = (
  rows: readonly PricedRow[],
  fees: Record<string, Amount>,
): PriceEntry[] =>
  rows.map((row) => {
    const { Name = '', HideNumber = '' } = row.vmCredential ?? {};
    const legs = legsOf(row.modal);
    const fee = fees[row.modal.id];
    const insurance = chosenInsurance(row);
    return {
      title: `${Name}(${HideNumber})`,
      lines: [
        { text: `${legs[0]?.FromCityName ?? ''} - ${legs.at(-1)?.ToCityName ?? ''}` },
        ...fareLines(row.modal),
        ...(insurance ? [{ text: insurance.Name, amount: insurancePrice(row) }] : []),
        ...(Number(fee) ? [{ text: '服务费', amount: fee }] : []),
      ],
    };
  });

/** The price by traveller, as the price detail of booking forms lays it out. */
export const priceInfos = (rows: readonly PricedRow[]): PriceInfo[] =>
  rows.flatMap((row) => {
    const legs = legsOf(row.modal);
    const from = legs[0]?.FromCityName;
    if (!from) return [];
    const insurance = chosenInsurance(row);
    return {
      id: row.modal.id,
      passengerCredential: row.modal.credential,
      from,
      to: legs.at(-1)!.ToCityName,
      price: fareOf(row.modal)?.SalesPrice,
      tax: legs[0]!.Tax,
      insurances: insurance ? [{ name: insurance.Name, price: insurance.Price }] : [],
    };
  });

function fareLines(traveller: PassengerBookInfo): PriceLine[] {
  const { SalesPrice, Tax, FlightFareBasics = [] } = fareOf(traveller) ?? {};
  const taxes = FlightFareBasics.flatMap(({ FlightTaxs = [], FlightSegmentIds = [] }) => [
    ...legsOf(traveller)
      .filter(({ Id }) => Id && FlightSegmentIds.includes(Id))
      .map((leg): PriceLine => ({ text: `${leg.Number} ${leg.FromCityName}--${leg.ToCityName}` })),
    ...FlightTaxs.map((tax): PriceLine => ({ text: tax.Name ?? '税费', amount: tax.Tax ?? 0 })),
  ]);
  // Taxes that do not make up the sum charged would only confuse.
  const isWhole = add(...taxes.map(({ amount }) => amount)) === add(Tax);
  return [
    ...(SalesPrice ? [{ text: '机票票价', amount: SalesPrice }] : []),
    ...(isWhole ? taxes : [{ text: '税费', amount: Tax ?? 0 }]),
  ];
}
