import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { expect, it, vi } from 'vitest';
import { Overlays } from './overlays';

@Component({ template: '' })
class Picker {}

it('opens one picker for two taps, and another one later', async () => {
  const create = vi.fn(async () => ({
    onDidDismiss: async () => ({ data: 'chosen' }),
    onWillDismiss: async () => ({ data: 'chosen' }),
    present: async () => undefined,
  }));
  TestBed.configureTestingModule({
    providers: [{ provide: ModalController, useValue: { create } }],
  });
  const open = () => TestBed.inject(Overlays).modal(Picker);
  expect(await Promise.all([open(), open()])).toEqual(['chosen', undefined]);
  expect(create).toHaveBeenCalledTimes(1);
  expect(await open()).toBe('chosen');
});
