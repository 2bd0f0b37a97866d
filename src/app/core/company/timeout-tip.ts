import { inject } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';

/** Makes the notice that the shown prices may have changed; the caller presents it. For fields. */
export function timeoutTip(): () => Promise<HTMLIonPopoverElement> {
  const ctrl = inject(PopoverController);
  return async () => {
    await (await ctrl.getTop())?.dismiss();
    const { TimeoutTipComponent } = await import('~/widgets/timeout-tip/timeout-tip.component');
    return ctrl.create({
      component: TimeoutTipComponent,
      componentProps: { ctrl },
      cssClass: ['ticket-changing', 'page-timeout'],
      mode: 'md',
    });
  };
}
