import { Directive, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { TrainListBase } from '~/train/list/train-list.base';
import type { TrainChoice } from '~/train/model/train-records';
import { PublicTrainService } from '~/train/public-train.service';

/** The trains for individual users. */
@Directive()
export abstract class PublicTrainListPageBase extends TrainListBase<PublicTrainService> {
  protected override lastStripDay(): string {
    return getAddDaysDate(30);
  }

  protected injectService(): PublicTrainService {
    return inject(PublicTrainService);
  }

  protected book(choice: TrainChoice): Promise<boolean> {
    return this.service.addOrReselectBookInfo(choice);
  }

  protected async showChosen(): Promise<void> {
    if (this.look.isSkin) return void (await CoreHelper.open('public-train-book'));
    await this.overlays.modal(
      import('~/train/selected-trains/public-selected-train-segment-info-df.component').then(
        (m) => m.PublicSelectedTrainSegmentInfoDfComponent,
      ),
    );
  }
}
