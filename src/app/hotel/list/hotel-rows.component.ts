import { Component, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { PagedList } from '~/core/load/paged-list';
import type { ImageConfig } from '~/core/storage/config.service';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import {
  HotelListItemComponent,
  type HotelRowLook,
  type HotelRowTexts,
} from '../hotel-list-item/hotel-list-item.component';
import type { HotelDayPrice } from '../model/hotel-records';

/** The hotels of a list with its placeholders, its end, and what it says when there are none. */
@Component({
  selector: 'app-hotel-rows',
  imports: [Ionic, HotelListItemComponent, LoadMoreComponent],
  template: `
    @for (row of list().items(); track $index) {
      <app-hotel-list-item
        role="button"
        tabindex="0"
        [item]="row"
        [config]="config()"
        [place]="place()"
        [look]="look()"
        [langOpt]="langOpt()"
        (click)="opened.emit(row)"
        (keydown.enter)="opened.emit(row)"
      />
    } @empty {
      @if (list().loading()) {
        @for (row of waiting; track row) {
          <app-hotel-list-item [look]="look()" />
        }
      } @else if (!list().message()) {
        <div class="ui-state" role="status">暂无数据</div>
      }
    }
    <app-load-more loadingText="正在加载..." [list]="list()" />
  `,
})
export class HotelRowsComponent {
  readonly list = input.required<PagedList<HotelDayPrice>>();
  readonly config = input<ImageConfig>({});
  /** The place that was searched. */
  readonly place = input('');
  readonly look = input<HotelRowLook>('company');
  readonly langOpt = input<HotelRowTexts>({ branch: '分', rise: '起' });
  /** The user tapped a hotel. */
  readonly opened = output<HotelDayPrice>();

  protected readonly waiting = Array.from({ length: 11 }, (_, row) => row);
}
