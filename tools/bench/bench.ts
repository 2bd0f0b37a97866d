// npm run bench: how fast the app is on a slow phone, beside a blank page of the same control kit.
// It builds what it measures. Other work on the machine makes every figure worse: see the load.
import { type ChildProcess, execFileSync, spawn } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { loadavg } from 'node:os';
import { createInterface } from 'node:readline';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium, type Page } from '@playwright/test';
import { domesticAirports } from '../../backend/places.ts';
import '../browsers.mjs';
import { installWatch } from './watch.ts';

/**
 * Odd, so that the median is the one value in the middle.
 */
const runs = 5;
/** Starts are short, and tell little one by one. */
const starts = 21;
/** What each reply of the backend takes on a phone's network, in milliseconds. */
const replyTime = 150;
/** A slow phone, as far as its processor goes. */
const slowDown = 4;
const rounds = 50;

/**
 * Sorts a copy and takes the middle: of 5 values the one at index 5 >> 1 = 2. Of an even count it
 * takes the upper of the two middle ones.
 */
const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1];
const kB = (bytes: number) => bytes / 1000;

interface Site {
  readonly folder: string;
  readonly address: string;
  readonly server: ChildProcess;
}

/**
 * Blocks until the build has ended and throws if it fails, so nothing is measured on a broken
 * build. Of its output, the errors alone reach the console.
 */
function build(name: string, ...options: string[]): string {
  const folder = `dist/bench/${name}`;
  const base = ['build', '--configuration=stand-in', `--output-path=${folder}`];
  execFileSync('ng', [...base, ...options], { stdio: ['ignore', 'ignore', 'inherit'] });
  return folder;
}

async function serve(folder: string): Promise<Site> {
  // Port 0 lets the system pick a free port, so both servers can run side by side.
  const env = { ...process.env, PORT: '0', DIST: folder };
  const server = spawn('node', ['backend/server.ts'], {
    env,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  // The chosen port is known from what the server prints. If its output ends before a line with an
  // address, the loop runs out and the error below is thrown.
  for await (const line of createInterface(server.stdout)) {
    const address = /http:\S+/.exec(line)?.[0];
    if (address) return { folder, address, server };
  }
  throw new Error(`The server of ${folder} ended.`);
}

/** A first visit, with nothing cached, of a staff member who is logged in. */
async function visit(
  { address }: Site,
  path: string,
  speed: number,
  from = browser,
): Promise<Page> {
  // A new context has a cache and storage of its own, which makes this a first visit. Whoever
  // calls visit closes the context.
  const context = await from.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
  });
  const page = await context.newPage();
  // Init scripts run before the page's own, so the watch and the ticket are there when the app
  // starts.
  await page.addInitScript(installWatch);
  await page.addInitScript(() => localStorage.setItem('ticket', '"staff"'));
  const session = await context.newCDPSession(page);
  // Set before the navigation, so that the start is slowed too. A rate of 1 slows nothing.
  await session.send('Emulation.setCPUThrottlingRate', { rate: speed });
  // Comes back as soon as the navigation is committed; what counts as usable is for the caller to
  // wait for.
  await page.goto(address + path, { waitUntil: 'commit' });
  return page;
}

const home = 'app-tab-tmc-home app-workbench-grid button';
const blank = 'app-blank ion-title';

/** Milliseconds until the page is usable, and the code loaded by then in kB. */
async function firstLoad(site: Site, usable: string): Promise<[time: number, code: number]> {
  const page = await visit(site, '/', slowDown);
  const time = await page.evaluate((selector) => watch.shown(selector), usable);
  // Counts scripts and styles whose loading began before the page was usable, and leaves out what
  // was fetched afterwards.
  const files = await page.evaluate(
    (end) =>
      performance
        .getEntriesByType('resource')
        .filter((entry) => entry.startTime < end && /\.(js|css)$/.test(entry.name))
        .map((entry) => new URL(entry.name).pathname),
    time,
  );
  await page.context().close();
  // Weighed from the built files and compressed here, so the figure does not depend on how the
  // server sends them.
  const sizes = files.map((file) => gzipSync(readFileSync(`${site.folder}/browser${file}`)).length);
  return [time, kB(sizes.reduce((sum, size) => sum + size, 0))];
}

