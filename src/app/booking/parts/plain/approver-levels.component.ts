import { Component, input } from '@angular/core';
import type { ApproverGroup, CombindInfo } from '~/booking/form/combind-info';
import { englishWords } from './plain-words';
import { TimelineComponent, TimelineItemComponent } from '~/widgets/timeline/timeline.component';

/** Who approves a traveller's journey, level by level. */
@Component({
  selector: 'app-approver-levels',
  imports: [TimelineComponent, TimelineItemComponent],
  template: `
    @if (row().isShowApproveNode) {
      <h2 class="ui-title">{{ texts().approvers }}</h2>
      <app-timeline [hideLastTimeLineTail]="false">
        @for (group of row().credentialStaffApprovers; track $index) {
          <app-timeline-item
            >{{ texts().level(group.Tag) }}
            @for (approver of group.approvers; track $index) {
              <span class="notranslate">{{ approver.Name }}</span>({{ agreementOf(group) }})
            }
          </app-timeline-item>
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
export class ApproverLevelsComponent {
  readonly row = input.required<CombindInfo>();
  readonly texts = input(englishWords);

  protected agreementOf({ Type }: ApproverGroup): string {
    const { all, any } = this.texts();
    return Number(Type) === 1 ? all : any;
  }
}
