import { add, Amount } from '~/core/helper/money';
import { discountText } from '~/flight/discount.pipe';
import { FlightFare, FlightFareType, FlightPolicy } from '~/flight/model/flight-records';
import { numberOf } from '~/flight/rules/flight-fares';
import { isJudged } from '~/flight/rules/flight-verdicts';

/**
 * The looks of a row: the default, the English and the skin's cabin screen, the cheaper fares, and the
 * two screens of individual users.
 */
export type CabinLook = 'default' | 'en' | 'qlv' | 'chooser' | 'person' | 'personQlv';

/** Looks in the product's own skin. */
const isSkin = (look: CabinLook): boolean => look === 'qlv' || look === 'personQlv';

/** What individual users read of a fare that was agreed on. */
const agreements: Partial<Record<CabinLook, string>> = {
  person: 'Sorenta专享',
  personQlv: '集团协议',
};

/** What a row depends on beside its fare. */
export interface CabinContext {
  look: CabinLook;
  /** A ticket is being changed: the price is the fee for it. */
  isExchange: boolean;
  isAgent: boolean;
  /** What the traveller's policy adds to its verdicts. */
  illegalTip: string;
  legalTip: string;
}

/** A cabin row as shown. */
export interface CabinView {
  /** Stands before the price. */
  label: string;
  price?: Amount;
  taxes: { name: string; amount: Amount }[];
  marks: string;
  isIllegal: boolean;
  /** Beside the price. */
  cabin: string;
  /** Lines above the link to the rules. */
  details: string[];
  link: string;
  seats: string;
  verdict: string;
  color: FlightPolicy['color'];
  action: string;
  /** The button cannot be tapped; a dimmed one only looks like it. */
  isDisabled: boolean;
  isDimmed: boolean;
  remarks: string[];
  remarkColor: 'danger' | 'success';
}

export function cabinView(row: FlightPolicy, fare: FlightFare, context: CabinContext): CabinView {
  const { look, isExchange } = context;
  const { Rules = [], Descriptions = [], IsAllowBook, color = 'secondary' } = row;
  const isPlain = look === 'default';
  const isFee = isExchange && (isPlain || isSkin(look));
  const isForbidden = !IsAllowBook;
  const isTappable = look === 'qlv' || look === 'chooser';
  return {
    label: isFee ? '改签费' : '',
    price: isFee ? changeFee(fare, look) : fare.SalesPrice,
    taxes: isFee ? taxLines(fare) : [],
    marks: marksOf(fare, context),
    isIllegal: isPlain && Rules.length > 0,
    cabin: cabinText(fare, look),
    details: isPlain || look === 'chooser' ? [] : detailsOf(fare, look),
    link: isPlain ? '行李及退改签详情' : '退改签政策详情',
    seats: seatsOf(fare, look),
    verdict: Descriptions.join(),
    color: look === 'chooser' ? bookColor(row) : color,
    action: isPlain ? `${prefixes[color] ?? ''}预订` : '预订',
    isDisabled: isForbidden && !isTappable,
    isDimmed: isForbidden && isTappable,
    remarks: isPlain ? [] : remarksOf(row, context),
    remarkColor: row.Rules?.length ? 'danger' : 'success',
  };
}

const prefixes: Partial<Record<string, string>> = { warning: '违规', danger: '不可' };

/** The colour of a fare that came without one. */
export function bookColor({ Rules, IsAllowBook }: FlightPolicy): FlightPolicy['color'] {
  if (!Rules?.length) return 'success';
  return IsAllowBook ? 'warning' : 'danger';
}

/** The skin shows the fee with its taxes, and none when there is nothing to pay. */
function changeFee({ SalesPrice, Tax }: FlightFare, look: CabinLook): Amount {
  if (look === 'default') return numberOf(SalesPrice) >= 0 ? SalesPrice : undefined;
  return numberOf(SalesPrice) > 0 || numberOf(Tax) > 0 ? add(SalesPrice, Tax) : undefined;
}

/** Taxes of nothing go unnamed; the fee for the change keeps its name, also when there is none to pay. */
const taxLines = ({ FlightFareBasics = [] }: FlightFare): CabinView['taxes'] =>
  FlightFareBasics.flatMap(({ FlightTaxs = [] }) => FlightTaxs).map(({ Name = '', Tag, Tax }) => ({
    name: numberOf(Tax) || Tag === 'exchangeFee' ? Name : '',
    amount: Tax,
  }));

function marksOf(fare: FlightFare, { look, isAgent }: CabinContext): string {
  const isAgreed =
    look === 'chooser' ? fare.FareType === FlightFareType.Agreement : fare.IsAgreement;
  if (agreements[look]) return isAgreed ? agreements[look] : '';
  return (isAgreed ? '协' : '') + (fare.FlightPolicy && isAgent ? '政' : '');
}

function cabinText(fare: FlightFare, look: CabinLook): string {
  if (look === 'chooser') return `${fare.TypeName ?? ''} ${discountText(fare.Discount)}`;
  return look === 'default' ? basisText(fare) : '';
}

/** The cabins of the fare, one for each part of the journey that has a fare of its own. */
const basisText = ({ FlightFareBasics = [] }: FlightFare, isAttached = false): string =>
  FlightFareBasics.map(
    ({ CabinTypeName = '', CabinTypeAttach, Discount }) =>
      ((isAttached && CabinTypeAttach) || CabinTypeName) + discountText(Discount),
  ).join('+');

function detailsOf(fare: FlightFare, look: CabinLook): string[] {
  const { FlightFareBasics = [], VariablesObj } = fare;
  const codes = FlightFareBasics.map(({ CabinCode }) => CabinCode).join('+');
  const cabins = FlightFareBasics.length && `${codes}/${basisText(fare, isSkin(look))}`;
  return [cabins, VariablesObj?.Baggage].filter((text) => !!text) as string[];
}

function seatsOf({ Count }: FlightFare, look: CabinLook): string {
  if (look === 'chooser') return `余票：${Count ?? ''}\u00a0张`;
  const seats = Number(Count);
  return seats > 0 && seats < 10 ? `余票${Count}张` : '';
}

/** The broken rules, then what the traveller's policy has to say to that. */
function remarksOf(row: FlightPolicy, { look, illegalTip, legalTip }: CabinContext) {
  const { Rules } = row;
  if (!Rules) return [];
  const hasTip = look !== 'chooser' && isJudged(row);
  const tip = hasTip && (Rules.length ? illegalTip : legalTip);
  return tip ? [...Rules, `提示：(${tip})`] : Rules;
}
