/** The number after one more key: a decimal with at most one point, which never comes first. */
export function typeKey(text: string, key: string): string {
  if (key === '.') return text && !text.includes('.') ? `${text}.` : text;
  return text === '0' ? text : text + key;
}
