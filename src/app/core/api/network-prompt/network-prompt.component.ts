import { Component, ElementRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { CoreHelper } from '~/core/helper/core-helper';
import { networkBack } from '~/core/helper/sources';

/**
 * Tells what to check when there is no network; on iOS with a guide to the phone's settings. It goes
 * when the network is back.
 */
@Component({
  selector: 'app-network-prompt',
  imports: [IonButton],
  templateUrl: './network-prompt.component.html',
  styleUrl: './network-prompt.component.css',
})
export class NetworkPromptComponent {
  readonly isIos = CoreHelper.isIos;
  readonly isGuideShown = signal(false);

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    networkBack()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.close());
  }

  close(): void {
    void this.element.closest('ion-modal')?.dismiss(undefined, 'cancel');
  }
}
