/** Steps some months on, or back, from YYYY-MM. */
export function addMonths(yearMonth: string, months: number): string {
  const [year = 0, month = 1] = yearMonth.split('-').map(Number);
  const date = new Date(year, month - 1 + months, 1);
  return `${date.getFullYear()}-${String(date.getMonth() + 1).padStart(2, '0')}`;
}

/**
 * The months that one pull adds before the first one shown: back to the first that begins before a
 * day, and at least one.
 */
export function monthsBefore(first: string, day: string): string[] {
  const month = addMonths(first, -1);
  return `${month}-01` < day ? [month] : [...monthsBefore(month, day), month];
}
