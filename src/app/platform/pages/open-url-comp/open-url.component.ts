import {
  booleanAttribute,
  Component,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { isOwnHost, webAddress } from '~/core/api/system-hosts';
import { Ionic } from '~/core/ionic';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { pageAddress, strangeSite } from '../page-address';
import { WebFrameComponent } from '../web-frame.component';

/**
 * Within this time a second press closes a page that has not reacted to the first. Later it may have
 * gone back without a sign.
 */
const patience = 2000;

/** A web page over the current screen. */
@Component({
  selector: 'app-open-url-comp',
  imports: [Ionic, BackButtonComponent, WebFrameComponent],
  template: `
    @if (!isHideTitle() || site()) {
      <ion-header>
        <ion-toolbar>
          <app-back-button [isShow]="!hideBack()" [backFn]="onMockBack" />
          <ion-title
            ><span class="ui-two-lines">{{ site() || title() }}</span></ion-title
          >
        </ion-toolbar>
      </ion-header>
    }
    <ion-content class="ui-plain" [scrollY]="false">
      <app-web-frame [url]="address()" [name]="title()" (loaded)="askedAt.set(0)" />
    </ion-content>
  `,
})
export class OpenUrlComponent {
  private readonly modals = inject(ModalController);
  private readonly backButton = viewChild(BackButtonComponent);
  private readonly frame = viewChild.required(WebFrameComponent);

  readonly url = input<string>();
  readonly title = input('');
  // Links give them as texts.
  readonly isOpenAsModal = input(false, { transform: booleanAttribute });
  readonly isHideTitle = input(false, { transform: booleanAttribute });
  readonly hideBack = input(false, { transform: booleanAttribute });
  /** Back first lets the page go back itself. */
  readonly isEnableCheckIfCanBack = input(true, { transform: booleanAttribute });

  protected readonly address = computed(() => pageAddress(this.url()));
  protected readonly site = computed(() => strangeSite(this.address()));
  /** When the page was last asked to go back, without a sign of it since. */
  protected readonly askedAt = signal(0);

  /** The steps that a page takes by itself change it; a page without any cannot go back. */
  private readonly historyLength = history.length;

  /** The page goes back by itself, or answers that it cannot: then the app closes this one. */
  protected readonly onMockBack = (): void => {
    const mayHaveGoneBack =
      history.length !== this.historyLength && Date.now() - this.askedAt() >= patience;
    const isIgnored = this.askedAt() > 0 && !mayHaveGoneBack;
    const isAsked = this.isEnableCheckIfCanBack() && !isForeign(this.address());
    if (!isAsked || isIgnored) return void this.onBack();
    this.askedAt.set(Date.now());
    this.frame().post({ type: 'back' });
    this.frame().post({ type: 'appCheckGoBack' });
  };

  private async onBack(): Promise<void> {
    if (this.isOpenAsModal()) await this.modals.dismiss();
    else await this.backButton()?.popToPrePage();
  }
}

/** The pages of others don't know the app's messages: asked to go back, they would hold the user. */
const isForeign = (url = ''): boolean => !!webAddress(url) && !isOwnHost(url);
