import { showDetail } from '../base/show-detail';
import { TmcOrderHotelDetailEnPage } from '../tmc-order-hotel-detail/tmc-order-hotel-detail-en.page';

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
  await vi.waitFor(() => expect(cards()[0]).toMatch(/Amount Paid: 480( |$)/));
});
