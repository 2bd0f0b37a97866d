import { Component, DestroyRef, inject, input, linkedSignal, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { checkbox, squareOutline } from 'ionicons/icons';
import { BackService } from '~/core/back';
import { Ionic } from '~/core/ionic';
import { DialogDirective } from '~/widgets/dialog/dialog.directive';
import { shopTexts } from '../shop-texts';
import { type Choices, type FilterProperty, toggled } from './goods-filter';

addIcons({ checkbox, squareOutline });

/** A panel from the right edge that edits the filter of a goods list; it begins as the applied one. */
@Component({
  selector: 'app-goods-filter',
  imports: [DialogDirective, Ionic],
  template: `
    <div class="ui-shade" (click)="away.emit()"></div>
    <section class="panel" appDialog [attr.aria-label]="texts.filter">
      <div>
        @for (property of properties(); track property.Name) {
          <h3>{{ property.Name }}</h3>
          @if (property.isMulti) {
            <div class="ui-options">
              @for (value of property.values; track value) {
                @let isOn = !!draft()[property.Name]?.includes(value);
                <button
                  type="button"
                  class="ui-chip"
                  [class.is-on]="isOn"
                  [attr.aria-pressed]="isOn"
                  (click)="toggle(property, value)"
                >
                  {{ value }}
                  <ion-icon [name]="isOn ? 'checkbox' : 'square-outline'" />
                </button>
              }
            </div>
          } @else {
            <ion-radio-group
              allowEmptySelection
              [attr.aria-label]="property.Name"
              [value]="draft()[property.Name]?.[0]"
              (ionChange)="choose(property, $event.detail.value)"
            >
              @for (value of property.values; track value) {
                <ion-radio justify="space-between" [value]="value">{{ value }}</ion-radio>
              }
            </ion-radio-group>
          }
        }
      </div>
      <div class="ui-bar is-even">
        <ion-button fill="outline" (click)="draft.set({})">{{ texts.reset }}</ion-button>
        <ion-button (click)="confirmed.emit(draft())">{{ texts.ok }}</ion-button>
      </div>
    </section>
  `,
  styleUrls: ['../options.css', './goods-filter.component.css'],
})
export class GoodsFilterComponent {
  readonly properties = input.required<readonly FilterProperty[]>();
  readonly choices = input.required<Choices>();
  /** The filter to apply. */
  readonly confirmed = output<Choices>();
  /** The user left the panel. */
  readonly away = output();

  protected readonly texts = shopTexts();
  protected readonly draft = linkedSignal(() => this.choices());

  constructor() {
    inject(DestroyRef).onDestroy(inject(BackService).cover(() => this.away.emit()));
  }

  protected choose({ Name }: FilterProperty, value?: string): void {
    this.draft.update((draft) => ({ ...draft, [Name]: value ? [value] : [] }));
  }

  protected toggle(property: FilterProperty, value: string): void {
    this.draft.update((draft) => toggled(draft, property, value));
  }
}
