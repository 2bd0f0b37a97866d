/*
 * Checks what RememberedLogin keeps after a password or a mobile number has changed.
 */
import { smallStore } from '~/core/helper/small-store';
import { RememberedLogin } from './remembered-login';

describe('RememberedLogin', () => {
  afterEach(() => localStorage.clear());

  it.each([
    ['Travel123', 'Travel123', 'Winter2024'],
    ['Travel123', 'of someone else', ''],
    ['', 'Travel123', ''],
  ])('of "%s" a change of "%s" leaves "%s"', async (kept, old, left) => {
    const remembered = new RememberedLogin();
    await remembered.setPassword(kept);
    // The callback tells whether the kept password is the one being changed. A match takes the new
    // one, a mismatch forgets the kept one, and where none was kept none is added.
    await remembered.changePassword('Winter2024', (password) => password === old);
    expect(await remembered.getPassword()).toBe(left);
  });

  it('a new number replaces the old one wherever that logs in', () => {
    smallStore.set('loginname', 'staff');
    smallStore.set('loginmobile', '13800000001');
    // The login name "staff" differs from the old number and therefore stays.
    new RememberedLogin().changeMobile('13800000001', '13900001234');
    expect(smallStore.get('loginmobile')).toBe('13900001234');
    expect(smallStore.get('loginname')).toBe('staff');
  });
});
