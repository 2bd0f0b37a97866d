/*
 * Joins the English texts and a template of its own to the shared base class, which reads the
 * request, edits, saves and leaves. DocumentScreen loads this page as a modal when the route path
 * ends in '_en'; otherwise it is reached through the routes exported below.
 */
import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { CredentialsComponent } from '../credentials/credentials.component';
import { documentTextsEn } from '../document-texts';
import { MemberCredentialManagementBase } from './member-credential-management.base';

/** The English look: the document as it was opened stays in view below the form. */
@Component({
  selector: 'app-member-credential-management-en',
  imports: [Ionic, BackButtonComponent, CredentialPipe, CredentialsComponent, OrComponent],
  templateUrl: './member-credential-management-en.page.html',
})
export class MemberCredentialManagementEnPage extends MemberCredentialManagementBase {
  /**
   * The base leaves this member abstract, so each look has to name its texts.
   */
  protected readonly langOpt = documentTextsEn;
}

export const MemberCredentialManagementEnPageModule = screenRoutes(
  MemberCredentialManagementEnPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
