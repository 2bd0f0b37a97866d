import { claimsAddress } from './tab-tmc-bx.page';

it('takes the first entry for travel costs', () => {
  const entry = (Name: string, url: string) => ({ Name, Url: { url } });
  const groups = [
    { Name: '一', Value: [entry('机票', 'a')] },
    { Name: '二', Value: [entry('酒店', 'b'), entry('差旅报销', 'c')] },
    { Name: '三', Value: [entry('差旅报销', 'd')] },
  ];
  expect([claimsAddress(groups), claimsAddress(groups.slice(0, 1)), claimsAddress(null)]).toEqual([
    'c',
    '',
    '',
  ]);
});
