/*
 * Drives the invitation page through three answers of the server: accepted, already applied, and
 * refused. Each run first meets the two checks that stop it, a missing company and a blank name,
 * and then sends a complete record.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { HrInvitations } from '~/core/company/hr-invitations';
import { CoreHelper } from '~/core/helper/core-helper';
import { HrInvitationPage } from './hr-invitation.page';

// The spies sit on the shared CoreHelper; left in place, their calls would count in the next row
// as well.
afterEach(() => vi.restoreAllMocks());

it.each([
  [{ Status: true }, ['申请成功！', '如后台已通过申请，请重新登录'], true],
  [{ Status: false, Code: 'Exist' }, ['如后台已通过申请，请重新登录', '您已提交申请'], true],
  [{ Status: false, Message: '该邀请已失效' }, ['该邀请已失效'], false],
])('an application answered with %j', async (reply, texts, isDone) => {
  const invitationAdd = vi.fn(async () => reply);
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
  const goRoot = vi.spyOn(CoreHelper, 'goRoot').mockResolvedValue(true);
  TestBed.configureTestingModule({
    providers: [provideRouter([]), { provide: HrInvitations, useValue: { invitationAdd } }],
  });
  const page = TestBed.createComponent(HrInvitationPage).componentInstance;
  await Promise.resolve(); // the screen reads its query once it is whole
  page['change']({ gender: '女', number: '1024', name: ' ' });
  await page['onAddInvitation'](); // nobody knows for which company
  expect(alert).toHaveBeenCalledExactlyOnceWith('邀请信息不完整，请重新打开邀请链接');
  // Forgets the alert about the incomplete invitation but keeps the stubbed answer, so that the
  // later comparison sees just the alerts of sending.
  alert.mockClear();
  const toast = vi.spyOn(CoreHelper, 'toast').mockResolvedValue(null);
  page['change']({ hrId: '7' });
  await page['onAddInvitation']();
  expect(toast).toHaveBeenCalledExactlyOnceWith('姓名必填', 2000, 'middle');
  page['change']({ name: '李雨桐' });
  // Both calls start before either has ended. One request and one set of alerts must come out of
  // them.
  await Promise.all([page['onAddInvitation'](), page['onAddInvitation']()]); // a double tap
  expect(invitationAdd).toHaveBeenCalledOnce();
  expect(alert.mock.calls.map(([text]) => text)).toEqual(texts);
  expect(goRoot).toHaveBeenCalledTimes(isDone ? 1 : 0);
});
