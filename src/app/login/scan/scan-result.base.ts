import { computed, Directive, inject, signal } from '@angular/core';
import { MemberService } from '~/core/member/member.service';
import type { MemberEntity } from '~/core/member/member-records';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { decode } from '~/core/start/address';
import { strangeSite } from '~/platform/pages/page-address';
import { WebFrameComponent } from '~/platform/pages/web-frame.component';
import { wasScanned } from '~/platform/scan/open-scan-result';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { type Scanned, scannedKind } from './scanned-text';
import { WebLoginService } from './web-login.service';

export const scanResultImports = [
  BackButtonComponent,
  Ionic,
  LazyLoadDirective,
  OrComponent,
  WebFrameComponent,
];

/** Shows what a scanned code holds. A login of the web site waits for the user's consent. */
@Directive()
export abstract class ScanResultBase {
  private readonly memberService = inject(MemberService);
  protected readonly webLogin = inject(WebLoginService);

  private readonly authorizing = new SingleRun();

  protected readonly result = signal('');
  /** Nothing while it is still to be found out. */
  protected readonly view = signal<'confirm' | 'frame' | 'text' | undefined>(undefined);
  /** The user has to see whose page a code opens. */
  protected readonly title = computed(
    () => (this.view() === 'frame' && strangeSite(this.result())) || '扫码结果',
  );
  protected readonly Model = signal<MemberEntity | undefined>(undefined);
  protected readonly defaultAvatar = CoreHelper.getDefaultAvatar();

  constructor() {
    entered(({ scanResult = '' }, why) => why !== 'returned' && void this.scan(decode(scanResult)));
  }

  readonly back = (): void => void this.leave();

  protected async onConfirm(): Promise<void> {
    try {
      await this.authorizing.run(() => this.authorize());
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure, '登录失败'));
    }
  }

  protected close(): void {
    this.view.set(undefined);
    this.back();
  }

  protected abstract leave(): Promise<unknown>;

  /** How to show what is no login; nothing when another screen does. */
  protected abstract viewOf(kind: Scanned, text: string): Promise<'frame' | 'text' | undefined>;

  private async authorize(): Promise<void> {
    const isHere = stillHere();
    if (!(await this.webLogin.authorize(this.result()))) return;
    await CoreHelper.toast('登录成功!', 1400, 'middle');
    if (isHere()) this.close();
  }

  private async scan(text: string): Promise<void> {
    this.result.set(text);
    this.view.set(undefined);
    const kind = scannedKind(text);
    if (kind === 'login' && !wasScanned(text)) {
      this.view.set('text'); // a link would log a stranger in as this user
    } else if (kind === 'login') {
      this.view.set('confirm');
      this.Model.set(await this.memberService.getMember().catch(() => undefined));
    } else {
      const view = await this.viewOf(kind, text);
      if (this.result() === text) this.view.set(view); // else another code has come meanwhile
    }
  }
}
