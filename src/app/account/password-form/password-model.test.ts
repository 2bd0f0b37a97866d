/*
 * Pins down the order in which changeProblem reports: empty, different, then length and letters.
 */
import { changeProblem } from './password-model';

// 'short' and 'other' are both too short, yet the mismatch comes first.
it.each([
  ['', 'Winter24', 20, '请输入新密码'],
  ['short', 'other', 20, '两次输入的密码不一致'],
  ['Winter2', 'Winter2', 20, '密码长度只能在8-20位字符之间!'],
  ['winter24', 'winter24', 20, '必须包含大小写字母!'],
  ['Winter24', 'Winter24', 20, null],
  ['abc', 'abc', undefined, null],
])('%o and %o, at most %o long: %o', (NewPassword, SurePassword, longest, problem) => {
  expect(changeProblem({ NewPassword, SurePassword }, longest)).toBe(problem);
});
