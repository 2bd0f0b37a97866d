import { showDetail } from '../base/show-detail';
import { TmcOrderFlightDetailEnPage } from '../tmc-order-flight-detail/tmc-order-flight-detail-en.page';
import { TmcOrderHotelDetailEnPage } from '../tmc-order-hotel-detail/tmc-order-hotel-detail-en.page';
import { TmcOrderTrainDetailEnPage } from '../tmc-order-train-detail/tmc-order-train-detail-en.page';

const part = { Id: '9', Key: 'k', Status: 2, StatusName: '预订成功' };

it.each([
  ['flight', TmcOrderFlightDetailEnPage, { OrderFlightTickets: [part] }, '预订成功'],
  ['train', TmcOrderTrainDetailEnPage, { OrderTrainTickets: [part] }, '待出票'],
  ['hotel', TmcOrderHotelDetailEnPage, { OrderHotels: [part] }, '预订成功'],
])('an English %s order says that it waits for approval', async (_, page, parts, name) => {
  const Order = { Id: '1', Status: '审批处理', ...parts };
  const { element } = await showDetail(page, 'TmcApiOrderUrl', { Order });
  await vi.waitFor(() => expect(element.textContent).toContain(`${name} · 等待审批`));
});
