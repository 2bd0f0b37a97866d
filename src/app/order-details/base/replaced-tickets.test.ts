import { signal } from '@angular/core';
import { expect, it } from 'vitest';
import { newestFirst, replacedTickets } from './replaced-tickets';
import { TicketFacts } from './ticket-facts';

const ticket = (Id: string | number, OriginalTicketId?: string | number) => ({
  Id: Id as string, // some answers carry numbers
  Variables: JSON.stringify({ OriginalTicketId }),
});

it.each([
  ['a chain of changes', [ticket(3, '2'), ticket('2', 1), ticket(1)], [[2, 1], [1], []]],
  ['tickets that name each other', [ticket(1, 2), ticket(2, 1)], [[2], [1]]],
  ['one that names itself or nobody', [ticket(1, 1), ticket(2, 9)], [[], []]],
  ['unreadable variables', [{ Id: '1', Variables: '{"OriginalTicketId": 2' }, ticket(2)], [[], []]],
])('follows %s', (_, tickets, chains) => {
  const ids = tickets.map((one) => replacedTickets(one, tickets).map(({ Id }) => Number(Id)));
  expect(ids).toEqual(chains);
});

it('puts the newest ticket first, by number', () => {
  const tickets = [ticket('9'), ticket('10', '9'), ticket('10')];
  expect(newestFirst(tickets)).toEqual([tickets[2], tickets[1], tickets[0]]);
});

it('leaves the newest of tickets that name each other', () => {
  const tickets = [ticket('1', '2'), ticket('2', '1'), ticket('3')];
  const facts = new TicketFacts(signal(undefined), signal(tickets));
  expect(tickets.map((one) => facts.isOriginal(one))).toEqual([true, false, false]);
});
