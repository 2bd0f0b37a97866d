import { CoreHelper } from '~/core/helper/core-helper';

/** Makes the notice that the shown prices may have changed; the caller presents it. `msg`: in other words. */
export async function showTimeoutPop(msg = ''): Promise<HTMLIonPopoverElement> {
  const ctrl = CoreHelper.popoverController;
  await (await ctrl.getTop())?.dismiss();
  const { TimeoutTipComponent } = await import('~/widgets/timeout-tip/timeout-tip.component');
  return ctrl.create({
    component: TimeoutTipComponent,
    componentProps: { ctrl, msg },
    cssClass: ['ticket-changing', 'page-timeout'],
  });
}
