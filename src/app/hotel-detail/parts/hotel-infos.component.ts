import { Component, input, model, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { type HotelInfo, infoText } from '~/hotel/rules/hotel-infos';
import { FoldComponent } from '~/widgets/booking/fold.component';
import { ClippedTextComponent } from '~/widgets/pictures/clipped-text.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

/** What a hotel tells of itself; long texts open with a tap. */
@Component({
  selector: 'app-hotel-infos',
  imports: [ClippedTextComponent, FoldComponent, Ionic, LazyLoadDirective],
  template: `
    <app-fold heading="酒店信息" [(isOpen)]="isOpen" />
    @if (isOpen()) {
      <dl class="ui-kv ui-pad">
        @for (info of infos(); track info.tag) {
          @if (info.text) {
            <dt>{{ info.name }}</dt>
            <dd>
              @if (info.isLong) {
                <app-clipped-text [text]="info.text" />
              } @else if (info.isHtml) {
                <span [htmlStr]="textOf(info)"></span>
              } @else {
                {{ textOf(info) }}
              }
            </dd>
          }
        }
      </dl>
    }
    <ion-button expand="block" fill="clear" (click)="openMap.emit()">打开地图查看</ion-button>
  `,
  styles: `
    dl {
      margin: 0;
      padding-top: 0;
    }
  `,
  host: { class: 'ui-card is-flush' },
})
export class HotelInfosComponent {
  readonly infos = input.required<readonly HotelInfo[]>();
  readonly isOpen = model(false);
  readonly openMap = output<void>();

  protected readonly textOf = infoText;
}
