import { Component, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { Ionic } from '~/core/ionic';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import type { DocumentRecord } from '../document-record';
import { DocumentScreen } from '../document-screen';
import { OwnDocuments } from '../own-documents';

/** The travellers of the user: himself, once for each document. */
@Component({
  selector: 'app-member-passenger',
  imports: [Ionic, BackButtonComponent, CredentialPipe, RefresherComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>旅客管理</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <app-refresher (ionRefresh)="pull($event)">
        <ion-refresher-content refreshingText="正在加载..." />
      </app-refresher>
      <h2 class="ui-title ui-pad">旅客列表</h2>
      @for (traveller of credentials(); track traveller.Id) {
        <ion-list inset>
          <ion-item button detail lines="none" (click)="onDetailPage(traveller)">
            <ion-label class="notranslate">
              {{ traveller.Name }}
              <p class="ui-num">{{ traveller.HideNumber }}</p>
            </ion-label>
            <ion-note slot="end">{{ traveller.Type | credential }}</ion-note>
          </ion-item>
        </ion-list>
      }
    </ion-content>
  `,
})
export class MemberPassengerPage {
  private readonly ownDocuments = inject(OwnDocuments);
  private readonly documentScreen = inject(DocumentScreen);

  protected readonly credentials = signal<readonly DocumentRecord[]>([]);

  constructor() {
    entered(() => void this.doRefresh());
  }

  protected async pull(event: RefresherCustomEvent): Promise<void> {
    await this.doRefresh();
    await event.target.complete();
  }

  protected onDetailPage(data: DocumentRecord): void {
    void this.documentScreen.open({ data });
  }

  private async doRefresh(): Promise<void> {
    const documents = await this.ownDocuments.load();
    this.credentials.set(documents.map((document) => ({ ...document, isModified: true })));
  }
}

export const MemberPassengerPageModule = screenRoutes(MemberPassengerPage, StyleRouteGuard);
