/*
 * Runs the toasts with the real `MessageService` and a clock moved by hand, to check how long each
 * message stays and what a tap does. The identity is set before the component is created, since a
 * change of user empties the list and a tap without an identity does nothing.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { MessageService } from '~/core/messages/message.service';
import { MessageToastsComponent } from './message-toasts.component';

describe('message toasts', () => {
  let page: HTMLElement;
  let stable: () => Promise<unknown>;
  let messages: MessageService;

  beforeEach(async () => {
    // Just these are faked; other ways of scheduling stay real, and `whenStable` can settle.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    const api = new FakeApi({});
    // Sources that stay silent, so the messages are those that a test pops itself.
    Object.assign(api, {
      getNotifyMessageSource: () => NEVER,
      getWebSocketIsOkSource: () => NEVER,
    });
    TestBed.configureTestingModule({ providers: api.providers });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 'secret', Numbers: {} });
    const fixture = TestBed.createComponent(MessageToastsComponent);
    page = fixture.nativeElement;
    stable = () => fixture.whenStable();
    messages = TestBed.inject(MessageService);
  });
  afterEach(() => vi.useRealTimers());

  const titles = async () => {
    await stable();
    // The icon has no text, so the first letter is that of the title.
    return [...page.querySelectorAll('app-message')].map((toast) => toast.textContent!.trim()[0]);
  };

  it('shows each message for 5.2 s, the next ones no shorter', async () => {
    messages.popMessage({ Title: 'A' });
    await stable();
    await vi.advanceTimersByTimeAsync(3000);
    messages.popMessage({ Title: 'B' });
    expect(await titles()).toEqual(['A', 'B']);
    // At 5.3 s A has passed its 5.2 s. B came at 3 s and stays until 8.2 s, so it is gone at the
    // last check, at 8.3 s.
    await vi.advanceTimersByTimeAsync(2300);
    expect(await titles()).toEqual(['B']);
    await vi.advanceTimersByTimeAsync(3000);
    expect(await titles()).toEqual([]);
  });

  it('opens a message’s page; the ticket stays with the system', async () => {
    const open = vi.spyOn(CoreHelper, 'openUrlPage').mockResolvedValue();
    messages.popMessage({ Title: 'A' });
    messages.popMessage({ Title: 'B', Url: 'https://elsewhere.example/http' });
    await stable();
    // The second item is B, the one with an address.
    page.querySelectorAll<HTMLElement>('ion-item')[1]!.click();
    // The tap's handler first waits for the identity, so the call comes later than the click. The
    // address must arrive without a ticket added.
    await vi.waitFor(() => expect(open).toHaveBeenCalledWith('https://elsewhere.example/http'));
    // The tap has put A away too, though it wasn't the one tapped.
    expect(await titles()).toEqual([]);
    open.mockRestore();
  });
});
