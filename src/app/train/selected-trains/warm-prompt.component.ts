import { Component, inject } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { Ionic } from '~/core/ionic';

/** What to know about buying, refunding and changing railway tickets, as a popover. */
@Component({
  selector: 'app-warm-prompt',
  imports: [Ionic],
  templateUrl: './warm-prompt.component.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      max-height: min(600px, 80vh);
    }
    header {
      flex: none;
      background: var(--ion-color-secondary);
      color: var(--ion-color-secondary-contrast);
    }
    h2 {
      margin: 0;
      font-size: var(--app-text-l);
      font-weight: 600;
      line-height: 48px;
      text-align: center;
    }
    .body {
      min-height: 0;
      padding: 0 var(--app-space-16);
      overflow-y: auto;
      font-size: var(--app-text-s);
      line-height: 1.6;
    }
    h3 {
      margin: var(--app-space-16) 0 0;
      font-size: var(--app-text-m);
      font-weight: 600;
    }
    p {
      margin: var(--app-space-8) 0;
    }
    ol {
      margin: var(--app-space-8) 0;
      padding-left: var(--app-space-16);
    }
    .is-alert {
      color: var(--ion-color-danger);
    }
    footer {
      flex: none;
      padding: var(--app-space-12) var(--app-space-16);
    }
  `,
})
export class WarmPromptComponent {
  private readonly popovers = inject(PopoverController);

  protected onGoIt(): void {
    void this.popovers.dismiss();
  }
}
