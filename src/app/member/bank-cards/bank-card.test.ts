/*
 * Runs the real BankCardService against a replaced ApiService, and checks how details are unpacked
 * on loading and which request a save sends.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '~/core/api/api.service';
import { type AccountCardEntity, BankCardService } from './bank-card.service';

const serviceWith = (cards: AccountCardEntity[]) => {
  // Answers list requests with the given cards and others with nothing, and records the requests
  // for the checks below.
  const getPromiseData = vi.fn(async (request: { Method?: string; Data?: unknown }) =>
    request.Method?.endsWith('-List') ? cards : undefined,
  );
  // Has to come before the inject, which would otherwise build the service with the real
  // ApiService.
  TestBed.configureTestingModule({
    providers: [{ provide: ApiService, useValue: { getPromiseData } }],
  });
  return { service: TestBed.inject(BankCardService), getPromiseData };
};

it('opens a card without readable details, and keeps those of the others', async () => {
  const { service } = serviceWith([
    { Id: 7, Name: '招商银行', Variables: '{"Cardholder":"李雨桐"}' },
    { Id: 8, Name: '交通银行', Variables: '{broken' },
    { Id: 9, Name: '中国银行' },
  ]);
  await service.getBankList();
  const names = await Promise.all(
    ['7', '8', '9'].map(async (id) => (await service.find(id))?.VariablesObj?.Cardholder),
  );
  // Broken JSON and missing JSON both leave the holder undefined, and neither stops the card with
  // readable text.
  expect(names).toEqual(['李雨桐', undefined, undefined]);
});

it.each([
  [{ Number: '1' }, 'ApiAccountUrl-AccountCard-Add'],
  [{ Id: 7, Number: '1' }, 'ApiAccountUrl-AccountCard-Modify'],
])('saves %j as a bank card', async (card, method) => {
  const { service, getPromiseData } = serviceWith([]);
  await service.Add({ ...card, VariablesObj: { BankOutlets: '张江支行' } });
  // The last request is the one that the save has sent.
  const request = getPromiseData.mock.lastCall![0];
  expect(request.Method).toBe(method);
  expect(request.Data).toMatchObject({ Tag: 'Bank', Variables: '{"BankOutlets":"张江支行"}' });
});
