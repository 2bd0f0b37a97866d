import { Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { funnel, logoYen, time } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';

addIcons({ funnel, logoYen, time });

/** Filter and order of a flight list, at its foot. */
@Component({
  selector: 'app-list-foot',
  imports: [Ionic],
  template: `
    <ion-toolbar class="ui-foot-tabs">
      <div>
        <button [class.active]="activeTab() === 'filter'" (click)="filter.emit()">
          <i [class.ui-dot]="isFiltered()"><ion-icon name="funnel" /></i>筛选
        </button>
        <button [class.active]="activeTab() === 'time'" (click)="time.emit()">
          <ion-icon name="time" />
          {{ activeTab() !== 'time' ? '时间' : isEarliestFirst() ? '从早到晚' : '从晚到早' }}
        </button>
        <button [class.active]="activeTab() === 'price'" (click)="price.emit()">
          <ion-icon name="logo-yen" />
          {{ activeTab() !== 'price' ? '价格' : isCheapestFirst() ? '从低到高' : '从高到低' }}
        </button>
      </div>
    </ion-toolbar>
  `,
})
export class ListFootComponent {
  readonly activeTab = input.required<'none' | 'filter' | 'time' | 'price'>();
  readonly isFiltered = input(false);
  readonly isEarliestFirst = input(false);
  readonly isCheapestFirst = input(false);

  readonly filter = output();
  readonly time = output();
  readonly price = output();
}
