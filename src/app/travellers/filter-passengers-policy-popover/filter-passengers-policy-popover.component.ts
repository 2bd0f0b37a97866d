import { Component, input } from '@angular/core';
import type { Observable } from 'rxjs';
import type { TravellerBookInfo } from '~/core/records/book-info';

/** Whose policy filters a list; closes with that traveller, or with "isUnFilterPolicy". */
@Component({
  selector: 'app-filter-passengers-policy-popover',
  template: '<p class="ui-pad">暂不能选择旅客的差标</p>',
})
export class FilterPassengersPolicyPopoverComponent {
  readonly bookInfos$ = input<Observable<TravellerBookInfo<unknown, unknown>[]>>();
}
