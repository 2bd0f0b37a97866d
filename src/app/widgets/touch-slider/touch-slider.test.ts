/*
 * Checks in a rendered page that a slider with autoHeight takes the height of its only slide, both
 * at first and after that slide grows.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { TouchSlider } from './touch-slider.component';

@Component({
  imports: [TouchSlider],
  template: `
    <app-touch-slider [options]="{ autoHeight: true }">
      <div [style.height.px]="height()"></div>
    </app-touch-slider>
  `,
})
class GrowingSlide {
  readonly height = signal(100);
}

it('grows with the slide that it shows', async () => {
  const fixture = TestBed.createComponent(GrowingSlide);
  const slider = fixture.nativeElement.querySelector('app-touch-slider') as HTMLElement;
  // The slider's package arrives through a dynamic import, so the height is polled, not read once.
  await vi.waitFor(() => expect(slider.offsetHeight).toBe(100));
  fixture.componentInstance.height.set(300);
  await vi.waitFor(() => expect(slider.offsetHeight).toBe(300));
});
