import { booleanAttribute, Component, input, model } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import {
  choose,
  type Choice,
  type ChoiceGroup,
  clearGroup,
  type HotelPanels,
  isChosen,
  isGroupFull,
} from '../rules/hotel-panels';

/** A group of choices in a panel, with the button that takes them all back. */
@Component({
  selector: 'app-choice-group',
  template: `
    <section class="ui-choices" [class.is-two]="isWrapping()">
      <h2>
        {{ group().label }}
        <button (click)="resetItems()">{{ any() }}</button>
      </h2>
      <div>
        @for (item of group().items; track item.id) {
          <button
            [class.active]="isChosen(draft(), group(), item)"
            [attr.aria-pressed]="isChosen(draft(), group(), item)"
            (click)="onItemClick(item)"
          >
            {{ item.label }}
          </button>
        }
      </div>
    </section>
  `,
})
export class ChoiceGroupComponent {
  readonly draft = model.required<HotelPanels>();
  readonly group = input.required<ChoiceGroup>();
  /** What takes all choices of the group back. */
  readonly any = input.required<string>();
  readonly isWrapping = input(false, { transform: booleanAttribute });
  /** Says how many may be chosen with every tap on a full group, also with one that takes back. */
  readonly isLimitTold = input(false, { transform: booleanAttribute });

  protected readonly isChosen = isChosen;

  protected onItemClick(item: Choice): void {
    const isFull = this.isLimitTold() && isGroupFull(this.draft(), this.group());
    const draft = choose(this.draft(), this.group(), item);
    if (draft) this.draft.set(draft);
    if (!draft || isFull) void CoreHelper.toast(`${this.group().label}不能超过3个`);
  }

  protected resetItems(): void {
    this.draft.update((draft) => clearGroup(draft, this.group()));
  }
}
