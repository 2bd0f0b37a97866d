import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { CoreHelper } from '~/core/helper/core-helper';

/** Tells what to check when there is no network; on iOS with a guide to the phone's settings. */
@Component({
  selector: 'app-network-prompt',
  imports: [IonButton],
  templateUrl: './network-prompt.component.html',
  styleUrl: './network-prompt.component.css',
})
export class NetworkPromptComponent {
  readonly isIos = CoreHelper.isIos;
  readonly isGuideShown = signal(false);

  private readonly modals = inject(ModalController);

  close(): void {
    void this.modals.dismiss(undefined, 'cancel');
  }
}
