import { computed, inject, signal } from '@angular/core';
import type { ResponseEntity } from '~/core/api/response-entity';
import type { Refused } from '~/core/api/unanswered';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import type { BookDto } from '~/core/records/booking';
import type { Account12306 } from '~/train/model/train-records';
import { openSms, smsInstruction } from './sms';
import type { Validate12306Component } from './validate12306.component';

/** What the backend does with the account: both train services offer it. */
export interface RailwayAccountCalls {
  /** The account that the user has bound, if any. */
  getBindAccountNumber(): Promise<Account12306 | null>;
  /** Both give the whole reply: its `Code` tells what the railway asks for next. */
  bind12306(data: object): Promise<ResponseEntity>;
  codeValidateAndBind12306(data: object): Promise<ResponseEntity>;
  Unbind12306(): Promise<unknown>;
}

/**
 * The user's account at the railway, for one booking screen. Its password lives here and in requests
 * only: it is never stored or logged. For the fields of screens.
 */
export class RailwayAccount {
  private readonly overlays = inject(Overlays);
  private readonly hrService = inject(HrService);

  /** The account last heard of. */
  readonly known = signal<Account12306 | undefined>(undefined);
  /** Its name with the middle hidden; empty without one. */
  readonly shownName = computed(() => {
    const { Name = '' } = this.known() ?? {};
    return Name && `${Name.slice(0, 3)}****${Name.slice(7, 11)}`;
  });

  /** How the present order is placed: through the account, or without it. */
  private road: { isOfficial: boolean; isSmsDue?: boolean; account?: Account12306 } = {
    isOfficial: false,
  };
  /** The railway wants proof for the order just refused: it is sent again with it. */
  private isSentAgain = false;

  constructor(private readonly calls: RailwayAccountCalls) {}

  /** Has an order sent, through the account or without it, and again where the railway wants proof first. */
  async order(isOfficial: boolean, send: () => Promise<void>): Promise<void> {
    this.road = { isOfficial };
    do {
      this.isSentAgain = false;
      await send();
    } while (this.isSentAgain);
  }

  /** The railway knows the user, where the order goes through his account. */
  async isReady(): Promise<boolean> {
    const { isOfficial, isSmsDue } = this.road;
    if (!isOfficial) return true;
    const account = await this.verify(isSmsDue);
    this.road = { isOfficial, account };
    return !!account;
  }

  /** What the order tells of the account. */
  get proof(): Pick<BookDto, 'IsOfficialBooked' | 'AccountNumber'> {
    const { account } = this.road;
    return { IsOfficialBooked: !!account, ...(account && { AccountNumber: account }) };
  }

  /** Hears a refusal; true when the user has been told what the railway wants from him. */
  async refused(failure: unknown): Promise<boolean> {
    const { message, code } = failure as Partial<Refused>;
    if (code !== 'MessageCodeValidate') return tellSms(message ?? '');
    await CoreHelper.alert(message, true);
    this.road = { isOfficial: true, isSmsDue: true };
    this.isSentAgain = true;
    return true;
  }

  /**
   * Has the user log in to the railway, for every order anew; nothing once he gives up. `isSmsDue`: it
   * wants an SMS first.
   */
  async verify(isSmsDue = false): Promise<Account12306 | undefined> {
    await this.tellLimits();
    let account = await this.check(isSmsDue);
    while (!account && (await isTriedAgain())) account = await this.check(false);
    return account;
  }

  /** Lets the user log in with another account. */
  async switchAccount(): Promise<void> {
    await this.tellLimits();
    await this.check(false);
  }

  private async check(isNamePasswordValidateFail: boolean): Promise<Account12306 | undefined> {
    const { calls } = this;
    if (!this.known()) await this.reload();
    const { Name, Number } = this.known() ?? {};
    const account = await this.overlays.modal<Validate12306Component, Account12306 | false>(
      import('./validate12306.component').then((code) => code.Validate12306Component),
      { calls, name: Name, password: Number, isNamePasswordValidateFail },
    );
    if (account) this.known.set(account);
    else void this.reload(); // he may have logged out
    return account || undefined;
  }

  private async reload(): Promise<void> {
    try {
      const bound = await this.calls.getBindAccountNumber();
      if (bound?.Name || (await this.hrService.isSelfBookType())) {
        this.known.set(bound?.Name ? bound : undefined);
      }
    } catch {
      // The user can type it.
    }
  }

  private async tellLimits(): Promise<void> {
    if (await this.hrService.isSelfBookType()) return;
    await CoreHelper.alert(
      '12306官方规定已通过核验的常用乘客在添加后30天内不可删除；每个账号最多添加15个(含本人)常用乘客！',
      true,
    );
  }
}

/** Back ends the attempt as 取消 does. */
const isTriedAgain = () =>
  CoreHelper.alert(
    '您尚未验证12306账户,可能导致无法线上退改签,则需登录乘车人12306账户或至火车站退改签',
    true,
    '重新验证12306',
    '取消',
  );

/** Tells the user which SMS the railway wants from him; false when the message wants none. */
async function tellSms(message: string): Promise<boolean> {
  const sms = smsInstruction(message);
  if (!sms) return false;
  const isSentence = message.includes('发');
  const send = isSentence ? LanguageHelper.getConfirmTip() : '用本机号码发送';
  const cancel = LanguageHelper.getCancelTip();
  // A browser sends nothing: what reads as a sentence stays as it is.
  if (!CoreHelper.isApp()) await CoreHelper.alert(isSentence ? message : sms.text);
  else if (await CoreHelper.alert(sms.text, true, send, cancel)) openSms(sms.body);
  return true;
}
