/*
 * Draws a keypad and reports its keys through outputs; it holds no number itself, so the host has
 * to build the text. Typing ends through done, whether by the button, by the back action or by
 * focus moving to a text field.
 */
import {
  booleanAttribute,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { BackService } from '~/core/back';

const textFields = 'input, textarea';

/** The app's own keypad for numbers. It stands while a number is typed, and makes way for the phone's. */
@Component({
  selector: 'app-custome-keyboard',
  template: `
    @if (hasDot()) {
      <button class="done is-above" (click)="done.emit()">完成</button>
    }
    @for (key of keys; track key) {
      <button (click)="pressed.emit(key)">{{ key }}</button>
    }
    <button (click)="clear.emit()">清空</button>
    <button (click)="pressed.emit('0')">0</button>
    @if (hasDot()) {
      <button aria-label="小数点" (click)="pressed.emit('.')">.</button>
    } @else {
      <button class="done" (click)="done.emit()">完成</button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      background: var(--ion-background-color);
      animation: rise 0.2s ease-in-out;
    }
    @keyframes rise {
      from {
        transform: translateY(100%);
        opacity: 0;
      }
    }
    button {
      min-height: 48px;
      color: inherit;
      font-size: 1.5rem;
    }
    .done {
      color: var(--ion-color-secondary);
    }
    .is-above {
      grid-column: 3;
      min-height: var(--app-tap);
      font-size: var(--app-text-l);
    }
  `,
  host: { '(document:focusin)': 'makeWay($event.target)' },
})
export class CustomeKeyboardComponent {
  /** Without a point it types whole numbers, and "完成" takes that key's place. */
  readonly hasDot = input(false, { transform: booleanAttribute });
  readonly pressed = output<string>();
  readonly clear = output<void>();
  readonly done = output<void>();

  protected readonly keys = Array.from({ length: 9 }, (_, i) => String(i + 1));

  constructor() {
    // A field focused before the keypad existed has already sent its focusin, which makeWay cannot
    // see, so it is blurred here.
    const { activeElement } =
      inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.ownerDocument;
    if (activeElement?.matches(textFields)) (activeElement as HTMLElement).blur();
    // The function that cover returns runs when the keypad is destroyed, so its registration is
    // tied to the keypad's life.
    inject(DestroyRef).onDestroy(inject(BackService).cover(() => this.done.emit()));
  }

  protected makeWay(focused: EventTarget | null): void {
    // Focus on other elements, such as the keypad's own buttons, must not end the typing.
    if (focused instanceof Element && focused.matches(textFields)) this.done.emit();
  }
}
