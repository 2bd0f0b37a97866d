import { CredentialsType, PassengerType } from '~/core/records/enums';
import { IdNumberHelper } from '~/core/records/id-number';
import { today } from '~/core/time/today';
import type { CredentialsEntity } from '~/core/records/people';
import { birthdayOf, residentIdPattern, typeOf } from './credential-checks';
import { CredentialPipe } from './credential.pipe';
import type { CountryChoice, FrequentPassengerEntity } from './member-records';
import { asMeant, lettersOf, typedName } from './typed-document';

/** Where the forms of the products differ in what they ask of a traveller, and in which words. */
export interface TravellerRules {
  readonly texts: Readonly<Record<'name' | 'number' | 'mobile' | 'birthday', string>>;
  /** Tickets name both: a surname alone is no name. */
  readonly needsGivenname: boolean;
  /** Numbers must look like what they are. */
  readonly checksPatterns: boolean;
}

type FullName = Pick<FrequentPassengerEntity, 'Surname' | 'Givenname'>;

const isLatin = (name: string): boolean =>
  /\p{Script=Latin}/u.test(name) && !/\p{Script=Han}/u.test(name);

/** A Chinese name is split behind its first character, a Latin one at "/" or the first blank. */
export function splitName(name: string): Required<FullName> {
  const text = typedName(name);
  if (!isLatin(text)) {
    const [Surname = '', ...rest] = text; // a rare character counts as one
    return { Surname, Givenname: rest.join('') };
  }
  const end = text.search(text.includes('/') ? '/' : /\s|$/);
  return { Surname: text.slice(0, end).trim(), Givenname: text.slice(end + 1).trim() };
}

/** The name as tickets have it: "陈立群", "HAYES/DANIEL". */
export const fullName = ({ Surname = '', Givenname = '' }: FullName): string =>
  [Surname, Givenname].filter(Boolean).join(isLatin(Surname + Givenname) ? '/' : '');

/** Splits a name that came in one piece: 李|雨桐, LI|YUTONG. ID cards may still have the parts of a passport's. */
export function withNameParts<T extends CredentialsEntity>(document: T): T {
  const { Name = '' } = document;
  const isOther =
    !!Name && typeOf(document) === CredentialsType.IdCard && fullName(document) !== Name;
  if ((document.Surname || document.Givenname) && !isOther) return document;
  const { Surname, Givenname } = splitName(Name);
  return { ...document, Surname: lettersOf(Surname), Givenname: lettersOf(Givenname) };
}

/** Passports are kept with a name in two parts, all else with one in one piece: here each has both. */
export function named<T extends CredentialsEntity>(document: T): T {
  const parts = withNameParts(document);
  return { ...parts, Name: document.Name || fullName(parts) };
}

/** The same for documents by whose they are. */
export const namedLists = (
  lists: Readonly<Record<string, readonly CredentialsEntity[]>> | null,
): Record<string, CredentialsEntity[]> =>
  Object.fromEntries(Object.entries(lists ?? {}).map(([id, list]) => [id, list.map(named)]));

/** The number with its middle hidden, whatever its length. */
export const maskedNumber = (number = '', last = 2): string =>
  `${number.slice(0, 5)}********${number.slice(-last)}`;

/** A new traveller, as the form starts. */
export const newTraveller = (): FrequentPassengerEntity => ({
  ...withType(CredentialsType.IdCard),
  Number: '',
  Mobile: '',
  PassengerType: PassengerType.Adult,
  Birthday: '',
  ExpirationDate: '2100/01/01',
  Country: '中国',
  CountryCode: 'CN',
  IssueCountry: '中国',
  IssueCountryCode: 'CN',
});

/** Kept travellers have the type under both of its names. */
export const withType = (CredentialsType: CredentialsType): FrequentPassengerEntity => ({
  Type: CredentialsType,
  CredentialsType,
  CredentialsTypeName: String(new CredentialPipe().transform(CredentialsType)),
});

