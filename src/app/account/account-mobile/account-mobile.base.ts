import { booleanAttribute, Directive, inject, input, signal } from '@angular/core';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { MemberService } from '~/core/member/member.service';
import { screenExit } from '~/core/screen/screen-exit';
import { RememberedLogin } from '~/login/remembered-login';
import { AccountService } from '../account.service';
import { CodeBinding } from '../code-binding';
import type { ContactTexts } from '../contact-form/contact-form.component';

/** Binds a mobile number to the account; a verified one is proved before another takes its place. */
@Directive()
export abstract class AccountMobileBase {
  private readonly account = inject(AccountService);
  private readonly memberService = inject(MemberService);
  private readonly hrService = inject(HrService);
  private readonly remembered = inject(RememberedLogin);

  /** Set by whoever forces the user to bind a number. */
  readonly isOpenAsModal = input(false, { transform: booleanAttribute });

  /** The number before the change. */
  private readonly old = signal('');
  private readonly exit = screenExit(this.isOpenAsModal);

  protected abstract readonly title: string;
  protected abstract readonly texts: ContactTexts;
  protected readonly binding = new CodeBinding('Mobile', '该号码已经绑定了其他账号');
  protected readonly canSend = this.binding.isFilled;
  protected readonly back = () => this.exit(true);

  constructor() {
    void this.binding.load().then(() => this.old.set(this.binding.contact()));
  }

  protected async sendAction(): Promise<void> {
    const finished = await this.binding.sendAction();
    if (!finished) return;
    this.account.forgetAccount();
    this.memberService.forgetMember();
    this.hrService.disposal();
    this.remembered.changeMobile(this.old(), this.binding.contact());
    CoreHelper.removeQueryParamers('IsForceBindMobile');
    await CoreHelper.alert(finished.Message || '操作成功', true);
    await this.back();
  }
}
