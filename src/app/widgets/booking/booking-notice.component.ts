import { Component, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { BookingSheetComponent } from './booking-sheet.component';

/** A page of the booking notice. */
export interface NoticeRule {
  key: string;
  /** Its address. */
  src: string;
}

/** The pages that a traveller should read before he books. */
@Component({
  selector: 'app-booking-notice',
  imports: [BookingSheetComponent, Ionic],
  template: `
    <app-booking-sheet (away)="closed.emit()">
      <header>
        <button type="button" aria-label="关闭" (click)="closed.emit()">×</button>
        <h2 class="ui-title">{{ title() }}</h2>
      </header>
      @for (rule of rules(); track $index) {
        <ion-item button detail [lines]="$last ? 'none' : 'inset'" (click)="opened.emit(rule)">
          {{ rule.key }}
        </ion-item>
      }
    </app-booking-sheet>
  `,
  styles: `
    header {
      display: grid;
      grid-template-columns: var(--app-tap) 1fr var(--app-tap);
      align-items: center;
      margin: calc(-1 * var(--app-space-8)) calc(-1 * var(--app-space-12)) 0;
    }
    header button {
      height: var(--app-tap);
      font-size: var(--app-text-2xl);
    }
    h2 {
      justify-content: center;
    }
    ion-item {
      --padding-start: 0;
      --inner-padding-end: 0;
    }
  `,
})
export class BookingNoticeComponent {
  readonly title = input.required<string>();
  readonly rules = input.required<readonly NoticeRule[]>();
  readonly closed = output();
  /** This page is wanted. */
  readonly opened = output<NoticeRule>();
}
