import { Component, input, model } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { type HotelFilterTab, type HotelPanels } from '../rules/hotel-panels';
import { ChoiceGroupComponent } from './choice-group.component';
import { panelTexts } from './panel-texts';

/** Brands and amenities, each kind under a tab of its own. */
@Component({
  selector: 'app-hotel-filter',
  imports: [ChoiceGroupComponent, Ionic],
  template: `
    <div class="ui-split">
      <div class="ui-side">
        @for (each of tabs(); track each.tag) {
          <button [active]="tab() === $index" (click)="tab.set($index)">
            <span [class.ui-dot]="hasFilterItem(each)">{{ each.label }}</span>
          </button>
        }
      </div>
      <div class="ui-main">
        @for (group of tabs()[tab()]?.groups; track group.id) {
          <app-choice-group [(draft)]="draft" [group]="group" [any]="langOpt().any" isWrapping />
        }
      </div>
    </div>
  `,
  styleUrl: './panel-columns.css',
})
export class HotelFilterComponent {
  readonly draft = model.required<HotelPanels>();
  readonly tabs = input.required<HotelFilterTab[]>();
  /** The position of the open tab. */
  readonly tab = model(0);
  readonly langOpt = input(panelTexts);

  protected hasFilterItem({ groups }: HotelFilterTab): boolean {
    return groups.some(({ id }) => this.draft().chosen[id]?.length);
  }
}
