/*
 * Lists the logged-in user's documents and opens the tapped one in the document screen.
 * OwnDocuments loads the records, and one FilteredList holds them for the rows, the refresher and
 * the load-more widget alike.
 */
import { Component, inject } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import type { DocumentRecord } from '../document-record';
import { DocumentScreen } from '../document-screen';
import { OwnDocuments } from '../own-documents';

/** The travellers of the user: himself, once for each document. */
@Component({
  selector: 'app-member-passenger',
  imports: [Ionic, BackButtonComponent, CredentialPipe, LoadMoreComponent, RefresherComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>旅客管理</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <app-refresher (ionRefresh)="credentials.refresh($event)">
        <ion-refresher-content refreshingText="正在加载..." />
      </app-refresher>
      <h2 class="ui-title ui-pad">旅客列表</h2>
      @for (traveller of credentials.items(); track traveller.Id) {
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
      <app-load-more [list]="credentials" />
    </ion-content>
  `,
})
export class MemberPassengerPage {
  private readonly ownDocuments = inject(OwnDocuments);
  private readonly documentScreen = inject(DocumentScreen);

  protected readonly credentials = new FilteredList<DocumentRecord, object>({
    filter: {},
    // Uses neither filter nor page, because load brings the documents in one go, already sorted by
    // type. Without an identity it gives an empty list, not an error; a failed credential request
    // does reject here.
    fetch: async () => {
      const documents = await this.ownDocuments.load();
      // load sets isModified to false on each record. The spread stands first so that true
      // replaces it, and onDetailPage hands this changed copy to the document screen.
      return documents.map((document) => ({ ...document, isModified: true }));
    },
  });

  constructor() {
    // The callback runs on a return to the screen too, so a document that was edited in the detail
    // screen shows its new values. A single load in the constructor would leave the old row
    // standing.
    entered(() => void this.credentials.reload());
  }

  protected onDetailPage(data: DocumentRecord): void {
    void this.documentScreen.open({ data });
  }
}

export const MemberPassengerPageModule = screenRoutes(MemberPassengerPage, StyleRouteGuard);
