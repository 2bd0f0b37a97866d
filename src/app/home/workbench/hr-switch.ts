import { computed, inject, signal } from '@angular/core';
import type { HrEntity } from '~/core/company/company.records';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { SingleRun } from '~/core/load/single-run';
import { userData } from '~/core/load/user-data';

/** Which of the companies that employ him the user acts for. For the fields of screens. */
export class HrSwitch {
  private readonly hrService = inject(HrService);
  private readonly identityService = inject(IdentityService);
  private readonly run = new SingleRun();
  private readonly hrs = userData(async () =>
    this.hrService.getHrId() ? this.hrService.getHrs() : [],
  );
  /** Chosen, while the server has not confirmed it yet. */
  private readonly chosen = signal<HrEntity | undefined>(undefined);

  readonly items = computed(() => this.hrs.value() ?? []);
  readonly hasChoice = computed(() => this.items().length > 1);
  readonly selected = computed(
    () => this.chosen() ?? this.items().find(({ IsIdentity }) => IsIdentity) ?? this.items()[0],
  );

  readonly isSame = (one?: HrEntity, other?: HrEntity): boolean =>
    one && other ? one.Number === other.Number : one === other;

  /** All that belongs to the user follows from the new identity. A failure leaves him where he was. */
  async choose(hr: HrEntity): Promise<void> {
    if (this.isSame(hr, this.selected())) return;
    await this.run.run(async () => {
      this.chosen.set(hr);
      try {
        const { TicketId } = await this.hrService.changeHr(hr);
        const identity = await this.identityService.checkTicketAsync(TicketId);
        if (!identity?.Ticket) {
          await this.identityService.checkTicketAsync(CoreHelper.getTicket());
          throw '公司切换失败，请稍后重试';
        }
        await this.hrService.getHrs(); // the list tells the choice from now on
        this.chosen.set(undefined);
      } catch (failure) {
        this.chosen.set(undefined);
        await CoreHelper.alert(failure);
      }
    });
  }
}
