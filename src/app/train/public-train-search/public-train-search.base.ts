import { Directive, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import { ProductItemType } from '~/core/records/enums';
import { normalizeRoutePath } from '~/core/routes/route-path';
import { PublicTrainService } from '~/train/public-train.service';
import { TrainSearchBase } from '~/train/search/train-search.base';

/** The search of individual users, who name the travellers when they book. */
@Directive()
export abstract class PublicTrainSearchBase extends TrainSearchBase<PublicTrainService> {
  /** A partner's app opened it as its own first screen; both spellings are in use. */
  protected readonly isKxrTrain: boolean;

  constructor() {
    super();
    const { kxrtain, kxrtrain } = inject(ActivatedRoute).snapshot.queryParams;
    this.isKxrTrain = [kxrtain, kxrtrain].includes('true');
    if (this.isKxrTrain) CoreHelper.clearNavStack();
  }

  protected injectService(): PublicTrainService {
    return inject(PublicTrainService);
  }

  protected async onMyOrders(): Promise<void> {
    await CoreHelper.open('public-order-list', {
      tabId: ProductItemType.train,
      backRoute: normalizeRoutePath(CoreHelper.Router.url),
      kxrtrain: true,
    });
  }

  protected async checkTravellers(): Promise<boolean> {
    return true;
  }
}
