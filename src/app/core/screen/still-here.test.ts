/*
 * Walks a real router from address to address to show that `stillHere` remembers a departure
 * instead of merely comparing addresses.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { expect, it } from 'vitest';
import { CoreHelper } from '~/core/helper/core-helper';
import { stillHere } from './still-here';

@Component({ template: '' })
class AnyPage {}

it('who has left is gone, also when he comes back', async () => {
  TestBed.configureTestingModule({
    providers: [provideRouter([{ path: '**', component: AnyPage }])],
  });
  const router = (CoreHelper.Router = TestBed.inject(Router));
  await router.navigateByUrl('/list');
  const isHere = stillHere();
  // The same address again is no departure, as `router.url` stays what it was.
  await router.navigateByUrl('/list');
  expect(isHere()).toBe(true);
  await router.navigateByUrl('/search');
  expect(isHere()).toBe(false);
  // Back at the start the old check stays false, while one made now begins afresh.
  await router.navigateByUrl('/list');
  expect([isHere(), stillHere()()]).toEqual([false, true]);
});
