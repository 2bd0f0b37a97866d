import { CredentialsType } from '~/core/records/enums';

/** The credit card that a hotel wants for a late arrival. */
export interface CreditCardInfo {
  /** The years that a card may end in. */
  readonly years: readonly string[];
  readonly expirationYear: string;
  readonly expirationMonth: string;
  /** "VI", "AX", "CA", "JC" or "DC" */
  readonly creditCardType: string;
  readonly creditCardNumber?: string;
  readonly creditCardCvv?: string;
  readonly cardCredentialsMobile?: string;
}

/** Whose card it is. */
export interface CreditCardPersionInfo {
  readonly name?: string;
  readonly credentialType?: string;
  readonly credentialNumber?: string;
}

/** What hotel forms know of a guest besides. */
export interface HotelExtras {
  readonly creditCardInfo: CreditCardInfo;
  readonly creditCardPersionInfo: CreditCardPersionInfo;
  readonly arrivalHotelTime?: string;
  readonly roommate?: string;
  /** Who stays in the room, once more than the traveller himself does. */
  readonly checkInPersonInfos?: readonly CheckInPersonInfo[];
}

/** The name of a guest, in Latin letters. */
export interface CheckInPersonInfo {
  /** The traveller whom the room is booked for. */
  readonly isMain?: boolean;
  readonly isChild?: boolean;
  /** Which of those he is whom the room was found for. */
  readonly place?: number;
  /** His row was taken away: he stays nobody until it is brought back. */
  readonly isAway?: boolean;
  readonly firstName?: string;
  readonly lastName?: string;
}

export function newGuarantee({ isAbroad = false } = {}): HotelExtras {
  const year = new Date().getFullYear();
  return {
    creditCardInfo: {
      years: Array.from({ length: 31 }, (_, i) => String(year + i)),
      expirationYear: '',
      expirationMonth: '',
      creditCardType: '',
    },
    creditCardPersionInfo: isAbroad ? {} : { credentialType: String(CredentialsType.IdCard) },
  };
}
