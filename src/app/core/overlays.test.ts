/*
 * Runs Overlays against a fake ModalController and pins down when a request to open a modal comes
 * to nothing. The fake modal answers at once with 'chosen', so undefined as a result tells that no
 * modal was shown for that call.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { beforeEach, expect, it, vi } from 'vitest';
import { CoreHelper } from './helper/core-helper';
import { Openings, Overlays } from './overlays';

@Component({ template: '' })
class Picker {}

const create = vi.fn(async () => ({
  addEventListener: () => undefined,
  onDidDismiss: async () => ({ data: 'chosen' }),
  onWillDismiss: async () => ({ data: 'chosen' }),
  present: async () => undefined,
}));

beforeEach(() => {
  // The mock is shared by the tests; uncleared, its calls would add up and spoil the counts.
  create.mockClear();
  TestBed.configureTestingModule({
    providers: [{ provide: ModalController, useValue: { create } }],
  });
});

it('opens nothing for who has gone back, or on, while its code was loading', async () => {
  CoreHelper.Router = TestBed.inject(Router);
  const url = vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/search');
  // Stays pending until it is resolved by hand, which leaves time to go back or on while both
  // openings wait.
  const loading = Promise.withResolvers<typeof Picker>();
  const open = () => TestBed.inject(Overlays).modal(loading.promise);
  const first = open();
  // Going back ends the first opening before its code has arrived; true says that there was one to
  // end.
  expect(TestBed.inject(Openings).endNewest()).toBe(true);
  const second = open();
  // The second opening was asked for at /search and finds /home once its code is there.
  url.mockReturnValue('/home');
  loading.resolve(Picker);
  expect(await Promise.all([first, second])).toEqual([undefined, undefined]);
  expect(create).not.toHaveBeenCalled();
  expect(TestBed.inject(Openings).endNewest()).toBe(false);
});

it('opens one picker for two taps, and another one later', async () => {
  const open = () => TestBed.inject(Overlays).modal(Picker);
  // Both calls start before either is awaited, like a double tap: the first gets the answer, the
  // second nothing.
  expect(await Promise.all([open(), open()])).toEqual(['chosen', undefined]);
  expect(create).toHaveBeenCalledTimes(1);
  expect(await open()).toBe('chosen');
});
