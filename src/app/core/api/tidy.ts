import { chinaOffset } from '~/core/time/today';

/** A policy names its traveller by `PassengerKey`. */
const isId = (name: string) => /(Id|PassengerKey)$/.test(name);
const isFlag = (name: string) => /^is[A-Z]|(^|[a-z])(Is|Has|Can|Allow|Mandatory)[A-Z]/.test(name);

const flags = new Map([
  ['true', true],
  ['True', true],
  ['false', false],
  ['False', false],
]);

/** What the code compares with numbers or counts with. All other digits are text: codes, mobiles … */
const numbers = new Set([
  'BookType',
  'CabinType',
  'Count',
  'CredentialsType',
  'DestinationAreaType',
  'FareType',
  'LowestCabinFareType',
  'PaymentType',
  'SearchType',
  'SeatType',
  'Status',
  'TicketType',
  'TravelPayType',
  'TravelType',
  'Type',
  ...['Flight', 'Train', 'Hotel', 'InternationalHotel'].flatMap((product) => [
    `${product}ApprovalType`,
    `${product}PayType`,
  ]),
]);

const zoned = /^(\d{4}-\d\d-\d\dT\d\d:\d\d(?::\d\d)?)(\.\d+)?(Z|[+-]\d\d:\d\d)$/;

/** A time with a zone as China's, which all others are: read as it stands, it may lie on another day. */
function chinaTime(text: string): string {
  const [, time, fraction = '', zone] = zoned.exec(text) ?? [];
  const moment = Date.parse(`${time}${zone}`);
  if (isNaN(moment)) return text;
  return new Date(moment + chinaOffset).toISOString().slice(0, 19) + fraction;
}

const isNoTime = (name: string, text: string) =>
  text.startsWith('0001-01-01') && /(Time|Date)$/.test(name);

function tidyText(name: string, text: string): unknown {
  if (text.length < 7) {
    if (numbers.has(name)) return /^(0|[1-9]\d*)$/.test(text) ? Number(text) : text;
    return flags.has(text) && isFlag(name) ? flags.get(text) : text;
  }
  if (text[4] !== '-' || text[7] !== '-') return text;
  if (isNoTime(name, text)) return undefined;
  return text.length > 16 ? chinaTime(text) : text;
}

/**
 * One form for what a server sends in several; changes the record. Null counts as missing, so that
 * defaults hold, and so does the date that stands for none; flags sent as text are flags, or "false"
 * would hold; kinds are numbers; ids are text, as others name them by text.
 */
export function tidy<T>(value: T, areIds = false): T {
  if (!value || typeof value !== 'object') return value;
  const isList = Array.isArray(value);
  const record = value as Record<string, unknown>;
  for (const [name, field] of Object.entries(record)) {
    if (field === null) {
      if (!isList) delete record[name];
    } else if (typeof field === 'object') tidy(field, name.endsWith('Ids'));
    else if (typeof field === 'number') {
      if (field && (areIds || isId(name))) record[name] = `${field}`;
    } else if (typeof field === 'string' && field) {
      const tidied = tidyText(name, field);
      if (tidied === undefined) delete record[name];
      else if (tidied !== field) record[name] = tidied;
    }
  }
  return value;
}
