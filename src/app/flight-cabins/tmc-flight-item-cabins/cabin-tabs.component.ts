import { Component, input } from '@angular/core';
import { CabinList } from '~/flight-cabins/cabin-list/cabin-list';

/** Chooses between economy fares and all others. */
@Component({
  selector: 'app-cabin-tabs',
  template: `
    <div class="ui-tabs is-ink" role="tablist">
      @for (tab of tabs; track tab.value) {
        @let isActive = list().segmenttype() === tab.value;
        <button
          role="tab"
          [attr.aria-selected]="isActive"
          [class.active]="isActive"
          (click)="list().onSegmentChanged(tab.value)"
        >
          {{ tab.name }}
        </button>
      }
    </div>
  `,
})
export class CabinTabsComponent {
  readonly list = input.required<CabinList>();

  protected readonly tabs = [
    { value: 'normal', name: '经济/超经' },
    { value: 'others', name: '商务/头等' },
  ] as const;
}
