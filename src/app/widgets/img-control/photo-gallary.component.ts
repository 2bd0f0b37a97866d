import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { InfiniteScrollCustomEvent } from '@ionic/angular';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { chevronBack, grid } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { ConfigService } from '~/core/storage/config.service';
import { OrComponent } from '../or-comp/or.component';
import { LazyLoadDirective } from '../pictures/lazy-load.directive';
import { GalleryService, groupByDate } from './gallery.service';

addIcons({ chevronBack, grid });

/** The user's uploaded pictures by day, to choose one. Gives its address, or nothing. */
@Component({
  selector: 'app-photo-gallary',
  imports: [Ionic, IonFab, IonFabButton, LazyLoadDirective, OrComponent],
  templateUrl: './photo-gallary.component.html',
  styleUrl: './photo-gallary.component.scss',
})
export class PhotoGallaryComponent {
  private readonly modals = inject(ModalController);

  protected readonly pictures = inject(GalleryService).pictures;
  protected readonly gallaeries = computed(() => groupByDate(this.pictures.items()));
  protected readonly images = toSignal(inject(ConfigService).getConfigSource());

  constructor() {
    if (!this.pictures.items().length) void this.pictures.restart();
  }

  protected async loadMore(event: InfiniteScrollCustomEvent): Promise<void> {
    await this.pictures.next();
    await event.target.complete();
  }

  protected onSelect(url: string): void {
    void this.modals.dismiss(url);
  }

  protected onBack(): void {
    void this.modals.dismiss();
  }
}
