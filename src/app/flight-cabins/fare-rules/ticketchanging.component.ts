import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { FlightFare } from '~/flight/model/flight-records';
import { withLines } from './cabin-rules';
import { headedRules } from './rule-groups';

addIcons({ closeOutline });

/** The baggage, refund and change rules of a fare, in a modal or a popover. */
@Component({
  selector: 'app-ticketchanging',
  imports: [Ionic],
  templateUrl: './ticketchanging.component.html',
  styles: `
    .rules {
      max-height: 65vh;
      overflow-y: auto;
      padding: 0 var(--app-space-16) calc(var(--app-space-16) + var(--ion-safe-area-bottom));
    }
    h3,
    h4 {
      margin: var(--app-space-12) 0 0;
      font-size: var(--app-text-m);
      font-weight: 600;
    }
    h4 {
      text-align: center;
    }
    dl {
      grid-template-columns: 1fr 3fr;
    }
    dl,
    p {
      white-space: pre-line;
    }
    dd div {
      display: flex;
      justify-content: space-between;
      gap: var(--app-space-8);
    }
  `,
})
export class TicketchangingComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly flightFare = input<FlightFare>();

  protected readonly rules = computed(() => headedRules(this.flightFare()));
  /** Some fares have their rules in one text. */
  protected readonly explanation = computed(() =>
    this.rules().length ? '' : withLines(this.flightFare()?.Explain),
  );

  /** Closes the modal or popover that it is shown in. */
  back(): void {
    void this.element.closest<HTMLIonModalElement>('ion-modal, ion-popover')?.dismiss();
  }
}
