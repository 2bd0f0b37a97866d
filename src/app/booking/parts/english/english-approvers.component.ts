import { Component, input } from '@angular/core';
import type { ApproverGroup, CombindInfo } from '~/booking/form/combind-info';
import { TimelineComponent, TimelineItemComponent } from '~/widgets/timeline/timeline.component';

/** Who approves a traveller's journey, level by level, in the English layout. */
@Component({
  selector: 'app-english-approvers',
  imports: [TimelineComponent, TimelineItemComponent],
  template: `
    @if (row().isShowApproveNode) {
      <h2 class="ui-title">Approved by:</h2>
      <app-timeline [hideLastTimeLineTail]="false">
        @for (group of row().credentialStaffApprovers; track $index) {
          <app-timeline-item>第{{ group.Tag }}级审批:{{ namesOf(group) }}</app-timeline-item>
        }
      </app-timeline>
    }
  `,
  styles: `
    h2 {
      padding: var(--app-space-12) var(--app-space-12) 0;
      font-size: var(--app-text-m);
    }
    app-timeline {
      display: block;
      padding: var(--app-space-8) var(--app-space-12);
    }
  `,
})
export class EnglishApproversComponent {
  readonly row = input.required<CombindInfo>();
  /** Says of a level that all its approvers have to agree, or any of them. */
  readonly rules = input<readonly [all: string, any: string]>(['All pass', 'Any pass']);

  protected namesOf({ approvers, Type }: ApproverGroup): string {
    const [all, any] = this.rules();
    return approvers.map(({ Name }) => `${Name}(${Number(Type) === 1 ? all : any})`).join(' ');
  }
}
