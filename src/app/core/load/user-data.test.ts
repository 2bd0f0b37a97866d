/*
 * Shows through a small component how userData behaves as users change, a reload fails and the
 * network returns. One mock serves all loads, and its queued replies are used up in the order of
 * the calls.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { listenNetworkStatus } from '~/core/helper/sources';
import { IdentityService } from '~/core/identity/identity.service';
import { userData } from './user-data';

const load = vi.fn<() => Promise<string>>();

@Component({ template: `{{ data.value() }}` })
class Screen {
  readonly data = userData(load);
  readonly identityService = inject(IdentityService);
}

it('loads for each user, drops late replies, and keeps its value when a reload fails', async () => {
  localStorage.clear();
  TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
  const late = Promise.withResolvers<string>();
  load.mockReturnValueOnce(late.promise).mockResolvedValueOnce('second user');
  const fixture = TestBed.createComponent(Screen);
  const { data, identityService } = fixture.componentInstance;
  fixture.detectChanges();
  expect(load).not.toHaveBeenCalled();

  identityService.setIdentity({ Id: '1', Ticket: 't' });
  // The first call takes the pending reply, so the load for user 1 must start before user 2 logs
  // in.
  fixture.detectChanges();
  identityService.setIdentity({ Id: '2', Ticket: 'u' });
  fixture.detectChanges();
  late.resolve('first user');
  await vi.waitFor(() => expect(data.value()).toBe('second user'));

  load.mockRejectedValueOnce(new Error('系统繁忙'));
  data.reload();
  await fixture.whenStable();
  // Three calls: one for each user and the failed reload, which left the value alone.
  expect([load.mock.calls.length, data.value()]).toEqual([3, 'second user']);

  load.mockResolvedValueOnce('once more');
  listenNetworkStatus();
  // waitFor repeats the whole callback until the expectation holds, so both events are sent again
  // on each attempt.
  await vi.waitFor(() => {
    for (const event of ['offline', 'online']) window.dispatchEvent(new Event(event));
    expect(data.value()).toBe('once more');
  });
});
