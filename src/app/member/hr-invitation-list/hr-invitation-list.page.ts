/*
 * Shows invitation records with name, number, organisation and status, without any way to change
 * them. One FilteredList drives the template: its items fill the rows, and its loading flag and
 * message decide what stands in their place when there are none.
 */
import { Component, inject } from '@angular/core';
import type { InvitationEntity } from '~/core/company/company.records';
import { HrInvitations } from '~/core/company/hr-invitations';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';

/** Who has applied to join the staff. The company's own pages answer them. */
@Component({
  selector: 'app-hr-invitation-list',
  imports: [BackButtonComponent, Ionic, LoadMoreComponent, RefresherComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>我的邀请</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <app-refresher (ionRefresh)="invitations.refresh($event)" />
      <ion-list inset>
        @for (invitation of invitations.items(); track invitation.Id) {
          <ion-item [lines]="$last ? 'none' : undefined">
            <ion-label class="ion-text-wrap">
              {{ invitation.Name }} <span class="ui-num">{{ invitation.Number }}</span>
              <p>{{ invitation.OrganizationName }}</p>
            </ion-label>
            <ion-note slot="end">{{ invitation.StatusName }}</ion-note>
          </ion-item>
        } @empty {
          @if (invitations.loading()) {
            @for (row of [1, 2, 3]; track row) {
              <ion-item><ion-skeleton-text animated /></ion-item>
            }
          }
        }
      </ion-list>
      @if (!invitations.items().length && !invitations.loading() && !invitations.message()) {
        <div class="ui-state">暂无数据</div>
      }
      <app-load-more [list]="invitations" />
    </ion-content>
  `,
})
export class HrInvitationListPage {
  private readonly hrInvitations = inject(HrInvitations);

  /**
   * An empty list has three faces in the template. While loading, three skeleton rows show; with a
   * message, the text 暂无数据 is held back; with neither, that text appears.
   */
  protected readonly invitations = new FilteredList<InvitationEntity, object>({
    filter: {},
    // Takes neither filter nor page, so each fetch makes the same request. The service field must
    // stay declared above, since this function reads it as soon as the constructor starts the
    // list.
    fetch: () => this.hrInvitations.getListAsync(),
  });

  constructor() {
    // Runs once for each instance, unlike the screens that load through entered. On a return to a
    // page that was kept, the rows are those of the last load until the user pulls them down.
    void this.invitations.restart();
  }
}

export const HrInvitationListPageModule = screenRoutes(HrInvitationListPage, AuthorizeGuard);
