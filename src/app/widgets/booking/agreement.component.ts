import { Component, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Ionic } from '~/core/ionic';
import { BookingSheetComponent } from './booking-sheet.component';

/** The tick box by which the user agrees to the booking notice. */
@Component({
  selector: 'app-agreement',
  imports: [FormsModule, Ionic],
  template: `
    <ion-checkbox labelPlacement="end" [(ngModel)]="isAgreed">我已阅读并同意</ion-checkbox>
    <button type="button" class="ui-link" (click)="notice.emit()">购票须知</button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      padding: 0 var(--app-space-12);
      border-top: 1px solid var(--ion-border-color);
      font-size: var(--app-text-s);
    }
    ion-checkbox {
      --size: 18px;
      height: var(--app-tap);
    }
    button {
      height: var(--app-tap);
      padding: 0;
    }
  `,
})
export class AgreementComponent {
  readonly isAgreed = model(false);
  /** The notice itself is wanted. */
  readonly notice = output();
}

/** Asks for that agreement when an order is sent without it. */
@Component({
  selector: 'app-agreement-alert',
  imports: [BookingSheetComponent, Ionic],
  template: `
    <app-booking-sheet label="订票服务协议">
      <h2 class="ui-title">订票服务协议</h2>
      <div>
        我已阅读并同意<button type="button" class="ui-link" (click)="notice.emit()">
          购票须知
        </button>
      </div>
      <div class="ui-pair">
        <ion-button fill="outline" (click)="answered.emit(false)">不同意</ion-button>
        <ion-button (click)="answered.emit(true)">同意</ion-button>
      </div>
    </app-booking-sheet>
  `,
  styles: `
    h2 {
      justify-content: center;
    }
    button {
      height: var(--app-tap);
      padding: 0;
    }
  `,
})
export class AgreementAlertComponent {
  readonly answered = output<boolean>();
  /** The notice itself is wanted. */
  readonly notice = output();
}
