/*
 * Asks for an answer's text and finishing time in a modal and hands both back as a DiaryReply. The
 * two signals hold the draft until the user confirms; nothing is sent from here, as that is left
 * to whoever opened the modal. Confirming needs both values, while cancelling dismisses without
 * data.
 */
import { Component, inject, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';

export interface DiaryReply {
  readonly text: string;
  /** YYYY-MM-DD HH:mm */
  readonly time: string;
}

/** The supervisor's answer to a piece of work, and when that was finished. */
@Component({
  selector: 'app-reply',
  imports: [Ionic],
  template: `
    <ion-header>
      <ion-toolbar><ion-title>回复</ion-title></ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <ion-list inset>
        <ion-item>
          <ion-textarea
            aria-label="回复内容"
            placeholder="请输入内容"
            [rows]="5"
            [value]="text()"
            (ionInput)="text.set($event.detail.value ?? '')"
          />
        </ion-item>
        <ion-item button detail lines="none" (click)="chooseTime()">
          <ion-label>实际完成时间</ion-label>
          <ion-note slot="end" class="ui-num">{{ finishTime() || '请选择时间' }}</ion-note>
        </ion-item>
      </ion-list>
    </ion-content>
    <ion-footer>
      <div class="ui-bar">
        <ion-button fill="outline" color="danger" (click)="onCancel()">取消</ion-button>
        <ion-button (click)="onConfirm()">确定</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    .ui-bar > ion-button:last-child {
      flex: 3;
    }
  `,
})
export class ReplyComponent {
  private readonly modals = inject(ModalController);
  private readonly dates = inject(SelectDateService);

  protected readonly text = signal('');
  /**
   * Empty until a time is chosen; the template then shows its prompt instead.
   */
  protected readonly finishTime = signal('');

  protected async chooseTime(): Promise<void> {
    // The wheel gets the time chosen so far. When it returns nothing, that earlier time stays.
    const time = await this.dates.chooseTime(this.finishTime());
    if (time) this.finishTime.set(time);
  }

  protected onCancel(): void {
    // The missing data is the signal for cancelling: DiarySupervisorPage sends only when it gets a
    // reply.
    void this.modals.dismiss();
  }

  protected onConfirm(): void {
    // Trimmed before the check, so an answer of blanks counts as missing.
    const [text, time] = [this.text().trim(), this.finishTime()];
    if (!text || !time) {
      // The text comes first: with both missing, the user is asked for the text, and for the time
      // only once there is text. The modal stays open with the draft kept.
      void CoreHelper.toast(text ? '请选择时间' : '请输入内容', 1000);
      return;
    }
    // dismiss takes data of any type, so satisfies is what makes the compiler check the shape the
    // opener expects.
    void this.modals.dismiss({ text, time } satisfies DiaryReply);
  }
}
