/*
 * Gives the member-credential logic of the base class a screen of its own, together with the help
 * service and the texts for its template. The exported routes put two guards in front of it.
 */
import { Component, inject } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CredentialsComponent } from '../credentials/credentials.component';
import { documentTexts } from '../document-texts';
import { DocumentHelp } from '../help/document-help';
import { MemberCredentialManagementBase } from './member-credential-management.base';

@Component({
  selector: 'app-member-credential-management',
  imports: [Ionic, BackButtonComponent, CredentialsComponent],
  templateUrl: './member-credential-management.page.html',
  styles: `
    p {
      margin: 0;
      padding: 0 var(--app-space-24) var(--app-space-8);
    }
    b {
      color: var(--ion-color-danger);
    }
  `,
})
export class MemberCredentialManagementPage extends MemberCredentialManagementBase {
  protected readonly help = inject(DocumentHelp);
  /**
   * The shared texts are spread first, so that the two prompts written here win over entries with
   * the same key. The result is a new object, and documentTexts stays unchanged for the other
   * screens that use it.
   */
  protected readonly langOpt = {
    ...documentTexts,
    inputenglishx: '请输入拼音/英文',
    inputenglishm: '请输入拼音/英文',
  };
}

export const MemberCredentialManagementPageModule = screenRoutes(
  MemberCredentialManagementPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
