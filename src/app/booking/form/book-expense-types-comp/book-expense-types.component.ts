import { Component, input, model } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';

addIcons({ chevronForward });

/** What kind of expense a traveller's journey is. */
@Component({
  selector: 'app-book-expense-types-comp',
  imports: [Ionic],
  template: `
    <ion-item class="ui-row">
      <span>{{ langOpt().FeeType }}:</span>
      <ion-select
        name="Type"
        [attr.aria-label]="langOpt().FeeType"
        okText="确定"
        [value]="expenseType()"
        (ionChange)="expenseType.set($event.detail.value)"
      >
        @for (type of expenseTypes(); track type.Name) {
          <ion-select-option [value]="type.Name">{{ type.Name }}</ion-select-option>
        }
      </ion-select>
    </ion-item>
  `,
})
export class BookExpenseTypesComponent {
  /** The chosen type's name. */
  readonly expenseType = model<string>();
  readonly expenseTypes = input<readonly { Name: string }[]>([]);
  readonly langOpt = input({ FeeType: '费用类别' });
}