const setReply = ({ address }: Site, method: string, reply: object) =>
  fetch(`${address}/stand-in/replies/${method}`, { method: 'PUT', body: JSON.stringify(reply) });

/** From now on the app has 3,000 places to choose from. */
async function offerManyPlaces(site: Site): Promise<void> {
  // The last real airport is the pattern, so the made-up ones have its remaining fields too.
  const one = domesticAirports.at(-1)!;
  // Fills the list up to 3,000, however many real ones there are. For i = 27 the letter is B, as
  // 27 % 26 = 1, which gives the code B27 and the name B站27.
  const more = Array.from({ length: 3000 - domesticAirports.length }, (_, i) => {
    const letter = String.fromCharCode(65 + (i % 26));
    const [Code, Name] = [`${letter}${i}`, `${letter}站${i}`];
    return { ...one, Id: Code, Code, Name, Nickname: Name, CityName: Name, Pinyin: letter };
  });
  const reply = { Data: { Trafficlines: [...domesticAirports, ...more] } };
  await setReply(site, 'TmcApiHomeUrl-Resource-Airport', reply);
}

type Times = Record<'first' | 'rows' | 'sort' | 'filter' | 'picker' | 'scroll' | 'typing', number>;

/**
 * The key in Times, the words for the table and the limit in milliseconds, which is applied at
 * full speed alone.
 */
const listFigures: [keyof Times, string, number][] = [
  ['first', 'first flights after the reply', 100],
  ['rows', 'all 300 of them, while the first are read', 250],
  ['sort', '300 flights sorted', 50],
  ['filter', '300 flights filtered', 50],
  ['picker', 'picker of 3,000 places opened', 100],
  ['scroll', 'its longest frame while scrolling', 50],
  ['typing', 'its filter after typing', 50],
];

/**
 * Goes through the flight list and the picker of places on one page. The steps build on each
 * other, so their order matters: the sort needs the 300 flights, and the typing needs the picker
 * open. The fixed waits let a screen settle, so that its opening is not part of the next figure.
 */
async function listsOfApp(site: Site, speed: number): Promise<Times> {
  const page = await visit(site, '/#/tmc-flight-search', speed);
  await page.getByText('查询航班').click();
  const list = page.locator('app-tmc-flight-list');
  await list.locator('app-flight-segment-item').first().waitFor();
  await page.waitForTimeout(500);

  const row = 'app-flight-segment-item';
  const [first, rows] = await page.evaluate(async (row) => {
    const replies = () =>
      (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).filter(({ name }) =>
        name.endsWith('/Home/Index'),
      );
    // Rows of the day shown before would meet the count at once, so a further reply must have come
    // as well.
    const before = replies().length;
    document.querySelectorAll<HTMLElement>('app-tmc-flight-list .ui-day')[3].click(); // a whole day
    const shown = (count: number) =>
      watch.until(
        () => replies().length > before && document.querySelectorAll(row).length >= count,
      );
    const ends = [await shown(10), await shown(300)];
    // Measured from the end of the latest reply, which keeps the network out: rows at 1,200 ms
    // after a reply that ended at 1,120 ms give 80.
    return ends.map((end) => end - replies().at(-1)!.responseEnd);
  }, row);

  await list.getByText('时间').click();
  await page.waitForTimeout(500);
  const sort = await page.evaluate((row) => {
    // The sort counts as done when the text of the second row has changed.
    const second = () => document.querySelectorAll(row)[1].textContent;
    const before = second();
    return watch.tap(
      'app-tmc-flight-list ion-footer button:nth-child(2)',
      () => second() !== before,
    );
  }, row);
  await list.getByText('筛选').click();
  await page.getByText('06:00-09:00').click();
  await page.waitForTimeout(500);
  const filter = await page.evaluate(
    (row) =>
      watch.tap('app-fly-filter ion-button:last-child', () => {
        // Some flights must be left, but fewer than the 300, so a list that is empty for a moment
        // does not count.
        const { length } = document.querySelectorAll(row);
        return length > 0 && length < 300;
      }),
    row,
  );
  // The next tap is on the list behind the filter, which must have gone by then.
  await page.locator('app-fly-filter').waitFor({ state: 'detached' });

  const picker = await page.evaluate(() =>
    watch.tap('app-tmc-flight-list ion-title button', () =>
      Boolean(document.querySelector('.ion-page.show .body .place')),
    ),
  );
  await page.waitForTimeout(1000);
  const scroll = await page.evaluate(() =>
    watch.scroll(document.querySelector('.ion-page.show .body')!),
  );
  await page.locator('.ion-page.show ion-searchbar input').click();
  await page.waitForTimeout(500);
  // The search waits until the typing pauses: what counts is the time from then on.
  const typed = page.evaluate(async () => {
    // Takes the time of the first ionInput; a promise settles once, so later events change
    // nothing. Capturing on the document puts this listener ahead of those further down, so their
    // work is counted.
    const pause = new Promise<number>((resolve) =>
      document.addEventListener('ionInput', () => resolve(performance.now()), { capture: true }),
    );
    const found = () => {
      const places = document.querySelectorAll('.ion-page.show ion-content .place');
      // The length is checked because every is true of an empty list.
      return places.length > 0 && [...places].every((place) => place.textContent.includes('99'));
    };
    const end = await watch.until(found);
    return end - (await pause);
  });
  // typed was started before the keys and is awaited after them; awaited first, it would wait for
  // typing that does not come.
  await page.keyboard.type('99');
  const typing = await typed;
  await page.context().close();
  return { first, rows, sort, filter, picker, scroll, typing };
}

