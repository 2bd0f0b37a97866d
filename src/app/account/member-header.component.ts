/*
 * Shows a member's picture, name and one further line, and decides where a tap leads. With a path
 * the name becomes a button that opens it; the picture opens the same path when isWhole is set,
 * and otherwise itself in full screen. The member is handed in by the parent and may still be
 * undefined while it loads, so the template and the tap handler both read it with a null check.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import type { MemberEntity } from '~/core/member/member-records';
import { ConfigService } from '~/core/storage/config.service';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { openPictures } from '~/widgets/pictures/open-pictures';

addIcons({ chevronForward });

/** Who the user is, at the top of a "my" tab; a tap on the picture shows it full screen, unless the whole row leads on. */
@Component({
  selector: 'app-member-header',
  imports: [Ionic, LazyLoadDirective],
  template: `
    <button type="button" (click)="onShowImage()">
      <img
        alt="头像"
        [lazyLoad]="member()?.HeadUrl"
        [defaultImage]="config().DefaultImageUrl"
        [loadingImage]="config().PrerenderImageUrl"
      />
    </button>
    @if (path(); as path) {
      <button type="button" class="name notranslate" (click)="open(path)">
        <b>{{ member()?.RealName }}</b>
        <span class="ui-num">{{ line() }}</span>
      </button>
      <ion-icon name="chevron-forward" aria-hidden="true" />
    } @else {
      <div class="name notranslate">
        <b>{{ member()?.RealName }}</b>
        <span class="ui-num">{{ line() }}</span>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-12);
    }
    img {
      display: block;
      width: 56px;
      height: 56px;
      border-radius: 50%;
      border: 2px solid var(--app-on-band);
    }
    .name {
      flex: 1;
      min-height: 56px;
      text-align: start;
    }
    b {
      display: block;
      font-size: var(--app-text-xl);
      font-weight: 600;
      line-height: 1.3;
    }
  `,
  host: { class: 'ui-band-body has-lines' },
})
export class MemberHeaderComponent {
  readonly member = input.required<MemberEntity | undefined>();
  /** Stands below the name. */
  readonly line = input<string>();
  /** The screen that a tap on the name opens. */
  readonly path = input<string>();
  /** The picture opens that screen, too. */
  readonly isWhole = input(false, { transform: booleanAttribute });

  /**
   * The source has to emit at once on subscribing, since requireSync throws otherwise. In return
   * config() is never undefined before the first value, and the template can read its picture
   * addresses without a check.
   */
  protected readonly config = toSignal(inject(ConfigService).getConfigSource(), {
    requireSync: true,
  });

  protected onShowImage(): void {
    // Both conditions must hold: isWhole without a path gives undefined here, so the tap falls
    // through to the picture, as does a path without isWhole.
    const path = this.isWhole() && this.path();
    if (path) {
      this.open(path);
      return;
    }
    // A member without a HeadUrl has nothing to enlarge, and the tap does nothing. The default
    // picture is not opened in its place. The list has one entry, hence the start index 0.
    const imageUrl = this.member()?.HeadUrl;
    if (imageUrl) void openPictures([{ imageUrl }], 0, this.config());
  }

  protected open(path: string): void {
    void CoreHelper.open(path);
  }
}
