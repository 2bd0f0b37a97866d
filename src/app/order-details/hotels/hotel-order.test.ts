/*
 * Opens hotel order pages through showDetail with a made-up order and checks what they show and
 * send. The first test reads an amount off the English company page; the second cancels a
 * company's and an individual's order and reads the requests that the backend recorded.
 */
import { CoreHelper } from '~/core/helper/core-helper';
import { showDetail } from '../base/show-detail';
import { PublicOrderHotelDetailPage } from '../public-order-hotel-detail/public-order-hotel-detail.page';
import { TmcOrderHotelDetailEnPage } from '../tmc-order-hotel-detail/tmc-order-hotel-detail-en.page';
import { TmcOrderHotelDetailPage } from '../tmc-order-hotel-detail/tmc-order-hotel-detail.page';

it('leaves the hidden fee out of what a company has paid', async () => {
  const Order = {
    Id: '1',
    PayAmount: 500,
    OrderHotels: [{ Id: '5', Key: 'a' }],
    OrderItems: [
      { Key: 'a', Tag: 'Hotel', Amount: '480' },
      { Key: 'a', Tag: 'HotelOnlineFee', Amount: '20' },
    ],
    OrderPays: [
      { Status: 1, Amount: '500' },
      { Status: 2, Amount: 500 }, // it failed
    ],
  };
  const { cards } = await showDetail(TmcOrderHotelDetailEnPage, 'TmcApiOrderUrl', { Order });
  // Of the 500 paid, the 20 of the HotelOnlineFee line must not show, which leaves 480. The end of
  // the pattern refuses a longer figure such as 4805.
  await vi.waitFor(() => expect(cards()[0]).toMatch(/Amount Paid: 480( |$)/));
});

it.each([
  ['a company', TmcOrderHotelDetailPage, 'TmcApiOrderUrl', ['6', '5']],
  ['an individual user', PublicOrderHotelDetailPage, 'TmcTouristOrderUrl', ['']],
] as const)('an unpaid order of %s can be paid, or given up whole', async (_, page, group, ids) => {
  const Order = {
    Id: '1',
    Status: '等待支付',
    Variables: '{"OrderPayHoldTime":30,"isPay":true}',
    OrderHotels: [
      { Id: '5', RoomName: '大床房' },
      { Id: '6', RoomName: '双床房' },
      { Id: '7', Status: 10 },
    ],
  };
  const cancel = 'Order-CancelOrderHotel';
  const { button, backend } = await showDetail(page, group, { Order }, { [cancel]: null });
  expect(button('去支付')).toBeDefined();
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
  button('取消订单')!.click();
  // The second request for the details comes from the reload after cancelling, so the requests
  // read below have been sent by then.
  await vi.waitFor(() => expect(backend.of(`${group}-Order-Detail`)).toHaveLength(2));
  expect(alert.mock.calls[0]![0]).toMatch(/是否取消预订？\n.床房\n.床房/);
  // Room 7, with status 10, gets no request. The company's rooms go one by one, 6 before 5, while
  // the individual's order takes a single request.
  const sent = backend.of(`${group}-${cancel}`).map(({ fields }) => JSON.parse(fields['Data']!));
  expect(sent.map(({ orderHotelId }) => orderHotelId)).toEqual(ids);
  alert.mockRestore();
});
