import { booleanAttribute, Component, input, output } from '@angular/core';

/** The fixed travel notice of the search, list and booking screens. */
@Component({
  selector: 'app-notice-contents',
  template: `
    <header>
      <button type="button" aria-label="关闭" (click)="onClose.emit()">×</button>
      <h2>公告内容</h2>
    </header>
    <h3>国内出行提示</h3>
    <p>
      各地疫情防控措施变动频繁，请您在出行前向出发地、目的地及中转地的有关部门确认检测报告的时限要求和到达后的管理规定，以免影响行程。
    </p>
    @if (isTrain()) {
      <h3>特别提醒</h3>
      <p>
        铁路车票预售期临时调整为15天（含当天）。随着客流逐步恢复，铁路部门将适时加开列车，请您以实际查询结果为准。
      </p>
    }
  `,
  host: { class: 'ui-card' },
  styles: `
    header {
      display: flex;
      align-items: center;
      justify-content: center;
      position: relative;
    }
    button {
      position: absolute;
      inset-inline-start: calc(-1 * var(--app-space-12));
      width: var(--app-tap);
      height: var(--app-tap);
      color: var(--ion-color-medium);
      font-size: var(--app-text-2xl);
    }
    h2 {
      margin: var(--app-space-8) 0;
      font-size: var(--app-text-l);
      font-weight: 600;
    }
    h3 {
      margin: var(--app-space-12) 0 var(--app-space-4);
      font-size: var(--app-text-m);
      font-weight: 600;
    }
    p {
      margin: 0;
      color: var(--ion-color-medium);
    }
  `,
})
export class NoticeContentsComponent {
  /** Adds the notice on the railway's presale period. */
  readonly isTrain = input(false, { transform: booleanAttribute });
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the screens know it by this name
  readonly onClose = output<void>();
}
