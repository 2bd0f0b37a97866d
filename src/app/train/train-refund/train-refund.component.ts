/*
 * Shows a ticket with two buttons and closes the popover with the user's answer: false for 取消,
 * true for 确认退票. It sends no refund itself; that is left to whoever opened it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { Ionic } from '~/core/ionic';
import type { TrainRefundInfo } from '~/train/train-calls';
import { TrainTicketComponent } from './train-ticket.component';

/** Shows the ticket before it is refunded; dismissed with true when the user wants that. */
@Component({
  selector: 'app-train-refund',
  imports: [Ionic, TrainTicketComponent],
  template: `
    <h2>退票信息</h2>
    <app-train-ticket [train]="ticket()" [passenger]="ticket()" [order]="order()" />
    <div class="ui-pair">
      <ion-button fill="outline" color="medium" (click)="back()">取消</ion-button>
      <ion-button color="danger" (click)="back(true)">确认退票</ion-button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--app-space-16);
    }
    h2 {
      margin: 0;
      font-size: var(--app-text-l);
      font-weight: 600;
      text-align: center;
    }
  `,
})
export class TrainRefundComponent {
  readonly ticket = input.required<TrainRefundInfo>();

  private readonly popovers = inject(PopoverController);

  /**
   * The ticket view reads the order number from an order, so the ticket's own `Id` is wrapped as
   * one. Without an `Id` that view leaves the line out.
   */
  protected readonly order = computed(() => ({ Id: this.ticket().Id }));

  /**
   * The default makes a plain `back()` a refusal; only an explicit true confirms.
   */
  protected back(isConfirmed = false): void {
    void this.popovers.dismiss(isConfirmed);
  }
}
