import { computed, inject, signal } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { ResponseEntity } from '~/core/api/response-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { type CodeReply, handleCodeReply } from '~/core/time/code-reply';
import { Countdown } from '~/core/time/countdown';

/** Where the account stands: the bound contact, whether it is verified, and the next step. */
type BindingStep = { Action?: string } & Record<string, string | boolean | undefined>;

const isAction = (step: BindingStep | undefined, action: string) =>
  step?.Action?.toLowerCase() === action;

interface BindingWays {
  /** Until the server has answered, the step binds what the user types. */
  readonly startsBound?: boolean;
  /** The next step begins with the contact of the reply, not with an empty field. */
  readonly keepsContact?: boolean;
  /** The server may end the last step by calling the new contact verified, without saying "finish". */
  readonly endsVerified?: boolean;
}

/**
 * Binds a contact (a mobile number, an e-mail address) that a code proves. The server leads: each reply names the next
 * step, "bind" for a new contact, others to prove the present one first.
 */
export class CodeBinding {
  private readonly apiService = inject(ApiService);
  private readonly countdown = new Countdown();
  private readonly sending = new SingleRun();
  private readonly acting = new SingleRun();
  private readonly action = signal<string | undefined>(undefined);
  private readonly isActive = signal(false);

  readonly contact = signal('');
  readonly code = signal('');
  /** The step binds what the user types. */
  readonly isFinish = signal(true);
  readonly isModiy = computed(() => this.isFinish() || !this.isActive());
  readonly isFilled = computed(() => !!this.contact() && !!this.code());
  readonly countDown = this.countdown.seconds;

  /** The name stands in the methods and in the fields; the text is for a contact of someone else. */
  constructor(
    private readonly name: string,
    private readonly takenText: string,
    private readonly ways: BindingWays = {},
  ) {
    this.isFinish.set(ways.startsBound ?? true);
  }

  async load(): Promise<void> {
    try {
      this.setResult(await this.send('Load'));
    } catch (failure) {
      console.error(`${this.name} binding`, failure); // the user can still type
    }
  }

  async sendCode(): Promise<void> {
    const data = { [this.name]: this.contact(), Action: this.action() };
    try {
      const reply = await this.sending.run(() => this.send<CodeReply>('SendCode', data));
      if (!reply) return;
      const problem = handleCodeReply(reply, this.countdown);
      void CoreHelper.alert(problem || (!reply.Status && !reply.Data && '请稍后重试'));
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  /** Sends the code. Gives the reply that ends the binding; any other leads to the next step. */
  async sendAction(): Promise<ResponseEntity<BindingStep> | undefined> {
    const isBinding = this.isFinish();
    const data = { [this.name]: this.contact(), Code: this.code(), Action: this.action() };
    try {
      const reply = await this.acting.run(() => this.send<BindingStep>('Action', data));
      if (!reply?.Status) {
        if (reply) void CoreHelper.alert(this.refusalOf(reply));
      } else if (
        isAction(reply.Data, 'finish') ||
        (isBinding && this.ways.endsVerified && reply.Data?.[`IsActive${this.name}`])
      ) {
        return reply;
      } else if (reply.Data) {
        this.code.set('');
        const next = this.ways.keepsContact ? reply.Data : { ...reply.Data, [this.name]: '' };
        this.setResult({ ...reply, Data: next });
      }
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
    return undefined;
  }

  private setResult({ Status, Data }: ResponseEntity<BindingStep>): void {
    if (!Status || !Data) return;
    this.isActive.set(!!Data[`IsActive${this.name}`]);
    this.contact.set(String(Data[this.name] ?? ''));
    this.action.set(Data.Action ?? '');
    this.isFinish.set(isAction(Data, 'bind'));
    this.countdown.stop();
  }

  private refusalOf({ Message, Code }: ResponseEntity): string {
    return Message || (Code?.toLowerCase().includes('exist') ? this.takenText : '绑定错误');
  }

  private send<T = BindingStep>(step: string, data?: object): Promise<ResponseEntity<T>> {
    const method = `ApiPasswordUrl-${this.name}-${step}`;
    return this.apiService.getPromise(requestFor(method, data, { IsShowLoading: !!data }));
  }
}
