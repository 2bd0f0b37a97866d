import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component, DestroyRef, inject, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { BackService } from '~/core/back';
import { Ionic } from '~/core/ionic';
import { VerifyCodeComponent } from './verify-code.component';

addIcons({ closeOutline });

/**
 * Makes sure that a human asks for an SMS code. Covers the screen for as long as its host shows it;
 * after a failed attempt the user tries again.
 */
@Component({
  selector: 'app-slidvalidate-com',
  imports: [CdkTrapFocus, Ionic, VerifyCodeComponent],
  template: `
    <div role="dialog" aria-modal="true" cdkTrapFocus cdkTrapFocusAutoCapture>
      <button type="button" aria-label="关闭" (click)="closed.emit()">
        <ion-icon name="close-outline" />
      </button>
      <app-verify-code (verifyresult)="slideEvent.emit($event)" />
    </div>
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0;
      z-index: 100;
      display: grid;
      place-items: center;
      background: var(--app-page);
      user-select: none;
    }

    button {
      position: absolute;
      top: var(--ion-safe-area-top);
      left: 4px;
      width: 44px;
      height: 44px;
      color: inherit;
      font-size: var(--app-text-2xl);
    }
  `,
})
export class SlideValidateComponent {
  /** Whether the attempt passed. */
  readonly slideEvent = output<boolean>();
  /** The user gives up. */
  readonly closed = output<void>();

  constructor() {
    inject(DestroyRef).onDestroy(inject(BackService).cover(() => this.closed.emit()));
  }
}
