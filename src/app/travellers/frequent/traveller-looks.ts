import type { TravellerRules } from '~/core/member/traveller-rules';
import { CredentialsType } from '~/core/records/enums';

/** Where the forms of the products differ. */
export interface TravellerFormLook extends TravellerRules {
  /** The kinds of documents on offer. */
  readonly types: readonly CredentialsType[];
  /** Empty fields say what belongs there. */
  readonly hasHints?: boolean;
  /** The keyboard for the mobile. */
  readonly keyboard: 'tel' | 'text';
  /** The name is typed first. */
  readonly startsWithName?: boolean;
}

const {
  IdCard,
  Passport,
  TwPass,
  Taiwan,
  HvPass,
  Other,
  ResidencePermit,
  AlienPermanentResidenceIdCard,
} = CredentialsType;

const texts = {
  name: '联系人姓名不能为空',
  number: '请填写证件号',
  mobile: '请填写联系人手机号',
  birthday: '请输入出生日期',
};

const flight: TravellerFormLook = {
  texts,
  needsGivenname: true,
  checksPatterns: true,
  types: [IdCard, Passport, TwPass, Taiwan, Other, AlienPermanentResidenceIdCard],
  keyboard: 'tel',
};
const hotel: TravellerFormLook = {
  ...flight,
  needsGivenname: false,
  types: [IdCard, Passport, HvPass, Taiwan],
  keyboard: 'text',
  startsWithName: true,
};
const train: TravellerFormLook = {
  texts: {
    name: '姓名不能为空',
    number: '请填写证件号',
    mobile: '请填写联系号码',
    birthday: '请选择出生日期',
  },
  needsGivenname: true,
  checksPatterns: true,
  types: [IdCard],
  hasHints: true,
  keyboard: 'text',
};

export const travellerLooks = {
  flight,
  flightQlv: { ...flight, types: [IdCard] },
  flightUpdate: {
    ...flight,
    types: [IdCard, Passport, Taiwan, HvPass, Other, AlienPermanentResidenceIdCard],
    keyboard: 'text',
  },
  hotel,
  hotelQlv: { ...hotel, types: [IdCard] },
  train,
  trainUpdate: {
    ...train,
    texts: {
      name: '姓名不能为空！',
      number: '证件号码不能为空！',
      mobile: '联系号码不能为空！',
      birthday: '请选择出生日期',
    },
    checksPatterns: false,
    types: [
      IdCard,
      Passport,
      TwPass,
      Taiwan,
      ResidencePermit,
      Other,
      AlienPermanentResidenceIdCard,
    ],
  },
} as const satisfies Record<string, TravellerFormLook>;
