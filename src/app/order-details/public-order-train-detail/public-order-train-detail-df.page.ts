import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { PublicOrderTrainDetailPage } from './public-order-train-detail.page';
import { individualTrains } from './public-train-orders';

/** With fewer rows for each ticket. */
@Component({
  selector: 'app-public-order-train-detail_df',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [{ provide: ORDER_DETAIL_PROFILE, useValue: individualTrains }],
})
export class PublicOrderTrainDetailDfPage extends PublicOrderTrainDetailPage {
  protected override readonly ticketWords = {
    train: '列车号',
    seatAndType: '座位信息',
    entrance: '检票口',
    shortNumber: '票号',
    from: '出发站',
    to: '目的地',
    startTime: '发车时间',
    arrivalTime: '到达时间',
  };
  protected override readonly passengerWords = {
    name: '姓名',
    documentAlone: '证件号码',
    phone: '联系电话',
    email: '邮箱',
  };
}

export const PublicOrderTrainDetailDfPageModule = screenRoutes(
  PublicOrderTrainDetailDfPage,
  StyleRouteGuard,
);
