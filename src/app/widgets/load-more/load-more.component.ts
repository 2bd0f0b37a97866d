import { Component, input } from '@angular/core';
import type { InfiniteScrollCustomEvent } from '@ionic/angular';
import { Ionic } from '~/core/ionic';
import { PagedList } from '~/core/load/paged-list';

/** The end of a paged list: asks for the next page when it comes into sight, and says what failed. */
@Component({
  selector: 'app-load-more',
  imports: [Ionic],
  template: `
    @if (list().message(); as message) {
      <div class="ui-state" role="alert">{{ message }}</div>
    }
    <ion-infinite-scroll [disabled]="!list().hasMore()" (ionInfinite)="more($event)">
      <ion-infinite-scroll-content [loadingText]="loadingText()" />
    </ion-infinite-scroll>
  `,
})
export class LoadMoreComponent<T> {
  readonly list = input.required<PagedList<T>>();
  /** Stands beside the spinner. */
  readonly loadingText = input('');

  protected async more(event: InfiniteScrollCustomEvent): Promise<void> {
    await this.list().next();
    await event.target.complete();
  }
}
