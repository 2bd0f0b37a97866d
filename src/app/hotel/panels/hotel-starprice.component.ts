import { booleanAttribute, Component, computed, input, model } from '@angular/core';
import { IonRange } from '@ionic/angular/ion-range';
import {
  type ChoiceGroup,
  type HotelPanels,
  type PriceRange,
  topPrice,
  withRange,
} from '../rules/hotel-panels';
import { ChoiceGroupComponent } from './choice-group.component';
import { panelTexts } from './panel-texts';

/** Stars, kinds and prices, with a price range of the user's own. */
@Component({
  selector: 'app-hotel-starprice',
  imports: [IonRange, ChoiceGroupComponent],
  template: `
    @for (group of groups(); track group.id) {
      <app-choice-group
        [(draft)]="draft"
        [group]="group"
        [any]="langOpt().any"
        [isLimitTold]="isAbroad()"
      />
    }
    <section class="ui-choices" [class.is-first]="isAbroad()">
      <h2>
        {{ langOpt().Cuspri }}
        <span class="ui-price">
          <small>￥</small>{{ value().lower }} — <small>￥</small
          >{{ value().upper < topPrice ? value().upper : topPrice + '+' }}
        </span>
        <button (click)="onResetCustomePrice()">{{ langOpt().any }}</button>
      </h2>
      <ion-range
        dualKnobs
        pin
        snaps
        [ticks]="false"
        [min]="0"
        [max]="topPrice"
        [step]="100"
        [value]="value()"
        [attr.aria-label]="langOpt().Cuspri"
        (ionInput)="onPriceRangeChange($event.detail.value)"
      />
    </section>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }
    .is-first {
      order: -1;
    }
    .ui-price {
      flex: 1;
      padding-inline: var(--app-space-8);
      text-align: right;
    }
  `,
})
export class HotelStarpriceComponent {
  readonly draft = model.required<HotelPanels>();
  readonly groups = input.required<ChoiceGroup[]>();
  readonly langOpt = input(panelTexts);
  /** Abroad the user's own range comes first. */
  readonly isAbroad = input(false, { transform: booleanAttribute });

  protected readonly topPrice = topPrice;
  /** Where the knobs stand. */
  protected readonly value = computed((): PriceRange => {
    const { lower = 0, upper = topPrice } = this.draft().range ?? {};
    return { lower, upper: Math.min(upper, topPrice) };
  });

  protected onPriceRangeChange(value: number | PriceRange): void {
    if (typeof value === 'object') this.draft.update((draft) => withRange(draft, value));
  }

  protected onResetCustomePrice(): void {
    this.draft.update((draft) => ({ ...draft, range: undefined }));
  }
}
