import { Component, input } from '@angular/core';
import type { ApproverGroup, CombindInfo } from '~/booking/form/combind-info';
import { Ionic } from '~/core/ionic';
import { TimelineComponent, TimelineItemComponent } from '~/widgets/timeline/timeline.component';
import type { BookLook } from './book-look';

/** The approvers that the company has set for a traveller, level by level. */
@Component({
  selector: 'app-approver-chain',
  imports: [Ionic, TimelineComponent, TimelineItemComponent],
  template: `
    @let levels = row().credentialStaffApprovers;
    @if (row().isShowApproveNode && (look() === 'en' || levels.length)) {
      <ion-item class="ui-row">
        <span>审批人</span>
        <div>
          @if (levels.length > 1) {
            <app-timeline>
              @for (group of levels; track $index) {
                <app-timeline-item
                  >第{{ $index + 1 }}级审批:
                  <span class="notranslate">{{ namesOf(group) }}</span></app-timeline-item
                >
              }
            </app-timeline>
          } @else if (levels[0]; as group) {
            <span class="notranslate">{{ namesOf(group) }}</span>
          }
        </div>
      </ion-item>
    }
  `,
})
export class ApproverChainComponent {
  readonly row = input.required<CombindInfo>();
  readonly look = input<BookLook>('default');

  protected namesOf({ approvers }: ApproverGroup): string {
    return approvers.map(({ Name }) => Name).join(' / ');
  }
}
