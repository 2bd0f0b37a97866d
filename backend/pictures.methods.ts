import { readFile } from 'node:fs/promises';
import type { Pages } from './methods.ts';

const indigo = '#4a58f2';

const svg = (size: string, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size}">${content}</svg>`;

const text = (x: number, y: number, size: number, fill: string, words: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" ${more} font-family="PingFang SC,Noto Sans CJK SC,sans-serif">${words}</text>`;

/** The same number for the same name, so that a picture never changes. */
const seed = (name: string) =>
  Array.from(name).reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 9973, 7);

const pick = <T>(list: readonly T[], name: string): T => list[seed(name) % list.length];

const logo = svg(
  '64 64',
  `<rect width="64" height="64" rx="16" fill="${indigo}"/><g fill="none" stroke="#fff" stroke-width="4.5" stroke-linecap="round"><path d="M15.5 41C21 24 33 16 50 20"/><circle cx="14" cy="46" r="5" stroke-width="3.2"/></g><circle cx="50" cy="21" r="5.6" fill="#fff"/>`,
);

const fallback = svg(
  '320 200',
  `<rect width="320" height="200" fill="#eef0f6"/><path d="M96 148l42-50 28 32 20-22 38 40z" fill="#c9cede"/><circle cx="206" cy="76" r="13" fill="#c9cede"/>`,
);

const fins = [
  'M7 20 16 7h5l-3 13z',
  'M6 17c5-1 8-4 10-9 3 3 5 7 5 12-5-2-10-3-15-3z',
  'M8 9h12l-3 5 3 5H8l3-5z',
  'M14 6l7 14c-4-2-10-2-14 0z',
  'M7 12c5 0 9-2 14-5-1 6-3 11-7 14-1-4-3-7-7-9z',
  'M8 20V9l12 5.5z',
];
const paints = ['#1d4f91', '#b3262e', '#1585b5', '#c2472d', '#7a2440', '#6a4b9a', '#0f7a5a'];

// The busiest airlines first, so that no two of them look alike.
const airlines = ['MU', 'CA', 'CZ', 'HU', 'FM', 'MF', 'ZH', '3U', 'HO', '9C', 'SC', 'KN'];

/** An airline's mark, by its two-letter code. */
const airline = (code: string) => {
  const place = airlines.includes(code) ? airlines.indexOf(code) : seed(code);
  return svg(
    '28 28',
    `<circle cx="14" cy="14" r="14" fill="${paints[place % paints.length]}"/><path d="${fins[place % fins.length]}" fill="#fff"/>`,
  );
};

const avatar = (name: string) =>
  svg(
    '64 64',
    `<rect width="64" height="64" fill="${pick(['#dfe3ff', '#d9f0e6', '#fde6d5', '#f3dff0'], name)}"/>` +
      text(32, 42, 28, '#414dd5', name.slice(-1), 'text-anchor="middle"'),
  );

const banners = [
  ['春季差旅早订计划', '提前七天出票，全程可改', '#f9d9b8', '#39439f'],
  ['协议酒店上新', '28 座城市，含双早可取消', '#cfe8f5', '#1f5f86'],
  ['绿色出行月', '高铁替代短途航班，积分加倍', '#d5efdc', '#1f6b4c'],
];

const banner = (name: string) => {
  const [title, line, sky, town] = banners[(Number(name) || 0) % banners.length];
  return svg(
    '366 108',
    `<rect width="366" height="108" fill="${sky}"/><circle cx="286" cy="66" r="21" fill="#f08a52"/><path d="M170 108V82h14V70h18v16h10V60h8v-9h4v9h8v26h12V74h22v12h10V56h20v30h14V72h16v12h14V64h26v44z" fill="${town}" opacity=".85"/><path d="M0 108h366V96c-60-8-120-6-190-2S60 98 0 90z" fill="${town}"/>` +
      text(18, 42, 19, '#1a1d2e', title, 'font-weight="700"') +
      text(18, 64, 12, '#4b4f66', line),
  );
};

const walls = ['#e9dccb', '#d8dfe8', '#e4d9e6', '#dbe6dc', '#efe3d3'];
const fabrics = ['#39439f', '#7a4b3a', '#2f6f6b', '#8a3b4f', '#4b5a78'];