/** A kept traveller with the name that the form shows. */
export function withTypedName(traveller: FrequentPassengerEntity): FrequentPassengerEntity {
  const parts = withNameParts(traveller);
  return { ...parts, SurnameGivenname: traveller.SurnameGivenname || fullName(parts) };
}

/** An identity card's number tells gender and, in 18 characters, birthday, whatever else says. */
export function withNumberData<T extends CredentialsEntity>(document: T): T {
  const { Number = '' } = asMeant(document);
  const isIdCard = typeOf(document) === CredentialsType.IdCard;
  if (!isIdCard || !Number || !residentIdPattern.test(Number)) return document;
  const Birthday = birthdayOf(Number, document) || document.Birthday;
  return { ...document, Birthday, Gender: IdNumberHelper.getGenderFromIdNumber(Number) };
}

/** Nobody is born tomorrow, and the server's placeholders lie before 1850. */
export function isBirthday(text = ''): boolean {
  const day = text.slice(0, 10).replaceAll('/', '-');
  return day > '1850' && day <= today();
}

/** What the user is told of the first thing that is wrong; empty when nothing is. */
export function travellerFault(
  traveller: FrequentPassengerEntity,
  { texts, needsGivenname, checksPatterns }: TravellerRules,
): string {
  const { SurnameGivenname: name = '', Surname, Givenname, Number: number, Mobile } = traveller;
  if (!name.trim() || !Surname) return texts.name;
  if (isLatin(name) && !Givenname) return '英文姓名请用“/”或空格分隔姓和名';
  if (needsGivenname && !Givenname) return texts.name;
  if (!number) return texts.number;
  const isIdCard = Number(traveller.CredentialsType) === CredentialsType.IdCard;
  if (checksPatterns && isIdCard && !/^(\d{15}|\d{17}[\dX])$/.test(number)) return '身份证格式有误';
  if (!Mobile) return texts.mobile;
  if (checksPatterns && !/^1\d{10}$/.test(Mobile)) return '手机号格式不正确';
  if (!isBirthday(traveller.Birthday)) return texts.birthday;
  return traveller.Gender ? '' : '请选择性别';
}

/** A country goes out with its code: "中国-CN"; where one of them is not known, as the other. */
export const countryText = ({ Name, Code }: CountryChoice): string | undefined =>
  [Name, Code].filter(Boolean).join('-') || undefined;

/** What `countryText` made; the code stands there once more for each change that took it for the name. */
const countryParts = /^(.+?)(?:-([A-Z]+))+$/;

/** A country arrives as its code, as its name, or as both. */
export function readCountry(
  text: string | undefined,
  countries: readonly CountryChoice[],
): CountryChoice {
  const [, name, code] = countryParts.exec(text ?? '') ?? [];
  const known = countries.find(({ Code, Name }) => Code === (code ?? text) || Name === text);
  return { Code: known?.Code ?? code ?? text, Name: known?.Name ?? name };
}

function nameAndCode(text = '', code?: string): CountryChoice {
  const [, Name = text, Code] = countryParts.exec(text) ?? [];
  return { Name, Code: code || Code };
}

/** Servers keep a traveller's countries as they went out, or by their names. */
export function withCountryNames(traveller: FrequentPassengerEntity): FrequentPassengerEntity {
  const country = nameAndCode(traveller.Country, traveller.CountryCode);
  const issuing = nameAndCode(traveller.IssueCountry, traveller.IssueCountryCode);
  return {
    ...traveller,
    ...{ Country: country.Name, CountryCode: country.Code },
    ...{ IssueCountry: issuing.Name, IssueCountryCode: issuing.Code },
  };
}

/** The record as the server takes it. */
export const toSend = (traveller: FrequentPassengerEntity): FrequentPassengerEntity => ({
  ...traveller,
  Name: fullName(traveller),
  PassengerType: traveller.PassengerType ?? PassengerType.Adult,
  Country: countryText({ Name: traveller.Country, Code: traveller.CountryCode }),
  IssueCountry: countryText({ Name: traveller.IssueCountry, Code: traveller.IssueCountryCode }),
});
