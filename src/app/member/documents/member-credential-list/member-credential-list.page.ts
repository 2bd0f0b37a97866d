import { Component, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { addIcons } from 'ionicons';
import {
  addOutline,
  chevronDownCircleOutline,
  chevronUpCircleOutline,
  pencil,
  trashOutline,
} from 'ionicons/icons';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { MemberService } from '~/core/member/member.service';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import type { DocumentRecord } from '../document-record';
import { DocumentScreen } from '../document-screen';
import { OwnDocuments } from '../own-documents';

addIcons({ addOutline, chevronDownCircleOutline, chevronUpCircleOutline, pencil, trashOutline });

/** The user's own identity documents. */
@Component({
  selector: 'app-member-credential-list',
  imports: [Ionic, BackButtonComponent, CredentialPipe, RefresherComponent],
  templateUrl: './member-credential-list.page.html',
  styleUrl: './member-credential-list.page.css',
})
export class MemberCredentialListPage {
  private readonly ownDocuments = inject(OwnDocuments);
  private readonly memberService = inject(MemberService);
  private readonly documentScreen = inject(DocumentScreen);

  protected readonly credentials = signal<readonly DocumentRecord[]>([]);
  /** The documents after the first are shown. */
  protected readonly handleItemsFlag = signal(false);

  constructor() {
    entered(() => void this.getCredentials());
  }

  protected async doRefresh(event: RefresherCustomEvent): Promise<void> {
    await this.getCredentials();
    await event.target.complete();
  }

  protected handleOtherItems(): void {
    this.handleItemsFlag.update((isShown) => !isShown);
  }

  protected onAdd(): void {
    void this.documentScreen.open({ addNew: true });
  }

  protected handleEdit(data: DocumentRecord): void {
    void this.documentScreen.open({ data: { ...data, isModified: true } });
  }

  protected async handleDelete(document: DocumentRecord): Promise<void> {
    if (!(await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip()))) return;
    try {
      await this.memberService.removeCredentials(document);
      await this.getCredentials();
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  private async getCredentials(): Promise<void> {
    this.credentials.set(await this.ownDocuments.load());
  }
}

export const MemberCredentialListPageModule = screenRoutes(
  MemberCredentialListPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
