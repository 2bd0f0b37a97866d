import { Component, inject, input, Signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { closeOutline, trashOutline } from 'ionicons/icons';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { PendingTraveller, staffFirst } from '~/travellers/picker/pending-travellers';

addIcons({ closeOutline, trashOutline });

/** Who is ticked in the picker, in a sheet over it. */
@Component({
  selector: 'app-pending-sheet',
  imports: [CredentialPipe, Ionic],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-title>已选择乘客</ion-title>
        <ion-buttons slot="end">
          <ion-button aria-label="关闭" (click)="close()">
            <ion-icon slot="icon-only" name="close-outline" />
          </ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <ion-list inset>
        @for (one of staffFirst(pending()()); track one.credential.Number) {
          @let document = one.credential;
          <ion-item [lines]="$last ? 'none' : 'inset'">
            <ion-label>
              <span class="notranslate">{{ document.Name }}</span> {{ document.OrgName }}
              <p>
                {{ document.TypeName || document.Type | credential }}：{{ document.HideNumber }}
              </p>
              <p class="ui-num">{{ document.Mobile }}</p>
            </ion-label>
            <ion-buttons slot="end">
              <ion-button color="danger" aria-label="删除" (click)="ask(one)">
                <ion-icon slot="icon-only" name="trash-outline" />
              </ion-button>
            </ion-buttons>
          </ion-item>
        }
      </ion-list>
      @if (!pending()().length) {
        <div class="ui-state">无数据</div>
      }
    </ion-content>
  `,
})
export class PendingSheetComponent {
  private readonly modals = inject(ModalController);

  readonly pending = input.required<Signal<readonly PendingTraveller[]>>();
  readonly remove = input.required<(traveller: PendingTraveller) => void>();

  protected readonly staffFirst = staffFirst;

  protected close(): void {
    void this.modals.dismiss();
  }

  protected async ask(traveller: PendingTraveller): Promise<void> {
    if (await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip())) this.remove()(traveller);
  }
}
