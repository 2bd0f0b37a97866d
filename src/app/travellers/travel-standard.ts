import { inject, Injectable } from '@angular/core';
import { HrService } from '~/core/company/hr.service';
import { Overlays } from '~/core/overlays';
import type { StaffPolicy } from '~/core/records/people';

/** Shows who books only for himself what his company allows him. */
@Injectable({ providedIn: 'root' })
export class TravelStandard {
  private readonly hrService = inject(HrService);
  private readonly overlays = inject(Overlays);

  /** `linesOf`: what the policy says of the product; without any nothing is shown. */
  async show(linesOf: (policy: StaffPolicy) => readonly string[] | undefined): Promise<void> {
    if (!(await this.hrService.isSelfBookType())) return;
    const staff =
      (await this.hrService.getStaffAsync()) ?? (await this.hrService.getStaffAsync(true));
    const details = linesOf(staff?.Policy ?? {});
    if (!details?.length) return;
    const { ShowStandardDetailsComponent } =
      await import('./show-standard-details/show-standard-details.component');
    const cssClass = 'ticket-changing';
    await this.overlays.popover(ShowStandardDetailsComponent, { details }, { cssClass });
  }
}
