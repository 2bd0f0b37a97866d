import { spawn } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { writeFile } from 'node:fs/promises';
import { test as base, expect } from '@playwright/test';

export { expect };

interface Fixtures {
  /** The number of a screen without a monitor. */
  display: number;
  /** Where WebKit takes its commands, by the WebDriver protocol. */
  driver: string;
  phone: Phone;
}

/** The control kit has code of its own for iPhones. */
const iPhone =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_7 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/26.0 Mobile/15E148 Safari/604.1';

export const test = base.extend<Fixtures>({
  display: async ({}, use) => {
    const screen = spawn('Xvfb', ['-displayfd', '1'], { stdio: ['ignore', 'pipe', 'ignore'] });
    const [number] = await once(screen.stdout, 'data');
    await use(Number(number));
    screen.kill();
  },
  driver: async ({ display }, use) => {
    const port = 4500 + display; // as free as the display was
    const driver = spawn(process.env['WEBKIT_DRIVER']!, [`--port=${port}`], {
      env: { ...process.env, DISPLAY: `:${display}`, TZ: 'Asia/Shanghai' },
      stdio: 'ignore',
    });
    const address = `http://127.0.0.1:${port}`;
    await expect(() => send('GET', `${address}/status`)).toPass(patience);
    await use(address);
    driver.kill();
  },
  phone: async ({ driver, baseURL, viewport }, use, test) => {
    // A window with bars does not get as narrow as a phone.
    const args = ['--automation', '--full-screen', `--user-agent=${iPhone}`];
    const { sessionId } = await send<{ sessionId: string }>('POST', `${driver}/session`, {
      capabilities: { alwaysMatch: { 'webkitgtk:browserOptions': { args } } },
    });
    const session = `${driver}/session/${sessionId}`;
    const phone = new Phone(session, baseURL!);
    await phone.send('/window/rect', { x: 0, y: 0, ...viewport });
    await phone.open('/stand-in/requests'); // a page of the site, which its cookie needs
    await phone.send('/cookie', { cookie: { name: 'stand-in', value: randomUUID() } });
    await use(phone);
    if (!test.error) return;
    const picture = await send<string>('GET', `${session}/screenshot`);
    await writeFile(test.outputPath('screen.png'), picture, 'base64');
  },
});

/** A page in WebKit, the engine of iPhones. */
class Phone {
  private readonly session: string;
  private readonly origin: string;

  constructor(session: string, origin: string) {
    this.session = session;
    this.origin = origin;
  }

  send<T>(command: string, data: object): Promise<T> {
    return send('POST', this.session + command, data);
  }

  async open(address: string): Promise<void> {
    await this.send('/url', { url: this.origin + address });
  }

  /** Runs a function in the page. */
  run<T>(code: (...given: string[]) => T, ...args: string[]): Promise<Awaited<T>> {
    return this.send('/execute/sync', { script: `return (${code})(...arguments)`, args });
  }

  text(): Promise<string> {
    return this.run(() => document.body.innerText);
  }

  /** Taps the first element with this text in its middle, once it stands still and nothing covers it. */
  async tap(css: string, text?: string): Promise<void> {
    await expect(
      async () => {
        const [id] = Object.values(await this.find(css, text));
        await this.send(`/element/${id}/click`, {});
      },
      `tap ${css} ${text ?? ''}`,
    ).toPass(patience);
  }

  /** What follows happens in this frame; without one, in the page itself. */
  async enterFrame(css?: string): Promise<void> {
    await expect(async () => {
      await this.send('/frame', { id: css ? await this.find(css) : null });
    }).toPass(patience);
  }

  private async find(css: string, text = ''): Promise<object> {
    const element = await this.run(findStill, css, text);
    if (!element) throw new Error('It does not show, or moves.');
    return element;
  }
}

const patience = { timeout: 15_000, intervals: [100] };

async function findStill(css: string, text: string): Promise<Element | undefined> {
  const element = [...document.querySelectorAll<HTMLElement>(css)].find(
    (each) => each.checkVisibility() && each.innerText.includes(text),
  );
  const place = () => JSON.stringify(element?.getBoundingClientRect());
  const before = place();
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
  return place() === before ? element : undefined;
}

async function send<T>(method: string, address: string, data?: object): Promise<T> {
  const reply = await fetch(address, { method, body: JSON.stringify(data) });
  const { value } = await reply.json();
  if (!reply.ok) throw new Error(`${value.error} ${value.message}`);
  return value;
}
