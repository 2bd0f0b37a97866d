/** The time left to pay, from its largest unit on; empty when it is over. */
export function holdText(seconds: number): string {
  if (seconds < 0) return '';
  const parts: [number, string][] = [
    [Math.floor(seconds / 86400), '天'],
    [Math.floor(seconds / 3600) % 24, '小时'],
    [Math.floor(seconds / 60) % 60, '分钟'],
    [Math.floor(seconds) % 60, '秒'],
  ];
  const first = parts.findIndex(([count]) => count);
  return parts
    .slice(first)
    .map((part) => part.join(''))
    .join('');
}

/** When the time to pay ends; nothing for an order that has none. */
export const deadlineOf = ({ HoldTime }: { HoldTime?: number }): number | undefined =>
  Number(HoldTime || 0) ? Date.now() + Number(HoldTime) * 1000 : undefined;
