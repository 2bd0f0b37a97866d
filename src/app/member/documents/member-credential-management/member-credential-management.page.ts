import { Component, inject } from '@angular/core';
import { Routes } from '@angular/router';
import { Ionic } from '~/core/ionic';
import { CanDeactivateGuard } from '~/core/routes/can-deactivate.guard';
import { AuthorizeGuard } from '~/core/routes/guards';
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
  protected readonly langOpt = {
    ...documentTexts,
    inputenglishx: '请输入拼音/英文',
    inputenglishm: '请输入拼音/英文',
  };
}

export const MemberCredentialManagementPageModule: Routes = [
  {
    path: '',
    component: MemberCredentialManagementPage,
    canActivate: [AuthorizeGuard, StyleRouteGuard],
    canDeactivate: [CanDeactivateGuard],
  },
];
