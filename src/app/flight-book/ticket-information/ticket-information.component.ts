import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { Ionic } from '~/core/ionic';
import { WebFrameComponent } from '~/platform/pages/web-frame.component';
import type { NoticeRule } from '~/widgets/booking/booking-notice.component';
import { TabsContainerComponent } from '~/widgets/tabs-container/tabs-container.component';

/** The pages of the booking notice under tabs, in a modal. */
@Component({
  selector: 'app-ticket-information',
  imports: [Ionic, TabsContainerComponent, WebFrameComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button aria-label="关闭" (click)="onTicketStatus()">×</ion-button>
        </ion-buttons>
        <ion-title>{{ title() }}</ion-title>
      </ion-toolbar>
      <ng-template #name let-tab="tab"
        ><span>{{ tab.name }}</span></ng-template
      >
      <app-tabs-container
        [tabs]="tabs()"
        [options]="{ displayNameKey: 'key', valueKey: 'key', tabRef: name }"
        (activetab)="shown.set($event.position)"
      />
    </ion-header>
    <ion-content class="ui-plain">
      <app-web-frame [url]="page().src" [name]="page().key" />
    </ion-content>
  `,
  styles: `
    span {
      display: block;
      max-width: 120px;
      overflow: hidden;
      line-height: 1.4;
      text-overflow: ellipsis;
    }
  `,
})
export class TicketInformationComponent {
  private readonly modals = inject(ModalController);

  readonly title = input('');
  readonly rules = input<readonly NoticeRule[]>([]);
  /** The page shown first: its tab and its address. */
  readonly key = input('');
  readonly url = input('');

  /** The position of the tab: two airlines may call their notes alike. */
  protected readonly shown = linkedSignal(() =>
    this.rules().findIndex(({ key, src }) => key === this.key() && src === this.url()),
  );
  protected readonly page = computed(
    () => this.rules()[this.shown()] ?? { key: this.key(), src: this.url() },
  );
  protected readonly tabs = computed(() =>
    this.rules().map((rule, position) => ({
      ...rule,
      position,
      isActive: position === this.shown(),
    })),
  );

  protected onTicketStatus(): void {
    void this.modals.dismiss();
  }
}
