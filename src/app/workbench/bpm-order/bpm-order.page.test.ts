/*
 * Runs the order screen against a fake backend and compares the requests it sends: the first page,
 * the next page, then three searches by tag. Only the next page may carry the cursor of the reply
 * before it; each new search must start without one.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FakeBackend } from '~/core/api/fake-backend';
import { BpmOrderPage } from './bpm-order.page';

it('starts every search at its first page, and goes on where the last page ended', async () => {
  const backend = new FakeBackend();
  backend.answers['BpmApiHomeUrl-Home-Tag'] = { Status: true, Data: ['甲', '乙'] };
  // Fifteen orders fill one page, and LastId and LastTime mark where it ended.
  backend.answers['BpmApiOrderUrl-Order-List'] = {
    Status: true,
    Data: {
      Datas: Array.from({ length: 15 }, (_, Id) => ({ Id, Name: `订单${Id}` })),
      LastId: '88',
      LastTime: 'T',
    },
  };
  TestBed.configureTestingModule({ providers: [backend.provide(), provideRouter([])] });
  const fixture = TestBed.createComponent(BpmOrderPage);
  const screen = fixture.nativeElement as HTMLElement;
  const asked = () =>
    backend.of('BpmApiOrderUrl-Order-List').map(({ fields }) => JSON.parse(fields['Data']!));
  await vi.waitFor(() => expect(screen.querySelectorAll('ion-item')).toHaveLength(15));
  await vi.waitFor(() => expect(screen.querySelectorAll('app-tag-strip button')).toHaveLength(2));

  await fixture.componentInstance['orders'].next();
  const tap = async (tag: number) => {
    screen.querySelectorAll<HTMLElement>('app-tag-strip button')[tag]!.click();
    await fixture.whenStable();
  };
  // The taps mark 甲, add 乙 and take 甲 away again.
  await tap(0);
  await tap(1);
  await tap(0);
  // JSON leaves out undefined values, so a request without a marked tag has no Tag.
  const first = { PageSize: 15, SearchText: '' };
  await vi.waitFor(() =>
    expect(asked()).toEqual([
      first,
      { ...first, LastId: '88', LastTime: 'T' },
      { ...first, Tag: '甲' },
      { ...first, Tag: '甲,乙' },
      { ...first, Tag: '乙' },
    ]),
  );
});
