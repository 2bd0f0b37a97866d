import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import type { AccountMessage, NotifyMessage } from '~/core/api/notify-message';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { MessageService } from './message.service';

const pop = 'ApiAccountUrl-Message-Pop';

describe('MessageService', () => {
  const socket = new BehaviorSubject<NotifyMessage>({});
  const socketIsOk = new BehaviorSubject(true);
  let api: FakeApi;
  let shown: (string | undefined)[];
  let service: MessageService;

  const logIn = (Id: string) =>
    TestBed.inject(IdentityService).setIdentity({ Id, Ticket: 't', Numbers: {} });

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    socketIsOk.next(true);
    api = new FakeApi({ [pop]: { Title: 'popped' } });
    Object.assign(api, {
      getNotifyMessageSource: () => socket,
      getWebSocketIsOkSource: () => socketIsOk,
    });
    TestBed.configureTestingModule({ providers: api.providers });
    logIn('1');
    service = TestBed.inject(MessageService);
    shown = [];
    service.getMessage().subscribe((message) => shown.push(message?.Title));
  });
  afterEach(() => vi.useRealTimers());

  it('passes on each message of the socket once, and forgets it with the user', () => {
    const msg: AccountMessage = { Title: 'a' };
    socket.next({ msg });
    socket.next({ msg, messageCount: 3 });
    logIn('2');
    expect(shown).toEqual([undefined, 'a', undefined]);
  });

  it('asks for messages only while the socket is down, and outlives a failure', async () => {
    await vi.advanceTimersByTimeAsync(30_000);
    expect(api.requests).toHaveLength(0);
    socketIsOk.next(false);
    await vi.advanceTimersByTimeAsync(15_000);
    expect(shown.at(-1)).toBe('popped');
    delete api.replies[pop];
    await vi.advanceTimersByTimeAsync(15_000);
    api.replies[pop] = null;
    await vi.advanceTimersByTimeAsync(15_000);
    expect(api.sent(pop)).toHaveLength(3);
    logIn('1'); // a renewed login opens a new socket
    await vi.advanceTimersByTimeAsync(60_000);
    expect(api.sent(pop)).toHaveLength(3);
  });

  it('marks messages as read, or shows why not', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    expect(await service.Read([])).toBe(true);
    expect(await service.Read(['1', '2'])).toBe(false);
    expect(alert).toHaveBeenCalledTimes(1);
    api.replies['ApiAccountUrl-Message-Remove'] = null;
    expect(await service.Remove(['1', '2'])).toBe(true);
    expect(api.sent('ApiAccountUrl-Message-Remove')).toEqual([{ Id: '1,2' }]);
    alert.mockRestore();
  });
});
