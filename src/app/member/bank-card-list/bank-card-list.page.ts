/*
 * Lists the user's bank cards and opens the detail page for one of them or for a new one. The list
 * loads through BankCardService on each entry and again when the user pulls it down. Cards are not
 * handed over to the detail page: it gets an id at most and finds the card itself, so the service
 * stays the common source of both screens.
 */
import { Component, inject } from '@angular/core';
import { addIcons } from 'ionicons';
import { addOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { type AccountCardEntity, BankCardService } from '../bank-cards/bank-card.service';

addIcons({ addOutline });

/**
 * The two placeholder rows need both an empty list and a running load. Cards that are already
 * there are therefore not replaced by placeholders while the list loads again.
 */
@Component({
  selector: 'bank-card-list',
  imports: [BackButtonComponent, Ionic, LoadMoreComponent, RefresherComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>银行卡管理</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <app-refresher (ionRefresh)="cardList.refresh($event)" />
      @for (card of cardList.items(); track card.Id) {
        <ion-list inset>
          <ion-item button detail lines="none" (click)="onDetailPage(card)">
            <ion-label>
              <h2>{{ card.Name }}</h2>
              <p class="ui-num">{{ card.Number }}</p>
            </ion-label>
          </ion-item>
        </ion-list>
      } @empty {
        @if (cardList.loading()) {
          @for (row of [1, 2]; track row) {
            <ion-list inset>
              <ion-item lines="none"><ion-skeleton-text animated /></ion-item>
            </ion-list>
          }
        }
      }
      <app-load-more [list]="cardList" />
      <div class="ui-pad">
        <ion-button expand="block" fill="outline" (click)="onAdd()">
          <ion-icon slot="start" name="add-outline" />添加银行卡
        </ion-button>
      </div>
    </ion-content>
  `,
})
export class BankCardListPage {
  private readonly cards = inject(BankCardService);

  protected readonly cardList = new FilteredList<AccountCardEntity, object>({
    filter: {},
    // The filter is not used here, since the service asks for the cards in a single request.
    fetch: () => this.cards.getBankList(),
  });

  constructor() {
    // The reason for entering is not looked at, so coming back from the detail page loads the
    // cards too.
    entered(() => void this.cardList.reload()); // a card may have been changed meanwhile
  }

  protected onDetailPage({ Id }: AccountCardEntity): void {
    void CoreHelper.go('bank-card-detail', { queryParams: { id: Id } });
  }

  protected onAdd(): void {
    // Without an id the detail page begins with an empty card.
    void CoreHelper.go('bank-card-detail');
  }
}

export const BankCardListPageModule = screenRoutes(BankCardListPage, AuthorizeGuard);
