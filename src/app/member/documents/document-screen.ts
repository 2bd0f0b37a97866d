import { inject, Injectable, type Type } from '@angular/core';
import { Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import type { CredentialsType } from '~/core/records/enums';
import type { DocumentRecord } from './document-record';
import type { MemberCredentialManagementBase } from './member-credential-management/member-credential-management.base';

/** What the document screen is opened for. */
export interface DocumentRequest {
  /** Starts a new document. */
  addNew?: boolean;
  /** What the new document is, where the form does not begin with an ID card. */
  Type?: CredentialsType;
  /** The staff member whom the new document belongs to. */
  StaffId?: string;
  /** The document is that of a traveller outside the company. */
  noEmFlag?: boolean;
  /** The document to change. */
  data?: DocumentRecord;
}

/**
 * Opens the screen that adds and changes documents. A document travels beside the address, not in it:
 * addresses stay in a browser's history.
 */
@Injectable({ providedIn: 'root' })
export class DocumentScreen {
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);

  async open({ data, ...query }: DocumentRequest): Promise<void> {
    await CoreHelper.go(CoreHelper.getRoutePath('member-credential-management'), {
      queryParams: query,
      ...(data && { state: { document: data } }),
    });
  }

  /** Over an open modal, which keeps its state; settles when it has closed. */
  async openAsModal(request: DocumentRequest): Promise<void> {
    const isEnglish = CoreHelper.getRoutePath('member-credential-management').endsWith('_en');
    const screen: Promise<Type<MemberCredentialManagementBase>> = isEnglish
      ? import('./member-credential-management/member-credential-management-en.page').then(
          (file) => file.MemberCredentialManagementEnPage,
        )
      : import('./member-credential-management/member-credential-management.page').then(
          (file) => file.MemberCredentialManagementPage,
        );
    await this.overlays.modal<MemberCredentialManagementBase, void>(screen, { request });
  }

  /** The document that the screen being opened was given. Older links have it in the address. */
  given(data?: string): DocumentRecord | undefined {
    const way = this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation();
    const state = way?.extras.state as { document?: DocumentRecord } | undefined;
    return state?.document ?? readDocument(data);
  }
}

/** Nothing when the text is no record. */
function readDocument(text?: string): DocumentRecord | undefined {
  try {
    const record: unknown = JSON.parse(text ?? '');
    return record && typeof record === 'object' && !Array.isArray(record) ? record : undefined;
  } catch {
    return undefined;
  }
}
