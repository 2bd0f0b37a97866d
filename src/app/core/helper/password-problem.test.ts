import { passwordProblem } from './password-problem';

it.each([
  ['Abcdefg', '密码长度只能在8-30位字符之间!'],
  ['Abcdefgh', null],
  ['Ab'.repeat(15), null],
  ['Ab'.repeat(15) + 'c', '密码长度只能在8-30位字符之间!'],
  ['ABCDEFG1', '必须包含大小写字母!'],
  ['abcdefg1', '必须包含大小写字母!'],
])('%s', (text, problem) => {
  expect(passwordProblem(text)).toBe(problem);
});

it('takes another length', () => {
  expect(passwordProblem('Ab'.repeat(11), 20)).toBe('密码长度只能在8-20位字符之间!');
});
