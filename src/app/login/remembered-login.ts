import { Injectable } from '@angular/core';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { SecureStore } from '~/core/helper/secure-store';
import { smallStore } from '~/core/helper/small-store';

const key = SmallKeys.password;

/**
 * What the login screen fills in: the last account's name and number, and its password if the user
 * wants it kept. A browser keeps that until it is reloaded.
 */
@Injectable({ providedIn: 'root' })
export class RememberedLogin {
  private held = '';

  async getPassword(): Promise<string> {
    const plain = smallStore.get<string>(key); // earlier versions kept it in plain sight
    if (plain) {
      await this.setPassword(plain);
      smallStore.set(key, null);
    }
    return SecureStore.available() ? ((await SecureStore.get(key)) ?? '') : this.held;
  }

  /** An empty one is forgotten. */
  async setPassword(password: string): Promise<void> {
    if (!SecureStore.available()) this.held = password;
    else if (password) await SecureStore.set(key, password);
    else await SecureStore.remove(key);
  }

  /**
   * An old password would keep its user out. The new one takes its place where the old one proves to be
   * his, as others may use the phone; else nothing is remembered.
   */
  async changePassword(password: string, isHis: (old: string) => boolean): Promise<void> {
    try {
      const old = await this.getPassword();
      if (old) await this.setPassword(isHis(old) ? password : '');
    } catch (failure) {
      console.error('Remembered password', failure); // the password itself has been changed
    }
  }

  changeMobile(old: string, mobile: string): void {
    for (const name of [SmallKeys.loginName, SmallKeys.loginMobile])
      if (old && smallStore.get(name) === old) smallStore.set(name, mobile);
  }
}
