import { Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { funnel, logoYen, time } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';

addIcons({ funnel, logoYen, time });

export type ListTab = 'filter' | 'time' | 'price';

/** What the foot of a list shows. */
export interface ListFoot {
  readonly activeTab: ListTab | 'none';
  readonly isFiltered: boolean;
  readonly isEarliestFirst: boolean;
  readonly isCheapestFirst: boolean;
}

/** Filter and order of a flight list, at its foot. */
@Component({
  selector: 'app-list-foot',
  imports: [Ionic],
  template: `
    @let foot = state();
    @let active = foot.activeTab;
    <ion-toolbar class="ui-foot-tabs">
      <div>
        <button [active]="active === 'filter'" (click)="tapped.emit('filter')">
          <i [class.ui-dot]="foot.isFiltered"><ion-icon name="funnel" /></i>筛选
        </button>
        <button [active]="active === 'time'" (click)="tapped.emit('time')">
          <ion-icon name="time" />
          {{ active !== 'time' ? '时间' : foot.isEarliestFirst ? '从早到晚' : '从晚到早' }}
        </button>
        <button [active]="active === 'price'" (click)="tapped.emit('price')">
          <ion-icon name="logo-yen" />
          {{ active !== 'price' ? '价格' : foot.isCheapestFirst ? '从低到高' : '从高到低' }}
        </button>
      </div>
    </ion-toolbar>
  `,
})
export class ListFootComponent {
  readonly state = input.required<ListFoot>();
  readonly tapped = output<ListTab>();
}
