/** The time left to pay, from its largest unit on; empty when it is over. */
export function holdText(seconds: number, isEn = false): string {
  if (seconds < 0) return '';
  const units = isEn ? [' d ', ' h ', ' min ', ' s'] : ['天', '小时', '分钟', '秒'];
  const counts = [seconds / 86400, (seconds / 3600) % 24, (seconds / 60) % 60, seconds % 60].map(
    Math.floor,
  );
  const texts = counts.map((count, i) => `${count}${units[i]}`);
  return texts.slice(counts.findIndex(Boolean)).join('');
}

/** When the time to pay ends; nothing for an order that has none. */
export const deadlineOf = ({ HoldTime }: { HoldTime?: number }): number | undefined =>
  Number(HoldTime || 0) ? Date.now() + Number(HoldTime) * 1000 : undefined;
