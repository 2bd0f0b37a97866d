import { dayText } from '~/core/helper/dates';

const two = (value: number) => String(value).padStart(2, '0');

/** YYYY-MM-DD HH:mm, as the user's clock shows it. */
export const localMinute = (time: Date): string =>
  `${dayText(time)} ${two(time.getHours())}:${two(time.getMinutes())}`;
