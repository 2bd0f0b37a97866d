/*
 * Shows the user's own documents and leads to the screen that adds or changes one. The list is
 * loaded again whenever the screen is entered, so what was saved elsewhere appears on the way
 * back. Deleting happens here, after a question, and ends with another load.
 */
import { Component, inject, signal } from '@angular/core';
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
import { FilteredList } from '~/core/load/filtered-list';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { MemberService } from '~/core/member/member.service';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import type { DocumentRecord } from '../document-record';
import { DocumentScreen } from '../document-screen';
import { OwnDocuments } from '../own-documents';

// Registers the icons with ionicons, so that they can be used by name.
addIcons({ addOutline, chevronDownCircleOutline, chevronUpCircleOutline, pencil, trashOutline });

/** The user's own identity documents. */
@Component({
  selector: 'app-member-credential-list',
  imports: [Ionic, BackButtonComponent, CredentialPipe, LoadMoreComponent, RefresherComponent],
  templateUrl: './member-credential-list.page.html',
  styleUrl: './member-credential-list.page.css',
})
export class MemberCredentialListPage {
  private readonly ownDocuments = inject(OwnDocuments);
  private readonly memberService = inject(MemberService);
  private readonly documentScreen = inject(DocumentScreen);

  /**
   * The filter stays empty: fetch takes nothing from it and asks for the user's documents as they
   * are.
   */
  protected readonly credentials = new FilteredList<DocumentRecord, object>({
    filter: {},
    fetch: () => this.ownDocuments.load(),
  });
  /** The documents after the first are shown. */
  protected readonly handleItemsFlag = signal(false);

  constructor() {
    entered(() => void this.credentials.reload()); // one may have been changed meanwhile
  }

  protected handleOtherItems(): void {
    this.handleItemsFlag.update((isShown) => !isShown);
  }

  protected onAdd(): void {
    // Without a Type the management screen begins with an ID card.
    void this.documentScreen.open({ addNew: true });
  }

  protected handleEdit(data: DocumentRecord): void {
    // Works on a copy, so the record in the list stays unmarked. The mark opens the form there and
    // makes that screen ask before it is left unsaved.
    void this.documentScreen.open({ data: { ...data, isModified: true } });
  }

  protected async handleDelete(document: DocumentRecord): Promise<void> {
    // A refusal ends here, before anything is sent.
    if (!(await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip()))) return;
    try {
      // The removal is awaited first; a load started earlier could still bring the deleted
      // document back into view. If the removal fails, the list stays as it was.
      await this.memberService.removeCredentials(document);
      await this.credentials.reload();
    } catch (failure) {
      // Reached by a failed removal and by a failed reload that throws, so an alert does not prove
      // that the document still exists.
      void CoreHelper.alert(failure);
    }
  }
}

export const MemberCredentialListPageModule = screenRoutes(
  MemberCredentialListPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
