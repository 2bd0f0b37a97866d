import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params, Router } from '@angular/router';
import { BehaviorSubject, EMPTY } from 'rxjs';
import { entered, Entering } from './entered';

const told: Entering[] = [];

@Component({ template: '' })
class Screen {
  constructor() {
    entered((_query, why) => told.push(why));
  }
}

it('tells a way back from one that leads to the living screen anew', () => {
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
  const element: HTMLElement = TestBed.createComponent(Screen).nativeElement;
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
