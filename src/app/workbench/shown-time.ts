/** A time of the server, to the second: "2024-03-01 18:00:00". */
export const shownTime = (time: string | null | undefined): string =>
  (time ?? '').slice(0, 19).replace('T', ' ');
