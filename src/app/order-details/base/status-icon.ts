/** A state that lasts, one that came to nothing, or one that is reached. */
export function statusIcon(status: string): string {
  if (/取消|异常|废除|失败|退订/.test(status)) return 'close-circle';
  return /待|中$/.test(status) ? 'time' : 'checkmark-circle';
}
