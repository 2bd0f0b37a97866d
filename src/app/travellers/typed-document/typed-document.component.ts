import { Component, inject, input, linkedSignal, viewChild } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import type { CredentialsType } from '~/core/records/enums';
import { CredentialsComponent } from '~/member/documents/credentials/credentials.component';
import { asBooked, type TypedDocument } from '~/travellers/tmc-select-passenger/staff-choice';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/** A document that was typed while booking, to be put right. The modal closes with it. */
@Component({
  selector: 'app-typed-document',
  imports: [BackButtonComponent, CredentialsComponent, Ionic],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button [backFn]="close" />
        <ion-title>编辑证件</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <app-credentials-comp [(credential)]="typed" [filteredCredentialsTypes]="leftOut()" />
    </ion-content>
    <ion-footer>
      <div class="ui-bar">
        <ion-button [disabled]="saving.running()" (click)="save()">保存</ion-button>
      </div>
    </ion-footer>
  `,
})
export class TypedDocumentComponent {
  private readonly modals = inject(ModalController);
  private readonly form = viewChild.required(CredentialsComponent);

  readonly document = input.required<TypedDocument>();
  /** Types that the product does not take. */
  readonly leftOut = input<readonly CredentialsType[]>([]);

  protected readonly typed = linkedSignal(this.document);
  protected readonly saving = new SingleRun();
  protected readonly close = (): Promise<boolean> => this.modals.dismiss();

  protected async save(): Promise<void> {
    await this.saving.run(async () => {
      if (await this.form().saveModify()) await this.modals.dismiss(asBooked(this.typed()));
    });
  }
}
