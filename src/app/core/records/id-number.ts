import type { CredentialsEntity } from './people';

/** What a resident identity number tells, and how it is shown. */
export const IdNumberHelper = {
  /** YYYY-MM-DD, or nothing when the number is shorter than 18 characters. */
  getBirthdayFromIdNumber(number?: string): string {
    if (!number || number.length < 18) return '';
    return `${number.slice(6, 10)}-${number.slice(10, 12)}-${number.slice(12, 14)}`;
  },

  /** The last digit tells; in numbers of 18 characters a check digit follows it. */
  getGenderFromIdNumber(number = ''): 'M' | 'F' {
    const digit = number.length >= 18 ? number[16] : number.length === 15 ? number[14] : undefined;
    return digit && Number(digit) % 2 === 0 ? 'F' : 'M';
  },

  /** A document's number as others may see it. */
  hiddenNumberOf({ HideNumber, HideCredentialsNumber, Number }: CredentialsEntity): string {
    return HideNumber || HideCredentialsNumber || IdNumberHelper.getHideNumber(Number);
  },

  /** The number with its middle hidden; 8 to 17 characters are shown as they are. */
  getHideNumber(number?: string): string {
    if (!number) return '';
    if (number.length < 8) return `${number.slice(0, 3)}****${number.slice(7)}`;
    return number.length < 18 ? number : `${number.slice(0, 6)}********${number.slice(14)}`;
  },
};
