import { Component, ElementRef, inject, Injector, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonContent } from '@ionic/angular/ion-content';
import { Ionic } from '~/core/ionic';
import { pointToField } from './point-to-field';

@Component({
  imports: [Ionic],
  template: `
    <ion-content>
      <div contact="contact">
        <ion-item class="ui-row"><ion-input aria-label="姓名" value="林晓彤" /></ion-item>
        <ion-item class="ui-row"><ion-input aria-label="电话" /></ion-item>
      </div>
    </ion-content>
  `,
})
class Screen {
  readonly injector = inject(Injector);
  readonly content = viewChild.required(IonContent, { read: ElementRef });
}

it('leads to the first text of a block that is missing, and marks it until it is filled', async () => {
  const { componentInstance: screen, nativeElement } = TestBed.createComponent(Screen);
  TestBed.tick();
  const find = () => nativeElement.querySelector('input[aria-label=电话]');
  await vi.waitFor(() => expect(find()).toBeTruthy());
  const content = screen.content().nativeElement;
  await pointToField({ attribute: 'contact', id: 'contact' }, content, screen.injector);
  const rows = () =>
    [...nativeElement.querySelectorAll('.ui-row')].map((row) => row.matches('.is-wrong'));
  expect([document.activeElement, rows()]).toEqual([find(), [false, true]]);
  expect(find().ariaInvalid).toBe('true');
  find().dispatchEvent(new Event('input', { bubbles: true }));
  expect([rows(), find().ariaInvalid]).toEqual([[false, false], null]);
});
