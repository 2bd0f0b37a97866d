import { Directive, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { ListTravellers } from '~/train/list/list-travellers';
import { TrainListBase } from '~/train/list/train-list.base';
import type { SearchedTrain, TrainChoice } from '~/train/model/train-records';
import { TmcTrainService } from '~/train/tmc-train.service';

/** The trains that a company offers its travellers, judged by the policy of one of them. */
@Directive()
export abstract class TmcTrainListPageBase extends TrainListBase<TmcTrainService> {
  protected override readonly travellers = new ListTravellers();

  protected injectService(): TmcTrainService {
    return inject(TmcTrainService);
  }

  protected override judged(trains: readonly SearchedTrain[]): readonly SearchedTrain[] {
    return this.service.filterPassengerPolicyTrains(this.travellers.judging(), trains);
  }

  protected async book(choice: TrainChoice): Promise<boolean> {
    if (this.travellers.count()) return this.service.addOrReselectBookInfo(choice);
    if (this.travellers.canAdd()) {
      await CoreHelper.alert('请添加旅客', true);
      await this.travellers.choose();
    } else throw ''; // who books for himself could not be found out
    return false;
  }

  protected async chosenPanel() {
    const code = await import('~/train/selected-trains/selected-train-segment-info-df.component');
    return code.SelectedTrainSegmentInfoDfComponent;
  }
}
