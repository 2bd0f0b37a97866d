import { globSync } from 'node:fs';
import { type Area, type Methods, type Pages, Refusal, type Visit } from './methods.ts';

interface Method {
  name: string;
  signed: boolean;
  answer: (data: never, visit: Visit) => unknown;
}

// Names are found whatever their letter case: callers write both /Home/ and /home/.
const methods = new Map<string, Method>();
const pages: Pages = {};

export const methodOf = (name: string): Method | undefined => methods.get(name.toLowerCase());

export const pageOf = (path: string): Pages[string] | undefined =>
  pages[path.toLowerCase()] ?? pages[`/${path.split('/')[1]}/`.toLowerCase()];

/** The API groups that have a method, such as "ApiHomeUrl". "Home" is the base address itself. */
export const groups = (): string[] => [
  ...new Set(
    Array.from(methods.values(), ({ name }) => name.split('-')[0]).filter(
      (name) => name !== 'Home',
    ),
  ),
];

/** Reads every `<area>.methods.ts`. One that does not load leaves the others working. */
export async function loadAreas(): Promise<void> {
  for (const file of globSync('*.methods.ts', { cwd: import.meta.dirname })) {
    try {
      add((await import(`./${file}`)) as Area, file);
    } catch (error) {
      console.error(`${file} does not load:`, error);
    }
  }
}

function add(area: Area, file: string): void {
  const put = (table: Methods<Visit> = {}, signed: boolean) => {
    for (const [name, answer] of Object.entries(table)) {
      if (methodOf(name)) console.error(`${file}: ${name} is answered elsewhere, too`);
      methods.set(name.toLowerCase(), { name, signed, answer });
    }
  };
  put(forLoggedIn(area.methods), true);
  put(area.open, true);
  put(area.unsigned, false);
  for (const [path, page] of Object.entries(area.pages ?? {})) pages[path.toLowerCase()] = page;
}

const forLoggedIn = (table: Methods = {}): Methods<Visit> =>
  Object.fromEntries(
    Object.entries(table).map(([name, answer]) => [
      name,
      (data: never, visit: Visit) => {
        if (!visit.account) throw new Refusal('登录已失效，请重新登录', 'NOLOGIN');
        return answer(data, { ...visit, account: visit.account });
      },
    ]),
  );
