import { defineCustomElement as defineActionSheet } from '@ionic/core/components/ion-action-sheet.js';
import { defineCustomElement as defineAlert } from '@ionic/core/components/ion-alert.js';
import { defineCustomElement as defineLoading } from '@ionic/core/components/ion-loading.js';
import { defineCustomElement as defineToast } from '@ionic/core/components/ion-toast.js';

export { NetworkPromptComponent } from '~/core/api/network-prompt/network-prompt.component';

/**
 * What tells the user of a failure. It loads right after the first screen, before it is needed: later
 * there may be no network. A dialog that is asked for earlier waits for it.
 */
export function defineDialogs(): void {
  defineActionSheet();
  defineAlert();
  defineLoading();
  defineToast();
}
