import { BehaviorSubject } from 'rxjs';
import { AccountMessage, NotifyMessage } from './notify-message';

const tickTime = 30_000;
const silenceTime = 60_000;

/** What the socket asks of the rest of the app. */
export interface SocketNeeds {
  /** Finds out whether this login is still valid. */
  readonly checkLogin: () => void;
  /** How many messages are unread; rejects when that can't be told. */
  readonly loadCount: () => Promise<number>;
}

/**
 * The one socket over which the server tells messages, their count and forced logouts. Empty frames
 * keep it alive; when it is down or silent, every tick opens it anew.
 */
export class MessageSocket {
  readonly messages = new BehaviorSubject<NotifyMessage>({});
  readonly isOk = new BehaviorSubject(true);

  private address = '';
  private socket?: WebSocket;
  private timer?: ReturnType<typeof setInterval>;
  private lastAnswer = 0;
  private isCounting = false;

  constructor(private readonly needs: SocketNeeds) {
    // Not "beforeunload": a telephone call from a link tells that, too, and the page stays.
    window.addEventListener('pagehide', () => this.leave());
  }

  /** Replaces an earlier socket. */
  open(address: string): void {
    this.stop();
    if (!address || !('WebSocket' in window)) return;
    this.address = address;
    this.tell({ results: [] });
    this.lastAnswer = Date.now();
    this.connect();
    this.timer = setInterval(() => this.tick(), tickTime);
  }

  /** Ends the socket and forgets what it brought: it belonged to the user. */
  close(): void {
    this.stop();
    this.messages.next({});
  }

  /** Asks how many messages are unread, and tells it. */
  async count(): Promise<void> {
    if (this.isCounting) return;
    this.isCounting = true;
    const { address } = this;
    const messageCount = await this.needs.loadCount().catch(() => 0);
    this.isCounting = false;
    if (address === this.address) this.tell({ messageCount });
  }

  private stop(): void {
    clearInterval(this.timer);
    const { socket } = this;
    this.socket = undefined;
    socket?.close();
    this.address = '';
  }

  private connect(): void {
    const socket = new WebSocket(this.address.replace(/^http/, 'ws'));
    this.socket = socket;
    const heard = (listener: (event: MessageEvent<string>) => void) => (event: Event) => {
      if (socket === this.socket) listener(event as MessageEvent<string>);
    };
    socket.onopen = heard(() => {
      socket.send(''); // else a socket opened after a long silence would never be answered
      this.tell({ results: [] });
      this.isOk.next(true);
    });
    socket.onmessage = heard(({ data }) => this.read(data));
    socket.onclose = heard(() => this.tell({}));
  }

  private read(frame: string): void {
    if (!frame) {
      this.lastAnswer = Date.now();
      return;
    }
    const message = parse(frame);
    if (message?.Type === 'AccountMessage') {
      const results = [...(this.messages.value.results ?? []), message];
      this.tell({ results, msg: message });
    } else if (message?.Type === 'CheckForceLogout') {
      this.needs.checkLogin();
    } else if (message?.Type === 'MessageCount' && message.Count !== undefined) {
      this.tell({ messageCount: message.Count });
    }
  }

  private tick(): void {
    const isSilent = Date.now() - this.lastAnswer >= silenceTime;
    if (this.socket?.readyState === WebSocket.OPEN && !isSilent) {
      this.socket.send('');
      return;
    }
    if (isSilent) this.pull();
    this.isOk.next(false);
    const old = this.socket;
    this.connect();
    old?.close();
  }

  /** Asks for what a silent socket may have kept back. */
  private pull(): void {
    this.tell({ results: null });
    this.needs.checkLogin();
    void this.count();
  }

  private tell(change: NotifyMessage): void {
    this.messages.next({ ...this.messages.value, ...change });
  }

  /** Tells the server that the page is going away. */
  private leave(): void {
    if (!this.address) return;
    void fetch(closeNotice(this.address), { keepalive: true, mode: 'no-cors' });
    this.socket?.close();
  }
}

/** The socket's address without the socket in its path, marked as closing. */
export function closeNotice(address: string): string {
  const [, origin = '', path = '', query = ''] =
    /^(\w+:\/\/[^/?]+)([^?]*)(.*)$/.exec(address) ?? [];
  const page = origin.replace(/^ws/, 'http') + path.replace(/\/wss?/, '/') + query;
  return `${page}${query ? '&' : '?'}IsCloseWebSocket=true`;
}

function parse(frame: string): (AccountMessage & { Count?: number }) | undefined {
  try {
    return JSON.parse(frame);
  } catch {
    return undefined; // not for us
  }
}
