/*
 * Pins the text of `holdText` around the one-hour border, at zero, below zero and in English.
 */
import { holdText } from './hold-time';

it.each([
  [90_060, '1天1小时1分钟0秒'],
  [3600, '1小时0分钟0秒'],
  [3599, '59分钟59秒'],
  [0, '0秒'],
  [-1, ''],
])('tells %i seconds as %s', (seconds, text) => expect(holdText(seconds)).toBe(text));

it('tells it in English, too', () => expect(holdText(3661, true)).toBe('1 h 1 min 1 s'));
