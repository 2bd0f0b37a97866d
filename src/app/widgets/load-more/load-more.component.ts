import { Component, input } from '@angular/core';
import type { InfiniteScrollCustomEvent } from '@ionic/angular';
import { Ionic } from '~/core/ionic';
import { PagedList } from '~/core/load/paged-list';
import { OrComponent } from '~/widgets/or-comp/or.component';

/** The end of a paged list: asks for the next page when it comes into sight, and says what failed. */
@Component({
  selector: 'app-load-more',
  imports: [Ionic, OrComponent],
  template: `
    @if (list().message(); as message) {
      <div [class]="list().items().length ? 'below' : 'ui-state'" role="alert">
        @if (list().items().length) {
          <app-or-comp>{{ message }}</app-or-comp>
        } @else {
          {{ message }}
        }
        <ion-button fill="outline" (click)="list().retry()">点击刷新</ion-button>
      </div>
    }
    <ion-infinite-scroll [disabled]="!list().hasMore()" (ionInfinite)="more($event)">
      <ion-infinite-scroll-content [loadingText]="loadingText()" />
    </ion-infinite-scroll>
  `,
  styles: `
    .below {
      display: grid;
      justify-items: center;
      padding-bottom: var(--app-space-16);
    }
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
