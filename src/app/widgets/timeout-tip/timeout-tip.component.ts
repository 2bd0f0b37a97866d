import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** What the tip asks of the controller that opened it. */
export interface TopOverlay {
  getTop(): Promise<{ dismiss(): Promise<boolean> } | undefined>;
}

/** Tells in a popover that a list has been open so long that its prices may have changed. */
@Component({
  selector: 'app-timeout-tip',
  imports: [IonButton],
  template: `
    <h2>温馨提示</h2>
    <p>{{ msg() || '您的停留时间过长，价格信息可能发生变动，请重新查询' }}</p>
    <ion-button expand="block" (click)="close()">我知道了</ion-button>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--app-space-16);
    }
    h2 {
      margin: 0;
      font-size: var(--app-text-l);
      font-weight: 600;
      text-align: center;
    }
    p {
      margin: var(--app-space-12) 0 var(--app-space-16);
    }
  `,
})
export class TimeoutTipComponent {
  readonly msg = input('');
  readonly ctrl = input<TopOverlay>();

  protected async close(): Promise<void> {
    await (await this.ctrl()?.getTop())?.dismiss();
  }
}
