import { isNoDate } from '~/core/helper/dates';

/** A time of the server, to the second: "2024-03-01 18:00:00"; empty where it means none. */
export const shownTime = (time: string | null | undefined): string =>
  isNoDate(time) ? '' : time!.slice(0, 19).replace('T', ' ');
