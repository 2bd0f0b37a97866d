import { Component, input } from '@angular/core';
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
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      display: block;
      width: 100%;
      height: 44px;
      padding: 0;
      font-size: var(--app-text-s);
    }
    span {
      display: flex;
      align-items: center;
      gap: 6px;
      height: 44px;
      text-align: start;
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
