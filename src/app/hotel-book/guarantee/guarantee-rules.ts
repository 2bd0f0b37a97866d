import type { HotelExtras } from '~/booking/form/card-guarantee';
import { getDate } from '~/core/helper/dates';
import { typedName, typedNumber } from '~/core/member/typed-document';
import type { FieldMarker } from '~/widgets/booking/point-to-field';

/** The cards that hotels take, by their codes. */
export const cardNames: Readonly<Record<string, string>> = {
  VI: 'VISA',
  AX: '美国运通卡',
  CA: '万事达卡',
  JC: 'JCB',
  DC: '大来卡',
};

/** The months in which a card may end. */
export const monthsOf = (year: string, now = new Date()): string[] =>
  Array.from({ length: 12 }, (_, i) => String(i + 1)).filter(
    (month) => year !== String(now.getFullYear()) || Number(month) > now.getMonth(),
  );

/** An arrival between these times has to be guaranteed with a card. */
export interface GuaranteeWindow {
  readonly GuaranteeStartTime?: string;
  readonly GuaranteeEndTime?: string;
}

export function isGuaranteeDue(arrival: string | undefined, window?: GuaranteeWindow): boolean {
  const { GuaranteeStartTime: start, GuaranteeEndTime: end } = window ?? {};
  if (!arrival || !start || !end) return false;
  const time = getDate(arrival);
  return getDate(start) <= time && time <= getDate(end);
}

/** What a product asks of a card beside its type, number and code. */
export interface CardNeeds {
  readonly mobile?: boolean;
  readonly expiry?: boolean;
  readonly holderName?: boolean;
}

export interface CardFault {
  readonly text: string;
  readonly marker: FieldMarker;
}

/** The first thing missing of a card; `id` names the guest whose block shows it. */
export function cardFault(
  { creditCardInfo: card, creditCardPersionInfo: holder }: HotelExtras,
  id: string,
  needs: CardNeeds,
): CardFault | undefined {
  const checks: [isMissing: boolean, text: string, attribute: string][] = [
    [!card.creditCardType, '请选择信用卡类型', 'creditCardInfocreditCardType'],
    [!card.creditCardNumber, '请输入信用卡号', 'creditCardInfocreditCardNumber'],
    [
      !!needs.mobile && !card.cardCredentialsMobile,
      '请输入信用卡预留手机号',
      'creditCardInfocreditCardMobile',
    ],
    [!card.creditCardCvv, '请输入信用卡CVV', 'creditCardInfocreditCardCvv'],
    [
      !!needs.expiry && !(card.expirationYear && card.expirationMonth),
      '请选择信用卡有效期',
      'creditCardInfoexpirationYear',
    ],
    [!holder.credentialType, '请选择持卡人证件类型', 'creditCardPersionInfocredentialType'],
    [!!needs.holderName && !holder.name, '请输入持卡人姓名', 'creditCardPersionInfoname'],
    [!holder.credentialNumber, '请输入持卡人证件号码', 'creditCardPersionInfocredentialNumber'],
  ];
  const found = checks.find(([isMissing]) => isMissing);
  return found && { text: found[1], marker: { attribute: found[2], id } };
}

/** The card as an order carries it. `mobileKey`: how the product calls the card's mobile. */
export function orderCardOf(
  { creditCardInfo: card, creditCardPersionInfo: holder }: HotelExtras,
  mobileKey: 'CredentialsMobile' | 'CardCredentialsMobile',
): object {
  const variables = {
    CredentialsName: typedName(holder.name ?? ''),
    CredentialsNumber: typedNumber(holder.credentialNumber ?? ''),
    CredentialsType: holder.credentialType,
    Year: card.expirationYear,
    Month: Number(card.expirationMonth),
    Cvv: card.creditCardCvv,
    VendorCode: card.creditCardType,
    [mobileKey]: card.cardCredentialsMobile,
  };
  const filled = Object.entries(variables).map(([key, value]) => [key, value || '']);
  return {
    Number: typedNumber(card.creditCardNumber ?? ''),
    Description: '',
    Variables: JSON.stringify(Object.fromEntries(filled)),
  };
}
