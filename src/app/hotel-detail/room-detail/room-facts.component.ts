import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ConfigService, type ImageConfig } from '~/core/storage/config.service';
import type { ShownRoom } from '~/hotel/model/hotel-records';
import { SwiperSlidesComponent } from '~/widgets/swiper-slides/swiper-slides.component';

/** The pictures of a room and what is known of it. */
@Component({
  selector: 'app-room-facts',
  imports: [SwiperSlidesComponent],
  template: `
    @if (slides().length) {
      <app-swiper-slides
        [items]="slides()"
        [loadingImage]="config().PrerenderImageUrl"
        [defaultImage]="config().DefaultImageUrl"
        [logoUrl]="logo() ?? config().HotelLogoImageUrl"
      />
    }
    <div class="ui-card">
      <h2 class="ui-title">{{ info()?.room?.Name }}{{ ending() }}</h2>
      @if (facts().length) {
        <dl class="ui-kv">
          @for (fact of facts(); track $index) {
            <dt>{{ fact.Name }}{{ fact.Description ? '：' : '' }}</dt>
            <dd>{{ fact.Description }}</dd>
          }
        </dl>
      }
    </div>
  `,
  styles: `
    app-swiper-slides {
      display: block;
      height: 212px;
      margin-bottom: var(--app-space-12);
    }
    :host-context(html:lang(en)) dt {
      text-transform: capitalize;
    }
  `,
})
export class RoomFactsComponent {
  readonly info = input<ShownRoom>();
  /** What follows the room's name. */
  readonly ending = input('');
  /** Leaves out what has a name only. */
  readonly isDescribedOnly = input(false);
  /** Lies over the pictures in place of the hotels' own; empty for none. */
  readonly logo = input<string>();

  protected readonly config = toSignal(inject(ConfigService).getConfigSource(), {
    initialValue: {} as ImageConfig,
  });
  protected readonly slides = computed(() =>
    (this.info()?.roomImages ?? []).map((imageUrl) => ({ imageUrl })),
  );
  protected readonly facts = computed(() =>
    (this.info()?.room?.RoomDetails ?? []).filter(
      ({ Description }) => Description || !this.isDescribedOnly(),
    ),
  );
}
