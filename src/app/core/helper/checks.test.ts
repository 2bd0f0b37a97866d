import { includeHanz, verifyIdNumber } from './checks';
import { getJsonHtml } from './json-html';

it('an identity number fits its last character', () => {
  const cases: [number: string | undefined, isValid: boolean][] = [
    ['11010519491231002X', true],
    ['11010519491231002x', true],
    ['110105194912310021', false],
    ['11010519491231012X', false],
    ['1101051949123100', false],
    ['1101051949123100AX', false],
    [undefined, false],
  ];
  for (const [number, isValid] of cases) expect(verifyIdNumber(number), number).toBe(isValid);
});

it('Chinese characters are found, Latin ones with marks are not', () => {
  expect(['Zhang三', 'Zhāng', ''].map(includeHanz)).toEqual([true, false, false]);
});

it('a template takes whole names, escapes values and repeats rows', () => {
  const template = '<p>@Id @IdCard @Order.Name</p><li DataLoaderArray="@Rows">@Rows.Name</li>';
  const data = {
    Id: 1,
    IdCard: '<b>',
    Order: { Name: 'A&B' },
    Rows: [{ Name: 'x' }, { Name: 'y' }],
  };
  const row = (name: string) => `<li dataloaderarray="@Rows">${name}</li>`;
  expect(getJsonHtml('', data, template)).toBe(`<p>1 &lt;b&gt; A&amp;B</p>${row('x')}${row('y')}`);
  expect(getJsonHtml('', { Rows: [] }, template)).toBe('<p>@Id @IdCard @Order.Name</p>');
});
