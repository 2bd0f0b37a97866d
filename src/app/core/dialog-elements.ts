import { defineCustomElement as defineActionSheet } from '@ionic/core/components/ion-action-sheet.js';
import { defineCustomElement as defineAlert } from '@ionic/core/components/ion-alert.js';
import { defineCustomElement as defineLoading } from '@ionic/core/components/ion-loading.js';
import { defineCustomElement as defineToast } from '@ionic/core/components/ion-toast.js';

export { NetworkPromptComponent } from '~/core/api/network-prompt/network-prompt.component';

/**
 * What tells the user of a failure. It has a file of its own, so that the first screen need not wait
 * for it; the kit's controllers wait for their elements. See `loadDialogs`.
 */
export function defineDialogs(): void {
  defineActionSheet();
  defineAlert();
  defineLoading();
  defineToast();
}
