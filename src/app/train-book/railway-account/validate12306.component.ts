import {
  booleanAttribute,
  Component,
  effect,
  inject,
  input,
  linkedSignal,
  type OnInit,
  signal,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import type { ResponseEntity } from '~/core/api/response-entity';
import { BackService } from '~/core/back';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import type { Account12306 } from '~/train/model/train-records';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { DialogDirective } from '~/widgets/dialog/dialog.directive';
import { EnvironmentConfig } from '../../../environments/environment';
import type { RailwayAccountCalls } from './railway-account';
import { openSms } from './sms';

addIcons({ close });

/**
 * Has the railway check the user's account, with an SMS where it wants one. The modal closes with the
 * account, or with false; with nothing when the phone's own key closes it.
 */
@Component({
  selector: 'app-validate12306',
  imports: [BackButtonComponent, DialogDirective, FormsModule, Ionic],
  templateUrl: './validate12306.component.html',
  styleUrl: './validate12306.component.css',
})
export class Validate12306Component implements OnInit {
  private readonly modals = inject(ModalController);
  private readonly asking = new SingleRun();

  readonly calls = input.required<RailwayAccountCalls>();
  /** The account that the window starts with. */
  readonly name = input('');
  readonly password = input('');
  /** The railway wants an SMS before it takes the account. */
  readonly isNamePasswordValidateFail = input(false, { transform: booleanAttribute });

  protected readonly typedName = linkedSignal(() => this.name());
  protected readonly typedPassword = linkedSignal(() => this.password());
  protected readonly isSmsDue = linkedSignal(() => this.isNamePasswordValidateFail());
  protected readonly bindAccountNumber = signal<Account12306 | null>(null);
  protected readonly isAgreement = signal(true);
  protected readonly isShowAgreement = signal(false);
  protected readonly isSendSms = signal(false);
  protected readonly code = signal('');
  /** The SMS that the railway waits for, and from which mobile. */
  protected readonly sms = signal({ SmsTip: '', SendSmsBody: '666' });
  protected readonly isAsking = this.asking.running;

  constructor() {
    const back = inject(BackService);
    effect((onCleanup) => {
      if (this.isShowAgreement()) onCleanup(back.cover(() => this.isShowAgreement.set(false)));
    });
  }

  async ngOnInit(): Promise<void> {
    const bound = await this.calls()
      .getBindAccountNumber()
      .catch(() => null);
    this.bindAccountNumber.set(bound?.Name ? bound : null);
    const isTyped = this.typedName() !== this.name() || this.typedPassword() !== this.password();
    if (!bound?.Name || isTyped) return;
    this.typedName.set(bound.Name);
    this.typedPassword.set(bound.Number ?? '');
  }

  protected readonly back = (): void => void this.modals.dismiss(false);

  protected async onBind(): Promise<void> {
    const reply = await this.ask('12306核验账号超时，请稍后重试！', () =>
      this.calls().bind12306(this.account()),
    );
    if (!reply || reply.Status) return;
    const { Code, Message = '' } = reply;
    if (Code === 'TrainCheckPassenger') this.wantSms(ofMobile(Message));
    if (Code === 'MessageCodeValidate') {
      const body = /发送短信(\d+)至12306/.exec(Message)?.[1];
      const [, tip] = Message.split('_');
      if (body)
        this.wantSms({ SmsTip: tip?.replace('或人脸核验', '') || Message, SendSmsBody: body });
    }
    await CoreHelper.alert(tellingOf(Code, Message));
  }

  protected onSendSms(): void {
    openSms(this.sms().SendSmsBody);
    this.isSendSms.set(true);
  }

  protected async codeValidateAndBind12306(): Promise<void> {
    const reply = await this.ask('接口异常', () =>
      this.calls().codeValidateAndBind12306({ ...this.account(), code: this.code() }),
    );
    if (reply && !reply.Status) await CoreHelper.alert(reply.Message);
  }

  protected async onUnbind(): Promise<void> {
    await this.asking.run(async () => {
      try {
        await this.calls().Unbind12306();
        this.bindAccountNumber.set(null);
        this.typedName.set('');
        this.typedPassword.set('');
      } catch (failure) {
        await CoreHelper.alert(CoreHelper.reasonOf(failure, '退出登录失败'));
      }
    });
  }

  protected async onOpen12306Items(): Promise<void> {
    await CoreHelper.jump(CoreHelper.Router, EnvironmentConfig.railwayRulesUrl, { isBlank: true });
  }

  /** The reply; the window closes with the account once the railway takes it. */
  private ask(
    silence: string,
    call: () => Promise<ResponseEntity>,
  ): Promise<ResponseEntity | undefined> {
    return this.asking.run(async () => {
      // What is asked about: the fields may have changed when the answer comes.
      const account = { Name: this.typedName(), Number: this.typedPassword() };
      try {
        const reply = await call();
        if (reply.Status) await this.modals.dismiss(account);
        return reply;
      } catch (failure) {
        await CoreHelper.alert(CoreHelper.reasonOf(failure, silence));
        return undefined;
      }
    });
  }

  private wantSms(sms: { SmsTip: string; SendSmsBody: string }): void {
    this.sms.set(sms);
    this.isSmsDue.set(true);
  }

  private account() {
    return { name: this.typedName(), password: this.typedPassword() };
  }
}

/** "13800001234/666": the mobile, perhaps masked, and what is to be sent from it. */
function ofMobile(message: string): { SmsTip: string; SendSmsBody: string } {
  const [mobile = '', body] = message.split('/');
  const SendSmsBody = body || '666';
  const SmsTip =
    body === undefined ? '' : `请您用手机尾号${mobile.slice(7, 11)}发送短信${SendSmsBody}至12306`;
  return { SmsTip, SendSmsBody };
}

function tellingOf(code: string | undefined, message: string): string {
  if (code === 'PasswordValidate') return `${message},请直接预订。`;
  return message || (code === 'MessageCodeValidate' ? '验证码错误' : '');
}
