import type { FlightSegment } from '~/flight/model/flight-records';

const texts = {
  airport: '转机机场不同，请保留充足中转时间。',
  terminal: '转机机场起降航站楼不同\n请保留充足中转时间。',
};

/** What to mind before each leg of a journey: another airport, another terminal, or nothing. */
export const transferReminders = (legs: readonly FlightSegment[]): string[] =>
  legs.map((leg, i) => {
    const before = legs[i - 1];
    if (!before) return '';
    if (leg.FromAirportName !== before.ToAirportName) return texts.airport;
    return terminal(leg.FromTerminal) === terminal(before.ToTerminal) ? '' : texts.terminal;
  });

/** "T2" and "2" are one terminal. */
const terminal = (name?: string | null) => (name ?? '').replace('T', '');
