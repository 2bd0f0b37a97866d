import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ClippedTextComponent } from './clipped-text.component';

@Component({
  imports: [ClippedTextComponent],
  template: `<app-clipped-text [text]="text" />`,
})
class Screen {
  readonly text = `<p>${'退改规则以航司规定为准。'.repeat(100)}</p>`;
}

it('a long text shows two lines until it is tapped', async () => {
  const fixture = TestBed.createComponent(Screen);
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const button: HTMLElement = fixture.nativeElement.querySelector('button');
  await vi.waitUntil(() => button.textContent);
  const clipped = button.offsetHeight;
  button.click();
  await fixture.whenStable();
  expect(button.offsetHeight).toBeGreaterThan(2 * clipped);
  fixture.nativeElement.remove();
});
