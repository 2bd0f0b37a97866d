/** The literal text of a value: JSON with plain names, and with dates as `new Date(…)`. */
export function serialize(value: unknown): string {
  // Lists, dates and patterns are objects too, so they have to be handled before the general case
  // at the end.
  if (Array.isArray(value)) return `[${value.map(serialize).join(',')}]`;
  // An invalid date gives `new Date(NaN)`, which the reader accepts.
  if (value instanceof Date) return `new Date(${value.getTime()})`;
  // Written as source text, which the reader does not take: one function inside a record makes the
  // whole text read as an empty list.
  if (value instanceof RegExp || typeof value === 'function') return String(value);
  if (typeof value === 'string') return JSON.stringify(value);
  // Undefined is written as null, so it comes back as null.
  if (typeof value !== 'object' || value === null) return String(value ?? null);
  const fields: string[] = [];
  for (const name in value) {
    const text = serialize((value as Record<string, unknown>)[name]);
    fields.push(`${/^[\w$]+$/.test(name) ? name : JSON.stringify(name)}:${text}`);
  }
  return `{${fields.join(',')}}`;
}

/** Reads what `serialize` wrote; an empty list when it cannot. Nothing in the text is ever run. */
export function deserialize(text: string): unknown {
  const reader = new LiteralReader(text);
  try {
    return reader.readAll();
  } catch {
    return [];
  }
}

/**
 * The sticky flag lets a token match only at the reader's position. Each skips blanks before it
 * and captures its text as the first group.
 */
const tokens = {
  mark: /\s*([[\]{},:])/y,
  text: /\s*("(?:[^"\\]|\\[^])*")/y,
  date: /\s*new Date\((-?\d+|NaN)\)/y,
  number: /\s*(-?(?:\d+(?:\.\d+)?(?:e[+-]?\d+)?|Infinity)|NaN)(?![\w$])/y,
  name: /\s*([\w$]+)/y,
  end: /\s*($)/y,
};

/**
 * A map, so that names such as "constructor" are not found by inheritance. A missing name looks up
 * undefined and fails as well.
 */
const words = new Map<string | undefined, unknown>([
  ['true', true],
  ['false', false],
  ['null', null],
]);

class LiteralReader {
  private at = 0;

  constructor(private readonly source: string) {}

  readAll(): unknown {
    const value = this.value();
    // Anything after the first value, as in "[1] 2", makes the text invalid.
    this.need(this.take('end'));
    return value;
  }

  /**
   * The order matters: "name" would also match digits, `NaN` and the `new` of a date, so it is
   * tried last.
   */
  private value(): unknown {
    if (this.mark('[')) return this.list(']', () => this.value());
    if (this.mark('{')) return Object.fromEntries(this.list('}', () => this.field()));
    const text = this.take('text');
    if (text !== undefined) return unquote(text);
    const date = this.take('date');
    if (date !== undefined) return new Date(Number(date));
    const number = this.take('number');
    if (number !== undefined) return Number(number);
    const word = this.take('name');
    this.need(words.has(word));
    return words.get(word);
  }

  private field(): [string, unknown] {
    const text = this.take('text');
    const name = text === undefined ? this.take('name') : unquote(text);
    this.need(name !== undefined && this.mark(':'));
    return [name!, this.value()];
  }

  private list<T>(end: string, item: () => T): T[] {
    const items: T[] = [];
    if (this.mark(end)) return items;
    // An item has to follow each comma, so "[1,]" fails.
    do items.push(item());
    while (this.mark(','));
    this.need(this.mark(end));
    return items;
  }

  private mark(sign: string): boolean {
    const start = this.at;
    if (this.take('mark') === sign) return true;
    // Another sign may stand here; stepping back lets the caller try something else.
    this.at = start;
    return false;
  }

  private take(kind: keyof typeof tokens): string | undefined {
    const token = tokens[kind];
    // The patterns are shared by all readers, so the position is set before each use.
    token.lastIndex = this.at;
    const match = token.exec(this.source);
    if (match) this.at = token.lastIndex;
    return match?.[1];
  }

  private need(condition: boolean | string | undefined): void {
    // An empty text passes, since that is what the "end" token captures.
    if (condition === false || condition === undefined) throw new SyntaxError(`at ${this.at}`);
  }
}

/** Texts of older pages hold line breaks and the like as they are. */
const unquote = (text: string): string =>
  JSON.parse(text.replace(/[\0-\x1f]/g, (sign) => JSON.stringify(sign).slice(1, -1))) as string;
