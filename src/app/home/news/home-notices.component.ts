import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { Notice } from '~/core/company/company.records';
import { CoreHelper } from '~/core/helper/core-helper';
import { type SliderOptions, TouchSlider } from '~/widgets/touch-slider/touch-slider.component';

/** The newest bulletins, one after the other; a tap opens the list of all. */
@Component({
  selector: 'app-home-notices',
  imports: [IonIcon, TouchSlider],
  template: `
    <button type="button" (click)="openAll()">
      <app-touch-slider [options]="options">
        @for (notice of notices(); track notice.Id) {
          <span><ion-icon name="megaphone-outline" aria-hidden="true" />{{ notice.Title }}</span>
        }
      </app-touch-slider>
      <span class="room" aria-hidden="true">{{ longest() }}</span>
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      position: relative;
      display: block;
      width: 100%;
      padding: 0;
      font-size: var(--app-text-s);
      line-height: 1.2;
      text-align: start;
    }
    /* All stand in the height that the longest one takes, however large the phone's text. */
    .room {
      display: block;
      min-height: 44px;
      padding: 4px 0 4px 22px;
      visibility: hidden;
    }
    app-touch-slider {
      position: absolute;
      inset: 0;
    }
    app-touch-slider span {
      display: flex;
      align-items: center;
      gap: 6px;
      height: 100%;
    }
    ion-icon {
      flex: none;
      color: var(--ion-color-secondary);
      font-size: var(--app-text-l);
    }
  `,
})
export class HomeNoticesComponent {
  readonly notices = input.required<readonly Notice[]>();

  protected readonly longest = computed(() =>
    this.notices()
      .map(({ Title }) => Title ?? '')
      .reduce((one, other) => (other.length > one.length ? other : one), ''),
  );
  protected readonly options: SliderOptions = {
    direction: 'vertical',
    autoplay: { delay: 3000 },
    speed: 1000,
  };

  protected openAll(): void {
    const queryParams = { bulletinType: 'agentNotice' };
    void CoreHelper.open('tmc-bulletin-list', queryParams);
  }
}
