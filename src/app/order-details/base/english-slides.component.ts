import { Component, input } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { OrderTicket } from '~/core/records/orders';
import { FlyInOutDirective } from '~/widgets/fly-in-out.directive';
import { SwiperSlideContentComponent } from '~/widgets/swiper-slide-content/swiper-slide-content.component';
import type { EnglishSlides } from './english-slides';
import { SectionComponent } from './section.component';

/** The cards of an order side by side, with replaced tickets behind buttons. */
@Component({
  selector: 'app-english-slides',
  imports: [FlyInOutDirective, Ionic, SectionComponent, SwiperSlideContentComponent],
  template: `
    <app-swiper-slide-content
      [tabs]="slides().tabs()"
      [start]="slides().slideOf(asked())"
      (slideChange)="slides().moved.set($event)"
    >
      @for (slide of slides().slides(); track slide.tab) {
        <div>
          @for (section of slide.sections; track $index) {
            <app-detail-section isWide [section]="section" />
          }
          @for (original of slide.originals; track original.id) {
            <button
              type="button"
              class="ui-more"
              [attr.aria-expanded]="!!original.sections"
              (click)="slides().toggle(original.id, $event)"
            >
              {{ originalText() }}{{ original.id }}
              <ion-icon [name]="original.sections ? 'chevron-up' : 'chevron-down'" />
            </button>
            @for (section of original.sections; track $index) {
              <app-detail-section appFlyInOut isWide [section]="section" />
            }
          }
        </div>
      }
    </app-swiper-slide-content>
  `,
})
export class EnglishSlidesComponent<T extends OrderTicket> {
  readonly slides = input.required<EnglishSlides<T>>();
  /** The ticket that the user came for. */
  readonly asked = input<T>();
  /** Stands before the number of a replaced ticket. */
  readonly originalText = input<string>();
}
