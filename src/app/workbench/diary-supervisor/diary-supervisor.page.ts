/*
 * Shows the diary list of the base class for a supervisor and sends his answers. The base asks for
 * entries through load; both ways of answering build a changed copy of the entry and meet in
 * reply, which sends it. Only after the server has accepted it is the list's filter set again, so
 * the entry on screen is never edited in place.
 */
import { Component, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { minuteText, serverClock } from '~/core/helper/dates';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import { screenRoutes } from '~/core/routes/screens';
import type { DiaryEntity, DiaryQuery } from '../bpm-records';
import { DiaryListBase, diaryListParts } from '../diary/diary-list.base';
import type { DiaryReply, ReplyComponent } from './reply.component';

/** Work that others planned under the user's supervision, and his answers to it. */
@Component({
  selector: 'app-diary-supervisor',
  imports: diaryListParts,
  templateUrl: './diary-supervisor.page.html',
  styles: `
    .diary {
      width: 100%;
      text-align: end;
    }
    app-diary-row {
      text-align: start;
    }
    ion-button {
      margin: 0 0 var(--app-space-8) var(--app-space-8);
    }
  `,
})
export class DiarySupervisorPage extends DiaryListBase {
  private readonly overlays = inject(Overlays);

  /**
   * Shared by the quick and the full answer, since both send through the same run.
   */
  protected readonly replying = new SingleRun();

  constructor() {
    super();
    // Must follow super(), which sets up the list and the service that load uses.
    void this.diaries.restart();
  }

  protected load(query: DiaryQuery): Promise<DiaryEntity[]> {
    return this.bpmApiService.getDiarySupervisorList(query);
  }

  protected onQuickReply(diary: DiaryEntity): Promise<void> {
    // Keeps the Reply the entry already has and takes the time from the server's clock, so a wrong
    // clock on the device does not count.
    return this.reply({ ...diary, FinishTime: minuteText(serverClock()) });
  }

  protected async onReply(diary: DiaryEntity): Promise<void> {
    // The dialog's code is imported when it is first needed, which is why only its types are
    // imported at the top.
    const reply = await this.overlays.modal<ReplyComponent, DiaryReply>(
      import('./reply.component').then((file) => file.ReplyComponent),
    );
    // A cancelled dialog gives no data, and then nothing is sent.
    if (reply) await this.reply({ ...diary, Reply: reply.text, FinishTime: reply.time });
  }

  /** The row stays as it is until the server has taken the answer. */
  private async reply(diary: DiaryEntity): Promise<void> {
    await this.replying.run(async () => {
      try {
        // A refusal throws here and skips the success toast and the list change below.
        await this.bpmApiService.replyDiary(diary);
        void CoreHelper.toast('操作成功');
        void this.diaries.set({ status: 0 });
      } catch (failure) {
        void this.say(failure);
      }
    });
  }
}

export const DiarySupervisorPageModule = screenRoutes(DiarySupervisorPage);
