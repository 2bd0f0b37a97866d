import { Directive, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { ProductItemType } from '~/core/records/enums';
import { PublicHotelService } from '../public-hotel.service';
import { HotelSearchPageBase } from '../search/hotel-search-page.base';

/** The search of individual users. */
@Directive()
export abstract class PublicHotelSearchBase extends HotelSearchPageBase<PublicHotelService> {
  protected injectService(): PublicHotelService {
    return inject(PublicHotelService);
  }

  protected onViewOrder(): void {
    void CoreHelper.open('public-order-list', { tabId: ProductItemType.hotel });
  }

  /** Where no city is found, the user has to name one. */
  protected async locate(): Promise<void> {
    const isWanted = this.service.awaitingPlace();
    const found = await this.service.getMyPosition(true);
    if (isWanted()) this.service.chooseCity(found?.city, found?.position);
  }

  /** A keyword chosen earlier stays: the list shows it. */
  protected async search(): Promise<void> {
    if (!this.searchHotelModel().destinationCity) {
      return void CoreHelper.alert('请选择目的地');
    }
    this.service.startSearch({ keepsKeyword: true });
    await CoreHelper.open('public-hotel-list');
  }
}
