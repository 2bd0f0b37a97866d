import { chosenInsurance, type InsuranceChoice } from '~/booking/form/rules/chosen-items';
import { add, amountText, isAmount, multiply } from '~/core/helper/money';
import type { CredentialsEntity } from '~/core/records/people';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { PriceInfo } from '~/flight-book/price-detail/price-detail.component';
import type { PriceLine } from '~/widgets/booking/price-sheet.component';
import { fareOf, legsOf } from './chosen-flight';

/** What the price of a traveller's flight depends on. */
export interface PricedRow extends InsuranceChoice {
  modal: PassengerBookInfo;
  vmCredential?: CredentialsEntity;
}

/** An insurance covers one flight: a connecting flight takes one for each leg. */
const insurancePrice = (row: PricedRow): number =>
  multiply(chosenInsurance(row)?.Price, legsOf(row.modal).length);

/** What a traveller's flight costs, line by line. */
export function priceLines(row: PricedRow): PriceLine[] {
  const insurance = chosenInsurance(row);
  return [
    routeLine(row.modal),
    ...fareLines(row.modal),
    ...(insurance ? [{ text: insurance.Name, amount: insurancePrice(row) }] : []),
  ];
}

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

/** Between which cities a journey leads. */
export function routeLine(traveller: PassengerBookInfo): PriceLine {
  const legs = legsOf(traveller);
  return { text: `${legs[0]?.FromCityName ?? ''} - ${legs.at(-1)?.ToCityName ?? ''}` };
}

/** The taxes of each part of a fare, once, below the flights that it covers. */
const taxLines = (traveller: PassengerBookInfo): PriceLine[] =>
  (fareOf(traveller)?.FlightFareBasics ?? []).flatMap(
    ({ FlightTaxs = [], FlightSegmentIds = [] }) => [
      ...legsOf(traveller)
        .filter(({ Id }) => Id && FlightSegmentIds.includes(Id))
        .map((leg): PriceLine => ({
          text: `${leg.Number} ${leg.FromCityName}--${leg.ToCityName}`,
        })),
      ...FlightTaxs.map((tax): PriceLine => ({ text: tax.Name ?? '税费', amount: tax.Tax ?? 0 })),
    ],
  );

/** What a fare costs: its taxes one by one where they make up the sum charged, else they would only confuse. */
export function fareLines(traveller: PassengerBookInfo): PriceLine[] {
  const { SalesPrice, Tax } = fareOf(traveller) ?? {};
  const taxes = taxLines(traveller);
  const listed = add(...taxes.map(({ amount }) => amount));
  const isWhole = !isAmount(Tax) || amountText(listed) === amountText(Tax);
  return [
    ...(SalesPrice ? [{ text: '机票票价', amount: SalesPrice }] : []),
    ...(isWhole && listed ? taxes : [{ text: '税费', amount: Tax ?? 0 }]),
  ];
}
