import { Component, Directive, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params, Router } from '@angular/router';
import { BehaviorSubject, EMPTY } from 'rxjs';
import { entered, Entering } from './entered';

const told: (Entering | undefined)[] = [];

@Directive()
abstract class Base {
  abstract readonly isModal: () => boolean;

  constructor() {
    entered((_query, why) => told.push(this.isModal() ? undefined : why));
  }
}

@Component({ template: '' })
class Screen extends Base {
  readonly isModal = input(true);
}

it('tells a whole screen that it is made, then a way back from one that leads to it anew', async () => {
  const queryParams = new BehaviorSubject<Params>({ doRefresh: 'true' });
  const way = { trigger: 'popstate' };
  const router = {
    events: EMPTY,
    currentNavigation: () => null,
    lastSuccessfulNavigation: () => way,
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ActivatedRoute, useValue: { queryParams } },
      { provide: Router, useValue: router },
    ],
  });
  const screen = TestBed.createComponent(Screen);
  screen.componentRef.setInput('isModal', false);
  await Promise.resolve();
  const element: HTMLElement = screen.nativeElement;
  const returnTo = (query: Params, trigger: string) => {
    element.dispatchEvent(new Event('ionViewWillLeave'));
    way.trigger = trigger;
    queryParams.next(query);
    element.dispatchEvent(new Event('ionViewWillEnter'));
  };
  returnTo({ doRefresh: 'true' }, 'popstate');
  returnTo({ doRefresh: 'true' }, 'imperative');
  returnTo({}, 'popstate'); // another query
  returnTo({}, 'imperative'); // as from tab to tab
  expect(told).toEqual(['created', 'returned', 'query', 'query', 'returned']);
});
