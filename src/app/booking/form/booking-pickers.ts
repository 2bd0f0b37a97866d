import { inject, Injectable, Type } from '@angular/core';
import type { OrganizationEntity, SelectItem } from '~/core/company/company.records';
import { Overlays } from '~/core/overlays';
import type { IllegalReasonEntity } from '~/core/records/booking';
import type { Approver, CodedName } from '~/core/records/people';
import type { CostCenter } from './combind-info';
import { OrganizationComponent } from './organization/organization.component';
import { approverOf, costCenterOf } from './rules/chosen-items';
import { SearchApprovalComponent } from './search-approval/search-approval.component';
import { SearchCostCenterComponent } from './search-costcenter/search-costcenter.component';
import { SelectComponent } from './select/select.component';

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

  /** Why a booking breaks the travel policy. */
  illegalReason(reasons: readonly IllegalReasonEntity[]): Promise<string | undefined> {
    const data = reasons.map(({ Name }) => ({ label: Name, value: Name }));
    const inputs = { data, label: '超标原因' };
    return this.overlays.popover(SelectComponent, inputs, { cssClass: 'ui-dialog' });
  }

  private search<R>(component: Type<unknown>): Promise<R | undefined> {
    return this.overlays.modal(component, {}, { backdropDismiss: false });
  }
}
