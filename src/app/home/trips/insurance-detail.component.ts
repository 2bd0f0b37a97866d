import { Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { Ionic } from '~/core/ionic';
import { WebFrameComponent } from '~/platform/pages/web-frame.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/** The insurer's own page about an insurance. A modal. */
@Component({
  selector:
    'app-tab-tmc-trip-insuranc-detail, app-tab-tmc-trip-insuranc-detail_qlv, app-tab-public-trip-insuranc-detail',
  imports: [BackButtonComponent, Ionic, WebFrameComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button [backFn]="back" />
        <ion-title>{{ title() }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-plain" [scrollY]="false">
      <app-web-frame [url]="url()" [name]="title()" />
    </ion-content>
  `,
})
export class InsuranceDetailComponent {
  private readonly modals = inject(ModalController);

  readonly url = input<string>();
  readonly title = input('');

  protected readonly back = (): void => void this.modals.dismiss();
}
