import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { of } from 'rxjs';
import { expect, vi } from 'vitest';
import { FakeBackend } from '~/core/api/fake-backend';
import type { OrderDetailEntity } from '~/core/orders/order-records';

/** For tests: opens an order of a company or of an individual user in its detail screen. */
export async function showDetail(
  page: Type<unknown>,
  group: 'TmcApiOrderUrl' | 'TmcTouristOrderUrl',
  detail: OrderDetailEntity,
  replies: Readonly<Record<string, unknown>> = {},
) {
  const backend = new FakeBackend();
  backend.answers[`${group}-Order-Detail`] = { Status: true, Data: detail };
  backend.answers['TmcApiHomeUrl-Home-Tourist'] = { Status: true, Data: {} };
  backend.answers['TmcApiHomeUrl-Tmc-GetTmc'] = { Status: true, Data: { IsShowServiceFee: false } };
  for (const [action, Data] of Object.entries(replies))
    backend.answers[`${group}-${action}`] = { Status: true, Data };
  const queryParams = of({ orderId: '1' });
  TestBed.configureTestingModule({
    providers: [backend.provide(), { provide: ActivatedRoute, useValue: { queryParams } }],
  });
  const fixture = TestBed.createComponent(page);
  const element = fixture.nativeElement as HTMLElement;
  await vi.waitFor(() => expect(element.querySelector('app-detail-section')).not.toBeNull());
  await fixture.whenStable();
  return {
    backend,
    element,
    /** The cards, each as "title: label value, …". */
    cards: () =>
      [...element.querySelectorAll('app-detail-section')].map((card) => {
        const rows = [...card.querySelectorAll('dt, dd')].map((part) => squeezed(part));
        return `${squeezed(card.querySelector('h2'))}: ${rows.join(' ')}`;
      }),
    button: (text: string) =>
      [...element.querySelectorAll<HTMLElement>('ion-button, button')].find((one) =>
        one.textContent?.includes(text),
      ),
  };
}

const squeezed = (element: Element | null): string =>
  (element?.textContent ?? '').replace(/\s+/g, ' ').trim();
