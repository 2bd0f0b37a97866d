import { booleanAttribute, Component, ElementRef, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonNote } from '@ionic/angular/ion-note';
import { focusCode } from './focus-code';

/** Asks for an SMS code, at the end of the field that takes it; shows the wait until the next one. */
@Component({
  selector: 'app-code-button',
  imports: [IonButton, IonNote],
  template: `
    @if (seconds()) {
      <!-- The number alone changes: the words are translated once. -->
      <ion-note
        >{{ before() }}<span>{{ seconds() }}</span> {{ unit() }}</ion-note
      >
    } @else {
      <ion-button size="small" fill="outline" [disabled]="disabled()" (click)="send.emit()">
        <ng-content>发送验证码</ng-content>
      </ion-button>
    }
  `,
  styles: `
    :host {
      margin-inline-start: var(--app-space-8);
    }
  `,
  host: { slot: 'end' },
})
export class CodeButtonComponent {
  /** Left until another code may be asked for. */
  readonly seconds = input.required<number>();
  /** Stands before the seconds. */
  readonly before = input('');
  /** Follows the seconds. */
  readonly unit = input('s');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly send = output<void>();

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    focusCode(this.seconds, () => element.closest('ion-item'));
  }
}
