/*
 * Edits one card in the bankModel signal. Opening looks the card up by the id in the query, or
 * starts an empty one without an id, and the inputs merge their changes into it. Saving and
 * removing both go through send, which runs the request, waits for the message to be closed and
 * then goes back.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { type AccountCardEntity, BankCardService } from '../bank-cards/bank-card.service';

/** Adds, changes or removes one bank card. What is typed is a copy until it is saved. */
@Component({
  selector: 'app-bank-card-detail',
  imports: [BackButtonComponent, FormsModule, Ionic],
  templateUrl: './bank-card-detail.page.html',
})
export class BankCardDetailPage {
  private readonly cards = inject(BankCardService);
  private readonly backButton = viewChild.required(BackButtonComponent);
  private readonly step = new SingleRun();

  protected readonly banks = [
    '中国工商银行',
    '中国农业银行',
    '中国银行',
    '中国建设银行',
    '交通银行',
    '招商银行',
  ];
  /** Missing while it is being looked up. */
  protected readonly bankModel = signal<AccountCardEntity | undefined>(undefined);
  protected readonly isBusy = this.step.running;

  constructor() {
    // A return keeps the form as it was; opening again would overwrite what has been typed.
    entered(({ id }, why) => why !== 'returned' && void this.open(id));
  }

  protected change(change: Partial<AccountCardEntity>): void {
    this.bankModel.update((card) => ({ ...card, ...change }));
  }

  protected changeVariables(change: AccountCardEntity['VariablesObj']): void {
    // change replaces VariablesObj as a whole, so its present fields are spread in first.
    // Otherwise a new BankOutlets would wipe out the Cardholder.
    this.change({ VariablesObj: { ...this.bankModel()?.VariablesObj, ...change } });
  }

  protected add(): Promise<void> {
    // Serves new and existing cards alike, as the service tells them apart by their Id.
    return this.send((card) => this.cards.Add(card), '保存成功！');
  }

  protected async delCard(): Promise<void> {
    if (await CoreHelper.ask('确定删除吗?'))
      await this.send((card) => this.cards.DelCard(card), '删除成功！');
  }

  private async open(id?: string): Promise<void> {
    try {
      const card = id ? await this.cards.find(id) : { VariablesObj: {} };
      if (card) this.bankModel.set(card);
      else await this.backButton().popToPrePage(); // it has been removed elsewhere
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  private async send(
    action: (card: AccountCardEntity) => Promise<unknown>,
    done: string,
  ): Promise<void> {
    try {
      await this.step.run(async () => {
        // Needs a card in bankModel, so nothing may be sent before open has set one or a change
        // has begun one.
        await action(this.bankModel()!);
        // Reached after a successful request. A failure skips both the message and the way back,
        // and the form keeps its values.
        await CoreHelper.alert(done, true);
        await this.backButton().popToPrePage();
      });
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }
}

export const BankCardDetailPageModule = screenRoutes(BankCardDetailPage, AuthorizeGuard);
