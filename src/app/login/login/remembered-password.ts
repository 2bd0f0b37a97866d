import { Injectable } from '@angular/core';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { SecureStore } from '~/core/helper/secure-store';
import { smallStore } from '~/core/helper/small-store';

const key = SmallKeys.password;

/** The last account's password, if the user wants it kept. A browser keeps it until it is reloaded. */
@Injectable({ providedIn: 'root' })
export class RememberedPassword {
  private held = '';

  async get(): Promise<string> {
    const plain = smallStore.get<string>(key); // earlier versions kept it in plain sight
    if (plain) {
      await this.set(plain);
      smallStore.set(key, null);
    }
    return SecureStore.available() ? ((await SecureStore.get(key)) ?? '') : this.held;
  }

  /** An empty one is forgotten. */
  async set(password: string): Promise<void> {
    if (!SecureStore.available()) this.held = password;
    else if (password) await SecureStore.set(key, password);
    else await SecureStore.remove(key);
  }
}
