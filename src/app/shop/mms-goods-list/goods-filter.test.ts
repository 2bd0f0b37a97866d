import { type Choices, propertyValue, toggled } from './goods-filter';

it('sends the chosen values of each property, and nothing without any', () => {
  const service = { Name: '服务', isMulti: true, values: ['包邮', '积分'] };
  const both = ['包邮', '积分'].reduce<Choices>(
    (choices, value) => toggled(choices, service, value),
    { 颜色: ['蓝'] },
  );
  expect(propertyValue(both)).toBe('{"颜色":"蓝","服务":"包邮,积分"}');
  expect(propertyValue(toggled({ 服务: ['包邮'] }, service, '包邮'))).toBe(null);
});