async function listsOfBlank(site: Site, speed: number): Promise<Times> {
  const page = await visit(site, '/', speed);
  // Taps one button and waits until the number of rows and the text of the first one both fit.
  const tap = (place: number, first: string, count: number) =>
    page.evaluate(
      ([place, first, count]) =>
        watch.tap(`app-blank button:nth-of-type(${place})`, () => {
          const rows = document.querySelectorAll('app-blank p');
          return rows.length === count && rows[0].textContent === first;
        }),
      [place, first, count] as const,
    );
  await page.locator(blank).waitFor();
  const rows = await tap(1, '0', 300);
  // The order of the taps counts: sort and filter work on the 300 rows, and the last filter on the
  // 3,000 that the picker brings.
  const sort = await tap(3, '299', 300);
  const filter = await tap(4, '39', 40);
  const picker = await tap(2, '0', 3000);
  const scroll = await page.evaluate(async () =>
    watch.scroll(await document.querySelector('ion-content')!.getScrollElement()),
  );
  // The first row waited for fits a cut to the last 40: of 299 down to 0 that begins at 39, and of
  // 0 up to 2999 at 2960.
  const typing = await tap(4, '2960', 40);
  await page.context().close();
  // The rows come in one tap, so one figure stands for both first and rows.
  return { first: rows, rows, sort, filter, picker, scroll, typing };
}

/** The heap in kB before and after the rounds, each of which opens a screen and leaves it. */
async function heap(site: Site, usable: string, screens: string[]): Promise<[number, number]> {
  // At full speed, as memory is measured here and not time.
  const page = await visit(site, '/', 1, plainBrowser);
  const session = await page.context().newCDPSession(page);
  // Lets the page settle and collects the garbage first, so that what is still held is counted.
  const used = async () => {
    await page.waitForTimeout(1000);
    await session.send('HeapProfiler.collectGarbage');
    return kB((await session.send('Runtime.getHeapUsage')).usedSize);
  };
  const go = async (count: number) => {
    for (let round = 0; round < count; round++) {
      // Takes the screens in turn: with four of them, round 5 opens the one at index 1.
      await page.goto(`${site.address}/#/${screens[round % screens.length]}`);
      await page.waitForTimeout(500);
      await page.goBack();
      await page.waitForTimeout(500);
    }
  };
  await page.locator(usable).first().waitFor();
  // Two turns through the screens, so 8 rounds for four of them and 2 for one.
  await go(2 * screens.length); // what is loaded once is no leak
  const before = await used();
  await go(rounds);
  const after = await used();
  await page.context().close();
  return [before, after];
}

interface Row {
  figure: string;
  app: string;
  'blank page': string;
  target: string;
  met: string;
}

const table: Row[] = [];

/**
 * The limit is held against the app; the blank page stands beside it for comparison. Without a
 * limit, target and met stay empty. The unrounded value is compared, so 100.4 against 100 is shown
 * as 100 and still gives NO.
 */
