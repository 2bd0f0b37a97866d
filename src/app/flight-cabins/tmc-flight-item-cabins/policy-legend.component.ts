import { Component, input } from '@angular/core';

/** What the colours of the fares mean. */
@Component({
  selector: 'app-policy-legend',
  template: `
    @if (heading()) {
      <h2 class="ui-title">{{ heading() }}</h2>
    }
    <span class="ion-color-success">绿色代表符合差标</span>
    <span class="ion-color-warning">黄色代表违规可以预订</span>
    <span class="ion-color-danger">红色代表违规不可预订</span>
  `,
  host: { '[class.ui-pad]': 'heading()' },
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--app-space-4) var(--app-space-12);
      font-size: var(--app-text-s);
    }
    span {
      color: var(--ion-color-base);
    }
  `,
})
export class PolicyLegendComponent {
  /** Makes a panel of it. */
  readonly heading = input('');
}
