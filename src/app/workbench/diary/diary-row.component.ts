/*
 * Shows one diary as labelled values, from its content to the reply. The diary comes in through a
 * required input, and both times pass through shownTime, which leaves the place empty where the
 * server means no date.
 */
import { Component, input } from '@angular/core';
import type { DiaryEntity } from '../bpm-records';
import { shownTime } from '../shown-time';

@Component({
  selector: 'app-diary-row',
  template: `
    @let diary = item();
    <dl class="ui-kv">
      <dt>工作内容</dt>
      <dd>{{ diary.Content }}</dd>
      <dt>状态</dt>
      <dd>{{ diary.StatusName }}</dd>
      <dt>计划完成时间</dt>
      <dd class="ui-num">{{ shownTime(diary.PlanTime) }}</dd>
      <dt>实际完成时间</dt>
      <dd class="ui-num">{{ shownTime(diary.FinishTime) }}</dd>
      <dt>回复内容</dt>
      <dd>{{ diary.Reply }}</dd>
    </dl>
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      padding-bottom: var(--app-space-8);
    }
  `,
})
export class DiaryRowComponent {
  readonly item = input.required<DiaryEntity>();

  protected readonly shownTime = shownTime;
}
