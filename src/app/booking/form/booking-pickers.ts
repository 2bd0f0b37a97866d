import { inject, Injectable, type InputSignal, Type } from '@angular/core';
import type { OrganizationEntity, SelectItem } from '~/core/company/company.records';
import { screenClass } from '~/core/helper/screen-classes';
import { Overlays } from '~/core/overlays';
import type { IllegalReasonEntity } from '~/core/records/booking';
import type { CredentialsType } from '~/core/records/enums';
import type { Approver, CodedName, CredentialsEntity } from '~/core/records/people';
import type { CostCenter } from './combind-info';
import { OrganizationComponent } from './organization/organization.component';
import { approverOf, costCenterOf } from './rules/chosen-items';
import { SearchApprovalComponent } from './search-approval/search-approval.component';
import { SearchCostCenterComponent } from './search-costcenter/search-costcenter.component';
import { SelectComponent } from './select/select.component';

interface DocumentScreen {
  document: InputSignal<CredentialsEntity>;
  leftOut: InputSignal<readonly CredentialsType[]>;
}

/** What can be looked up while a booking form is filled in. Each gives nothing when the user goes back. */
@Injectable({ providedIn: 'root' })
export class BookingPickers {
  private readonly overlays = inject(Overlays);

  async organization(): Promise<CodedName | undefined> {
    const found = await this.search<OrganizationEntity>(OrganizationComponent);
    return found && { Code: found.Code, Name: found.Name };
  }

  async costCenter(): Promise<CostCenter | undefined> {
    const found = await this.search<SelectItem>(SearchCostCenterComponent);
    return found && costCenterOf(found);
  }

  async approver(): Promise<Approver | undefined> {
    const found = await this.search<SelectItem>(SearchApprovalComponent);
    return found && approverOf(found);
  }

  /** Puts a document right that was typed while booking. */
  async typedDocument(
    document: CredentialsEntity,
    leftOut: readonly CredentialsType[],
  ): Promise<CredentialsEntity | undefined> {
    const screen = (await screenClass('TypedDocumentComponent')) as Type<DocumentScreen>;
    return this.overlays.modal(screen, { document, leftOut });
  }

  /** Why a booking breaks the travel policy. */
  illegalReason(reasons: readonly IllegalReasonEntity[]): Promise<string | undefined> {
    const data = reasons.map(({ Name }) => ({ label: Name, value: Name }));
    const inputs = { data, label: '超标原因' };
    return this.overlays.popover(SelectComponent, inputs);
  }

  private search<R>(component: Type<unknown>): Promise<R | undefined> {
    return this.overlays.modal(component, {}, { backdropDismiss: false });
  }
}
