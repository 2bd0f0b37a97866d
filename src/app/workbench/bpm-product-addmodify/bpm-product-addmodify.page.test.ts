/*
 * Checks the price rules of the product form by calling its methods directly, with a fake backend
 * and a spy for the alert. A price goes only when the settings have come and grant the right. Each
 * new price gets a currency that is still free, and a price without an amount stops the save
 * before a request is sent.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { BpmProductAddmodifyPage } from './bpm-product-addmodify.page';

it('removes a price only for who is known to have the right', async () => {
  const backend = new FakeBackend();
  const rights = 'BpmApiHomeUrl-Home-GetBpm';
  backend.answers[rights] = { Status: false, Message: '系统繁忙' };
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  TestBed.configureTestingModule({ providers: [backend.provide(), provideRouter([])] });
  const { componentInstance: page } = TestBed.createComponent(BpmProductAddmodifyPage);
  const price = { Name: 'USD', Price: '5' };
  page['product'].update((product) => ({ ...product, Prices: [price] }));
  const pricesAfter = async () => {
    await page['removePrice'](price);
    return page['product']().Prices;
  };
  expect(await pricesAfter()).toEqual([price]);
  expect(alert).toHaveBeenLastCalledWith('系统繁忙');

  // The failed answer was not kept, so the second call asks for the settings again and now finds
  // the right.
  backend.answers[rights] = { Status: true, Data: { HasInternationalOrder: true } };
  expect(await pricesAfter()).toEqual([]);
  alert.mockRestore();
});

it('keeps one whole price for each currency', async () => {
  const backend = new FakeBackend();
  const currencies = ['USD', 'EUR'].map((Value) => ({ Value, Text: Value }));
  backend.answers['BpmApiHomeUrl-Home-Currency'] = { Status: true, Data: currencies };
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  TestBed.configureTestingModule({ providers: [backend.provide(), provideRouter([])] });
  const { componentInstance: page } = TestBed.createComponent(BpmProductAddmodifyPage);
  // Waits for the currencies that the constructor asks for, so that addPrice finds them loaded.
  await vi.waitFor(() => expect(page['currencies']()).toEqual(currencies));
  await page['addPrice']();
  // Only the USD price gets an amount; the EUR price added next keeps '' and stops the save.
  page['setPrice'](page['product']().Prices[0]!, { Price: '5' });
  await page['addPrice']();
  const { Prices } = page['product']();
  expect(Prices.map(({ Name }) => Name)).toEqual(['USD', 'EUR']);
  // The first price may keep USD, while EUR is taken by the other one.
  expect(page['currenciesFor'](Prices[0])).toEqual([currencies[0]]);
  await page['save']();
  expect(alert).toHaveBeenLastCalledWith('请输入价格');
  expect(backend.of('BpmApiHomeUrl-Product-Add')).toEqual([]);
  alert.mockRestore();
});
