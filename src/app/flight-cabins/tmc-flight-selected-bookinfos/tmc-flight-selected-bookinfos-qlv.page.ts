import { Component } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { isReturnTooEarly } from '~/flight-cabins/fare-booking/return-too-early';
import { skinMaskedNumber } from '~/flight-cabins/fare-booking/masked-number';
import { FlyListItemComponent } from '~/flight-list/fly-list-item/fly-list-item.component';
import { TmcFlightTransferComponent } from '~/flight-list/tmc-flight-transfer/tmc-flight-transfer.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { TmcFlightSelectedBookinfosBase } from './tmc-flight-selected-bookinfos.base';

/** The product's own look: it also minds whether the way back starts after the way out. */
@Component({
  selector: 'app-tmc-flight-selected-bookinfos_qlv',
  imports: [Ionic, BackButtonComponent, FlyListItemComponent, TmcFlightTransferComponent],
  templateUrl: './tmc-flight-selected-bookinfos.page.html',
  styleUrl: './tmc-flight-selected-bookinfos.page.css',
})
export class TmcFlightSelectedBookinfosQlvPage extends TmcFlightSelectedBookinfosBase {
  protected override readonly maskedNumber = skinMaskedNumber;

  protected override async isReady(): Promise<boolean> {
    if (!this.searchModel().isRoundTrip || !isReturnTooEarly(this.bookInfos())) return true;
    const question = '回程出发时间早于去程到达时间，请重新选择回程时间';
    if (await CoreHelper.alert(question, true)) await this.flightService.onSelectReturnTrip();
    return false;
  }
}

export const TmcFlightSelectedBookinfosQlvPageModule = screenRoutes(
  TmcFlightSelectedBookinfosQlvPage,
  StyleRouteGuard,
);
