import { closeNotice, MessageSocket } from './message-socket';

class FakeSocket {
  static readonly OPEN = 1;
  static all: FakeSocket[] = [];
  readyState = 0;
  readonly sent: string[] = [];
  onopen?: () => void;
  onmessage?: (event: { data: string }) => void;
  onclose?: () => void;

  constructor(readonly url: string) {
    FakeSocket.all.push(this);
  }
  send(frame: string): void {
    this.sent.push(frame);
  }
  close(): void {
    this.readyState = 3;
    this.onclose?.();
  }
  /** The server accepts, and answers empty frames when told so. */
  accept(isAnswering = false): void {
    this.readyState = FakeSocket.OPEN;
    if (isAnswering) this.send = () => this.tell('');
    this.onopen?.();
  }
  tell(frame: unknown): void {
    this.onmessage?.({ data: frame === '' ? '' : JSON.stringify(frame) });
  }
}

describe('MessageSocket', () => {
  const needs = { checkLogin: vi.fn(), loadCount: vi.fn(async () => 4) };
  let socket: MessageSocket;
  const last = () => FakeSocket.all.at(-1)!;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.stubGlobal('WebSocket', FakeSocket);
    vi.clearAllMocks();
    FakeSocket.all = [];
    socket = new MessageSocket(needs);
    socket.open('https://host/ws?ticket=1');
  });
  afterEach(() => {
    socket.close();
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('outlives a telephone call from a link, and ends with the page', () => {
    const fetch = vi.spyOn(window, 'fetch').mockResolvedValue(new Response());
    window.dispatchEvent(new Event('beforeunload'));
    expect(last().readyState).toBe(0);
    window.dispatchEvent(new Event('pagehide'));
    expect(last().readyState).toBe(3);
    expect(fetch).toHaveBeenCalledWith(closeNotice('https://host/ws?ticket=1'), expect.anything());
    fetch.mockRestore();
  });

  it('tells what the server sends', () => {
    expect(last().url).toBe('wss://host/ws?ticket=1');
    last().accept();
    last().tell({ Type: 'AccountMessage', Title: '出票' });
    last().tell({ Type: 'AccountMessage', Title: '退票' });
    last().tell({ Type: 'MessageCount', Count: 2 });
    const emitted = vi.fn();
    socket.messages.subscribe(emitted);
    last().tell({ Type: 'MessageCount' });
    last().onmessage?.({ data: 'no JSON' });
    expect(emitted).toHaveBeenCalledOnce();
    const { results, msg, messageCount } = socket.messages.value;
    expect([results?.length, msg?.Title, messageCount]).toEqual([2, '退票', 2]);
    last().tell({ Type: 'CheckForceLogout' });
    expect(needs.checkLogin).toHaveBeenCalledOnce();
  });

  it('keeps an answering socket, and replaces a silent one until it answers again', async () => {
    last().accept(true);
    await vi.advanceTimersByTimeAsync(300_000);
    expect(FakeSocket.all).toHaveLength(1);

    last().send = () => undefined; // falls silent
    await vi.advanceTimersByTimeAsync(60_000);
    expect(FakeSocket.all).toHaveLength(2);
    expect([needs.checkLogin.mock.calls.length, socket.isOk.value]).toEqual([1, false]);
    expect(socket.messages.value.messageCount).toBe(4);
    last().accept(true);
    expect(socket.isOk.value).toBe(true);
    await vi.advanceTimersByTimeAsync(300_000);
    expect(FakeSocket.all).toHaveLength(2);
  });

  it('reports a socket that never opens, so that messages are asked for', async () => {
    last().close();
    await vi.advanceTimersByTimeAsync(30_000);
    expect(socket.isOk.value).toBe(false);
  });

  it('belongs to one user: an earlier socket is closed and its messages are forgotten', () => {
    const first = last();
    first.accept();
    first.tell({ Type: 'AccountMessage', Title: '出票' });
    socket.open('https://host/ws?ticket=2');
    first.tell({ Type: 'AccountMessage', Title: '退票' });
    expect([first.readyState, socket.messages.value.results]).toEqual([3, []]);
    socket.close();
    expect([last().readyState, socket.messages.value]).toEqual([3, {}]);
    vi.advanceTimersByTime(120_000);
    expect(FakeSocket.all).toHaveLength(2);
  });

  it('names the page, not the socket, in its close notice', () => {
    const cases = {
      'https://ws.host/ws?a=1': 'https://ws.host/?a=1&IsCloseWebSocket=true',
      'https://host/ws': 'https://host/?IsCloseWebSocket=true',
      'wss://host/push/wss': 'https://host/push/?IsCloseWebSocket=true',
    };
    for (const [address, notice] of Object.entries(cases))
      expect(closeNotice(address)).toBe(notice);
  });
});
