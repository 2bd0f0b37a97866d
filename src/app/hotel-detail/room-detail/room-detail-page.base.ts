import { Directive, signal } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { entered } from '~/core/screen/entered';
import type { ShownRoom } from '~/hotel/model/hotel-records';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RoomFactsComponent } from '~/hotel-detail/room-detail/room-facts.component';

/** What the shared template places. */
export const roomDetailImports = [BackButtonComponent, Ionic, RoomFactsComponent];

/** A screen about one room, as the hotel's screen has handed it over. */
@Directive()
export abstract class RoomDetailPageBase {
  protected readonly info = signal<ShownRoom | undefined>(undefined);
  protected readonly ending: string = '详情';
  protected readonly isDescribedOnly: boolean = false;
  protected readonly logo = signal<string | undefined>(undefined);

  constructor() {
    const service = this.injectService();
    entered(() => this.info.set(service.showRoomDetailInfo));
  }

  protected abstract injectService(): { readonly showRoomDetailInfo?: ShownRoom };
}
