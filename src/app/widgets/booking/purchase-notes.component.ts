import { Component, input, output, signal } from '@angular/core';
import { AgreementAlertComponent } from './agreement.component';
import { BookingNoticeComponent, type NoticeRule } from './booking-notice.component';

/**
 * The notes that a traveller has to agree to before he books, and the question to who has not done so.
 * Stands behind the footer, whose `app-agreement` shows and changes the answer.
 */
@Component({
  selector: 'app-purchase-notes',
  imports: [AgreementAlertComponent, BookingNoticeComponent],
  template: `
    @if (isAsking()) {
      <app-agreement-alert (answered)="answer($event)" (notice)="isOpen.set(true)" />
    }
    @if (isOpen()) {
      <app-booking-notice
        [title]="title()"
        [rules]="rules()"
        (closed)="isOpen.set(false)"
        (opened)="opened.emit($event)"
      />
    }
  `,
})
export class PurchaseNotesComponent {
  readonly title = input.required<string>();
  /** Without any there is nothing to agree to. */
  readonly rules = input.required<readonly NoticeRule[]>();
  /** This page is wanted. */
  readonly opened = output<NoticeRule>();

  readonly isAgreed = signal(false);
  /** The list of the notes is shown. */
  readonly isOpen = signal(false);
  protected readonly isAsking = signal(false);

  /** Whether the user may book; who has not agreed is asked now. */
  areAccepted(): boolean {
    const isMissing = this.rules().length > 0 && !this.isAgreed();
    this.isAsking.set(isMissing);
    return !isMissing;
  }

  /** He books once more himself. */
  protected answer(isAgreed: boolean): void {
    this.isAsking.set(false);
    if (isAgreed) this.isAgreed.set(true);
  }
}
