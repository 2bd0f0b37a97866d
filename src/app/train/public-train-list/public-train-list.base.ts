import { Directive, inject } from '@angular/core';
import { TrainListBase } from '~/train/list/train-list.base';
import type { TrainChoice } from '~/train/model/train-records';
import { PublicTrainService } from '~/train/public-train.service';

/** The trains for individual users. */
@Directive()
export abstract class PublicTrainListPageBase extends TrainListBase<PublicTrainService> {
  protected injectService(): PublicTrainService {
    return inject(PublicTrainService);
  }

  protected book(choice: TrainChoice): Promise<boolean> {
    return this.service.addOrReselectBookInfo(choice);
  }

  protected async chosenPanel() {
    const code =
      await import('~/train/selected-trains/public-selected-train-segment-info-df.component');
    return code.PublicSelectedTrainSegmentInfoDfComponent;
  }
}
