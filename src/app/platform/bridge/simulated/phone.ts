import { carried } from './carried';
import { PhoneDisk } from './phone-disk';
import { type Native, nativePlugins } from './phone-plugins';

export type PhoneSystem = 'android' | 'ios';

/** What a plugin call ends with in place of what the phone would do. */
export type Outcome = { value: unknown } | { error: string };

/** What the phone keeps when the app starts anew. */
export interface PhoneState {
  system: PhoneSystem;
  packageId: string;
  /** The installed package's version. */
  version: string;
  /** The page that runs and the one to open next; empty for the packaged bundle. */
  page: string;
  savedPage: string;
  /** Path to bytes, kept as Latin-1 text. A path that ends in "/" is a folder. */
  files: Record<string, string>;
  /** No larger file fits on the disk. */
  freeBytes: number;
  /** Whether the user grants the rights that the app asks for. */
  grants: boolean;
  online: boolean;
  manufacturer: string;
  pushToken: string;
  settings: Record<string, string>;
  secrets: Record<string, string>;
  /** By plugin and method, such as "Wechat.pay". */
  outcomes: Record<string, Outcome>;
}

const newPhone = (system: PhoneSystem): PhoneState => ({
  system,
  packageId: 'com.example.travel',
  version: '1.0.0',
  page: '',
  savedPage: '',
  files: {},
  freeBytes: 1e9,
  grants: true,
  online: true,
  manufacturer: 'HUAWEI',
  pushToken: 'push-token',
  settings: {},
  secrets: {},
  outcomes: {},
});

export interface PhoneCall {
  plugin: string;
  method: string;
  options: unknown;
}

const stateKey = 'phone-state';

type Listener = (data: unknown) => void;

/** Plays an installed app's phone inside a browser, and its user. */
export class Phone {
  /** What the app asked of the phone in this run. */
  readonly calls: PhoneCall[] = [];
  readonly state: PhoneState;
  /** Loads the app anew. */
  readonly reload: () => void;
  readonly disk: PhoneDisk;
  private readonly plugins: Native;
  private readonly listeners = new Map<string, Set<Listener>>();
  /** Closes the open scanner, with what it has read. */
  private endScan?: (text?: string) => void;

  constructor(state: PhoneState, reload: () => void) {
    this.state = state;
    this.reload = reload;
    this.disk = new PhoneDisk(state);
    this.plugins = nativePlugins(this);
  }

  /** A phone for one test. */
  static fresh(system: PhoneSystem, changes: Partial<PhoneState> = {}): Phone {
    return new Phone({ ...newPhone(system), ...changes }, () => undefined);
  }

  /** The phone that this tab has played since it was opened. */
  static ofTab(system: PhoneSystem): Phone {
    const kept = JSON.parse(sessionStorage.getItem(stateKey) ?? '{}') as Partial<PhoneState>;
    const state = { ...newPhone(system), ...kept, system };
    const phone = new Phone(state, () => location.reload());
    addEventListener('pagehide', () => sessionStorage.setItem(stateKey, JSON.stringify(state)));
    return phone;
  }

  async call(plugin: string, method: string, ...args: unknown[]): Promise<unknown> {
    if (method === 'addListener') return this.listen(`${plugin}.${args[0]}`, args[1] as Listener);
    if (method === 'removeAllListeners') return this.forget(plugin);
    const name = `${plugin}.${method}`;
    const options = carried(name, args[0]);
    this.calls.push({ plugin, method, options });
    const outcome = this.state.outcomes[name];
    if (outcome && 'error' in outcome) throw new Error(outcome.error);
    if (outcome) return carried(name, await outcome.value);
    const native = Reflect.get(this.plugins, plugin)?.[method];
    if (!native) throw new Error(`"${name}()" is not implemented on this phone`);
    return carried(name, await native(options));
  }

  /** Tells the app about something that happens on the phone. */
  emit(plugin: string, event: string, data?: unknown): void {
    const name = `${plugin}.${event}`;
    this.listeners.get(name)?.forEach((listener) => listener(carried(name, data)));
  }

  change(changes: Partial<PhoneState>): void {
    Object.assign(this.state, changes);
  }

  /** Presses the phone's back button; it closes the scanner, which covers the app. */
  back(): void {
    if (this.endScan) this.endScan();
    else this.emit('App', 'backButton', { canGoBack: history.length > 1 });
  }

  /** Leaves the app for another one, or returns to it. */
  show(isActive: boolean): void {
    this.emit('App', isActive ? 'resume' : 'pause');
    this.emit('App', 'appStateChange', { isActive });
  }

  connect(connected: boolean): void {
    this.change({ online: connected });
    this.emit('Network', 'networkStatusChange', { connected });
  }

  get isScanning(): boolean {
    return !!this.endScan;
  }

  /** Holds a code in front of the running scan. */
  scan(content: string): void {
    this.endScan?.(content);
  }

  startScan(): Promise<{ ScanResult: string; format: number }> {
    return new Promise((resolve, reject) => {
      this.endScan = (text) => {
        this.endScan = undefined;
        if (text !== undefined) resolve({ ScanResult: text, format: 0 });
        else reject(Object.assign(new Error('Cancelled'), { code: 'OS-PLUG-BARC-0006' }));
      };
    });
  }

  /** Ends the app and starts it anew, by the packaged bundle. */
  restart(): void {
    this.change({ page: '' });
    for (const key of Object.keys(sessionStorage)) {
      if (key !== 'phone') sessionStorage.removeItem(key);
    }
    this.reload();
  }

  /** Installs another package from the store. */
  install(version: string): void {
    this.change({ version });
    this.restart();
  }

  private async listen(event: string, listener: Listener) {
    const listeners = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, listeners.add(listener));
    return { remove: async () => void listeners.delete(listener) };
  }

  private forget(plugin: string): void {
    for (const event of this.listeners.keys()) {
      if (event.startsWith(`${plugin}.`)) this.listeners.delete(event);
    }
  }
}
