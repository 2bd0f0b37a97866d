import { Injectable } from '@angular/core';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';

/** Speaks short texts aloud while the user has that switched on. */
@Injectable({ providedIn: 'root' })
export class TtsService {
  getEnabled(): boolean {
    return !!CoreHelper.getStorage<boolean>(SmallKeys.speech);
  }

  setEnabled(isEnabled = false): void {
    CoreHelper.setStorage(SmallKeys.speech, isEnabled);
  }

  async speak(text: string): Promise<void> {
    throw new Error(`Speaking is not built yet: ${text}`);
  }
}
