import { CoreHelper } from '~/core/helper/core-helper';
import { showDetail } from '../base/show-detail';
import { PublicCarOrderDetailPage } from '../public-order-car-detail/public-order-car-detail.page';
import { TmcCarOrderDetailPage } from '../tmc-order-car-detail/tmc-order-car-detail.page';

const Order = {
  Id: '1',
  Status: '等待支付',
  StatusName: '等待处理',
  PayAmount: 0,
  OrderPassengers: [{ Name: '李雨桐' }],
  OrderCars: [
    { Id: '5', Key: 'a', ActualFromAddress: '机场', ActualToAddress: '酒店' },
    { Id: '6', Key: 'b', ActualFromAddress: '酒店', Variables: '{"ExceptionMessage":"绕路"}' },
  ],
  OrderTravels: [
    { Key: 'a', IllegalPolicy: '超标' },
    { Key: 'b', CostCenterCode: 'C1' },
  ],
  OrderItems: [
    { Key: 'a', Tag: 'CarItem', Amount: 10 },
    { Key: 'a', Tag: 'CarItem', Amount: '5.5' },
    { Key: 'a', Tag: 'CarOnlineFee', Amount: 3 },
    { Key: 'b', Tag: 'CarItem', Amount: 7 },
  ],
};

it('shows each ride with what its own traveller’s company wants to know', async () => {
  const { cards } = await showDetail(TmcCarOrderDetailPage, 'TmcApiOrderUrl', { Order });
  expect(cards().slice(0, 4)).toEqual([
    '用车信息: 机场 — 酒店',
    '乘客信息: 姓名 李雨桐 违规 超标',
    '用车信息: 酒店',
    '乘客信息: 姓名 李雨桐 成本中心 C1 异常消息 绕路',
  ]);
  expect(cards()[4]).toContain('其他费用 15.5');
  expect(cards()[4]).not.toContain('服务费');
});

it('lets an individual user pay, and then shows the order anew', async () => {
  const detail = { Order, TravelType: '因私', TravelPayType: '个付' };
  const { cards, button, backend } = await showDetail(
    PublicCarOrderDetailPage,
    'TmcTouristOrderUrl',
    detail,
  );
  expect(cards().at(-1)).toMatch(/订单状态 等待审批 现在去支付.*付款方式 因私-个付/);
  expect(cards()[1]).toBe('乘客信息: 姓名 李雨桐');
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  backend.answers['TmcTouristOrderUrl-Order-GetOrderPays'] = { Status: false, Message: '已支付' };
  const Paid = { ...Order, Status: '交易完成' };
  backend.answers['TmcTouristOrderUrl-Order-Detail'] = { Status: true, Data: { Order: Paid } };
  button('现在去支付')!.click();
  await vi.waitFor(() => expect(button('现在去支付')).toBeUndefined());
  expect(alert).toHaveBeenCalledWith('已支付');
  alert.mockRestore();
});
