import { plainNumber } from '~/core/start/number-fields';
import type { FrequentPassengerEntity } from './member-records';

/** Phones put blanks around words, and between Chinese characters, too. */
export const typedName = (text: string): string =>
  /\p{Script=Han}/u.test(text) ? text.replace(/\s/g, '') : text.trim();

/** Tickets have the letters of a passport's name alone: "ANNE-MARIE" travels as "ANNEMARIE". */
export const lettersOf = (name: string): string => name.replace(/[\s'’-]/g, '');

/** Invisible characters come along when a number is pasted. */
const typedNumber = (text: string): string => text.replace(/[\s\p{Cf}]/gu, '').toUpperCase();

const ways = {
  Name: typedName,
  SurnameGivenname: typedName,
  Surname: lettersOf,
  Givenname: lettersOf,
  Number: typedNumber,
  Mobile: plainNumber,
} as const;

/** A document as it is meant, whatever keyboards added to its texts. */
export function asMeant<T extends FrequentPassengerEntity>(document: T): T {
  const texts = Object.entries(ways).flatMap(([field, way]) => {
    const text = document[field as keyof typeof ways];
    return text ? [[field, way(String(text))]] : [];
  });
  return { ...document, ...Object.fromEntries(texts) };
}