/** "12" is the house of hotel 12, "12-3" its third room. */
const hotel = (name: string) => (name.includes('-') ? room(name) : house(name));

const house = (name: string) => {
  const floors = 5 + (seed(name) % 4);
  const top = 190 - floors * 18;
  const windows = Array.from({ length: floors * 6 }, (_, i) => {
    const lit = seed(`${name}/${i}`) % 3 ? '#fff6dc' : '#ffd98a';
    return `<rect x="${108 + (i % 6) * 18}" y="${top + 8 + Math.floor(i / 6) * 18}" width="10" height="11" fill="${lit}"/>`;
  }).join('');
  return svg(
    '320 200',
    `<rect width="320" height="200" fill="${pick(['#cfe0f5', '#f7dcc4', '#d3e6ea', '#c9cff0'], name)}"/><path d="M0 200v-62h38v-26h34v40h26v48zM230 200v-74h36v-20h28v40h26v54z" fill="#fff" opacity=".45"/><rect x="98" y="${top}" width="122" height="${200 - top}" fill="${pick(fabrics, name)}"/>${windows}<rect x="142" y="182" width="34" height="18" fill="#fff6dc"/><rect y="197" width="320" height="3" fill="#5c6178"/>`,
  );
};

const room = (name: string) => {
  const fabric = pick(fabrics, name);
  return svg(
    '320 200',
    `<rect width="320" height="200" fill="${pick(walls, name)}"/><rect y="158" width="320" height="42" fill="#b99b7d"/><rect x="20" y="24" width="84" height="88" fill="#cfe6f7"/><path d="M20 24h18v88H20zM86 24h18v88H86z" fill="${fabric}" opacity=".5"/><rect x="138" y="78" width="150" height="62" rx="8" fill="${fabric}"/><rect x="138" y="122" width="150" height="46" rx="6" fill="#fff"/><rect x="150" y="106" width="54" height="22" rx="8" fill="#f6f3ee"/><rect x="220" y="106" width="54" height="22" rx="8" fill="#f6f3ee"/><rect x="138" y="144" width="150" height="24" rx="4" fill="${fabric}" opacity=".75"/><path d="M114 96h18l-5-16h-8z" fill="#ffe3a3"/><rect x="121" y="96" width="4" height="62" fill="#5c6178"/><rect x="186" y="32" width="54" height="30" fill="#fff" stroke="${fabric}" stroke-width="3"/>`,
  );
};

/** One of the icon set's glyphs, in the brand's colour. */
async function icon(name: string): Promise<string | undefined> {
  if (!/^[a-z-]+$/.test(name)) return undefined;
  const file = new URL(`../node_modules/ionicons/dist/svg/${name}.svg`, import.meta.url);
  const glyph = await readFile(file, 'utf8').catch(() => undefined);
  return glyph?.replace('<svg ', `<svg color="${indigo}" fill="${indigo}" `);
}

/** A glyph on a soft ground, as goods are shown. */
async function goods(name: string): Promise<string | undefined> {
  const glyph = (await icon(name))?.replace('<svg ', '<svg x="70" y="50" width="60" height="60" ');
  return (
    glyph && svg('200 160', `<rect width="200" height="160" fill="${pick(walls, name)}"/>${glyph}`)
  );
}

const kinds: Record<string, (name: string) => string | Promise<string | undefined>> = {
  logo: () => logo,
  default: () => fallback,
  airline: (code) => airline(code.toUpperCase()),
  avatar,
  banner,
  hotel,
  icon,
  goods,
};

const picture = async (path: string): Promise<Response> => {
  const [kind, name = ''] = decodeURIComponent(path)
    .replace(/\.svg$/, '')
    .split('/');
  const drawn = Object.hasOwn(kinds, kind) ? await kinds[kind](name) : undefined;
  return new Response(drawn, {
    status: drawn ? 200 : 404,
    headers: { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600' },
  });
};

export const pages: Pages = {
  '/pictures/': (url) => picture(url.pathname.slice('/pictures/'.length)),
  '/favicon.ico': () => picture('logo.svg'),
};
