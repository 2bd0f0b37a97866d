import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { expect, it, vi } from 'vitest';
import { BackService } from '~/core/back';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from './identity.service';
import { UserSwitch } from './user-switch';

it('names the owner of an order only where the message stays', async () => {
  const home = Promise.withResolvers<void>();
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  const follow = vi.fn(() => home.promise); // closes what is open by then
  TestBed.configureTestingModule({
    providers: [provideRouter([]), { provide: BackService, useValue: { follow } }],
  });
  CoreHelper.Router = TestBed.inject(Router);
  TestBed.inject(IdentityService).setIdentity({ Id: '8', Ticket: 't', Numbers: {} });
  const userSwitch = TestBed.inject(UserSwitch);
  const former = { user: 'former', id: '7', name: '李雨桐' };
  void userSwitch.leave(former);
  const told = userSwitch.tellOwner(former); // his order was made meanwhile
  await vi.waitFor(() => expect(follow).toHaveBeenCalled());
  expect(alert).not.toHaveBeenCalled();
  home.resolve();
  await told;
  expect(alert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('李雨桐'));
});
