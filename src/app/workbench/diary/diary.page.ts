/*
 * Puts adding and removing on top of the shared diary list. At the start it settles whether the
 * user may remove diaries, and then starts the list. From then on, news from the API service that
 * a diary was added reloads it, while a removal takes the row out without a reload.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { AuthorizeService, Rights } from '~/core/rights/authorize.service';
import { screenRoutes } from '~/core/routes/screens';
import type { DiaryEntity, DiaryQuery } from '../bpm-records';
import { DiaryListBase, diaryListParts } from './diary-list.base';

addIcons({ trashOutline });

/** The user's own planned work. */
@Component({
  selector: 'app-diary',
  imports: [diaryListParts, IonItemOption, IonItemOptions, IonItemSliding],
  templateUrl: './diary.page.html',
})
export class DiaryPage extends DiaryListBase {
  private readonly authorizeService = inject(AuthorizeService);
  private readonly removing = new SingleRun();

  protected readonly hasDelAuthority = signal(false);

  constructor() {
    super();
    void this.start();
    // Without an argument takeUntilDestroyed needs an injection context, so this belongs in the
    // constructor.
    this.bpmApiService.diaryAdded
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.diaries.reload());
  }

  protected load(query: DiaryQuery): Promise<DiaryEntity[]> {
    return this.bpmApiService.getDiaryList(query);
  }

  protected onAdd(): void {
    void CoreHelper.open('add-diary');
  }

  protected async onRemove({ Id: removed }: DiaryEntity): Promise<void> {
    if (!(await CoreHelper.alert('确定删除吗?', true, '确定', '取消'))) return;
    await this.removing.run(async () => {
      try {
        const message = await this.bpmApiService.removeDiary([removed]);
        void CoreHelper.toast(message || '删除成功');
        // Reached once the server has removed the diary. A refusal goes to the catch instead, and
        // the row stays.
        void this.diaries.remove(({ Id }) => Id === removed);
      } catch (failure) {
        void this.say(failure);
      }
    });
  }

  /** A right that cannot be had counts as missing. */
  private async start(): Promise<void> {
    const right = this.authorizeService.checkAuthority(Rights.removeDiaries);
    // Awaited before the list starts, so the right is known when the first rows come. A failed
    // check becomes false and does not keep the list from starting.
    this.hasDelAuthority.set(await right.catch(() => false));
    await this.diaries.restart();
  }
}

export const DiaryPageModule = screenRoutes(DiaryPage);
