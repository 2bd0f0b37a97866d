import { plainNumber, plainText } from '~/core/start/number-fields';

/**
 * Phones put blanks around words, and between Chinese characters, too. "WANG, XIUYING", as passports print it,
 * is surname and given name.
 */
export function typedName(text: string): string {
  const name = plainText(text);
  return /\p{Script=Han}/u.test(name)
    ? name.replace(/\s/g, '')
    : name.trim().replace(/\s*,\s*/, '/');
}

/** Tickets have the letters of a passport's name alone: "ANNE-MARIE" travels as "ANNEMARIE". */
export const lettersOf = (name: string): string => plainText(name).replace(/[\s,'’-]/g, '');

export const typedNumber = (text: string): string =>
  plainText(text).replace(/\s/g, '').toUpperCase();

const ways = {
  Name: typedName,
  SurnameGivenname: typedName,
  Recipient: typedName,
  Surname: lettersOf,
  Givenname: lettersOf,
  Number: typedNumber,
  Mobile: plainNumber,
} as const;

/** A document or address as it is meant, whatever keyboards added to its texts. */
export function asMeant<T extends object>(record: T): T {
  const given: Partial<Record<keyof typeof ways, unknown>> = record;
  const texts = Object.entries(ways).flatMap(([field, way]) => {
    const text = given[field as keyof typeof ways];
    return text ? [[field, way(String(text))]] : [];
  });
  return { ...record, ...Object.fromEntries(texts) };
}
