/*
 * Checks that an empty or undefined reading leaves the typed value, while 0 replaces it.
 */
import { recognised } from './recognised';

it('keeps what was typed where the picture tells nothing', () => {
  const typed = { Title: '远帆咨询', Number: '1', Tax: '3' };
  const found = { Title: '', Number: '27312', Tax: 0, Drawer: undefined };
  expect(recognised(typed, found)).toEqual({ Title: '远帆咨询', Number: '27312', Tax: 0 });
});
