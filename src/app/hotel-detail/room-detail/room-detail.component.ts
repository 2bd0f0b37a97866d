import { Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { ShownRoom } from '~/hotel/model/hotel-records';
import { RoomFactsComponent } from './room-facts.component';

addIcons({ close });

/** A room of the hotel behind it; a sheet. */
@Component({
  selector: 'app-room-detail',
  imports: [Ionic, RoomFactsComponent],
  template: `
    <div class="ui-sheet-body">
      <header>
        <button aria-label="关闭" (click)="close()"><ion-icon name="close" /></button>
        <h2>详情</h2>
      </header>
      <div class="facts ion-content-scroll-host"><app-room-facts [info]="info()" /></div>
    </div>
  `,
  styles: `
    .facts {
      max-height: 72vh;
      padding-bottom: var(--ion-safe-area-bottom);
      overflow-y: auto;
      font-size: var(--app-text-m);
    }
  `,
})
export class RoomDetailComponent {
  private readonly modals = inject(ModalController);

  readonly info = input<ShownRoom>();

  protected close(): void {
    void this.modals.dismiss();
  }
}
