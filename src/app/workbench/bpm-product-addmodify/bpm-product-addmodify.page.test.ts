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

  backend.answers[rights] = { Status: true, Data: { HasInternationalOrder: true } };
  expect(await pricesAfter()).toEqual([]);
  alert.mockRestore();
});
