import { Component, input, model, output, signal } from '@angular/core';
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
    <app-fold [heading]="heading()" [(isOpen)]="isOpen" />
    @if (isOpen()) {
      <dl class="ui-kv ui-pad">
        @for (info of infos(); track info.tag) {
          @if (info.text) {
            <dt>
              @if (isLineByLine()) {
                <button
                  type="button"
                  class="ui-link"
                  [attr.aria-expanded]="opened().has(info.tag)"
                  (click)="toggle(info.tag)"
                >
                  {{ info.name }}
                </button>
              } @else {
                {{ info.name }}
              }
            </dt>
            <dd>
              @if (isLineByLine()) {
                <span
                  [htmlStr]="opened().has(info.tag) ? textOf(info) : (info.overview ?? '')"
                ></span>
              } @else if (info.isLong) {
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
    @if (hasMap()) {
      <ion-button expand="block" fill="clear" (click)="openMap.emit()">打开地图查看</ion-button>
    }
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
  readonly heading = input('酒店信息');
  readonly hasMap = input(true);
  /** Each line shows its gist until its name is tapped. */
  readonly isLineByLine = input(false);
  readonly openMap = output<void>();

  protected readonly textOf = infoText;
  /** The tags of the lines that show their whole text. */
  protected readonly opened = signal<ReadonlySet<string>>(new Set());

  protected toggle(tag: string): void {
    this.opened.update((tags) => {
      const opened = new Set(tags);
      if (!opened.delete(tag)) opened.add(tag);
      return opened;
    });
  }
}