function add(figure: string, unit: string, [app, blank]: number[], limit?: number): void {
  const text = (value: number) => `${Math.round(value).toLocaleString('en')} ${unit}`;
  const isMet = limit === undefined ? '' : app <= limit ? 'yes' : 'NO';
  const target = limit === undefined ? '' : `≤ ${text(limit)}`;
  table.push({ figure, app: text(app), 'blank page': text(blank), target, met: isMet });
}

/**
 * The machine's average over the last minute.
 */
const load = () => loadavg()[0].toFixed(1);

console.log('Building …');
const folders = [
  build('app'),
  build('blank', '--browser=tools/bench/blank.ts', '--ts-config=tools/bench/tsconfig.json'),
];
/**
 * Promise.all keeps the order of the folders: the app first, the blank page second. The pairs
 * measured below follow it, and the indexes 0 and 1 rely on that.
 */
const sites = await Promise.all(folders.map(serve));
const [app, plain] = sites;
const executablePath = process.env['CHROME_BIN'];
/**
 * Without CHROME_BIN the path is undefined, and Playwright takes its own Chromium.
 */
const browser: Browser = await chromium.launch({ executablePath });
/** Its heap holds no compiled code, which grows with use and would hide a leak. */
const plainBrowser = await chromium.launch({
  executablePath,
  args: ['--js-flags=--no-opt --no-sparkplug --no-maglev'],
});
const loadBefore = load();

const measures = {
  load: async () => {
    // The delay is for this measure, and is set back to 0 after the runs because the others use
    // the same server.
    await setReply(app, '', { delay: replyTime });
    const loads: [number, number][][] = [];
    for (let run = 0; run < starts; run++) {
      // App and blank page take turns, so a change in the machine's load touches both alike.
      loads.push([await firstLoad(app, home), await firstLoad(plain, blank)]);
    }
    await setReply(app, '', { delay: 0 });
    // Turns the runs into two pairs, time and code, each with the app's median before the blank
    // page's.
    const [time, code] = [0, 1].map((figure) =>
      [0, 1].map((site) => median(loads.map((run) => run[site][figure]))),
    );
    // The home waits for two replies, one after the other: who is there, then the menu.
    const figure = `usable home, replies of ${replyTime} ms, CPU slowed ${slowDown} times`;
    // The target moves with the blank page: if that takes 400 ms, it is 2.25 * (400 + 150) =
    // 1237.5 ms.
    add(figure, 'ms', time, 2.25 * (time[1] + replyTime)); // it varies by machine
    add('JavaScript and CSS until then, gzip', 'kB', code, 350);
  },

  lists: async () => {
    await offerManyPlaces(app);
    // The figures at full speed are held to their limits; the slowed ones are added without any.
    for (const speed of [1, slowDown]) {
      const lists: Times[][] = [];
      for (let run = 0; run < runs; run++) {
        lists.push([await listsOfApp(app, speed), await listsOfBlank(plain, speed)]);
      }
      for (const [key, figure, limit] of listFigures) {
        const both = [0, 1].map((site) => median(lists.map((run) => run[site][key])));
        if (speed === 1) add(figure, 'ms', both, limit);
        else add(`${figure}, CPU slowed`, 'ms', both);
      }
    }
  },

  heap: async () => {
    const screens = ['tmc-bulletin-list', 'tmc-flight-search', 'message-list', 'tmc-flight-list'];
    const heaps = [await heap(app, home, screens), await heap(plain, blank, ['next'])];
    const grown = heaps.map(([before, after]) => after - before);
    // The app may grow by 2 % of its heap before the rounds: 600 kB if that was 30,000. A heap
    // that shrank gives a negative figure and meets the limit.
    add(`heap grown by ${rounds} screens`, 'kB', grown, 0.02 * heaps[0][0]);
  },
};

try {
  // Named ones alone: npm run bench -- load heap
  for (const [name, measure] of Object.entries(measures)) {
    // The names start at index 2, so a length below 3 means that none was given and all measures
    // run.
    if (process.argv.length < 3 || process.argv.includes(name)) await measure();
  }
} finally {
  // Done even when a measure throws, as the browsers and servers are processes of their own.
  await Promise.all([browser.close(), plainBrowser.close()]);
  for (const { server } of sites) server.kill();
}
console.log(`Medians; load of the machine ${loadBefore} before, ${load()} after`);
console.table(table);
// Sets the code rather than exiting at once; one missed limit is enough to make the command fail.
if (table.some(({ met }) => met === 'NO')) process.exitCode = 1;
