/** Why a text cannot be a new password; nothing when it can. */
export function passwordProblem(text: string, longest = 30): string | null {
  if (text.length < 8 || text.length > longest) return `密码长度只能在8-${longest}位字符之间!`;
  return /[a-z]/.test(text) && /[A-Z]/.test(text) ? null : '必须包含大小写字母!';
}
