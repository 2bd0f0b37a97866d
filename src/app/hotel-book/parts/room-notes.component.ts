import { Component, input, output } from '@angular/core';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';

/** What a guest should know before he books a room, in a sheet over the form. */
@Component({
  selector: 'app-room-notes',
  imports: [BookingSheetComponent],
  template: `
    <app-booking-sheet (away)="closed.emit()">
      <header>
        <button type="button" aria-label="关闭" (click)="closed.emit()">×</button>
        <h2 class="ui-title">订房必读</h2>
      </header>
      <section>
        {{ rules() }}
        2019年7月1日起，部分城市将不再主动提供牙刷等一次性日用品，建议自行准备。
      </section>
      <h3>入离时间</h3>
      <section>入住时间：15:00以后 离店时间：12:00以前</section>
      @if (reminder()) {
        <h3>温馨提示</h3>
        <section>{{ reminder() }}</section>
      }
    </app-booking-sheet>
  `,
  host: { slot: 'fixed' },
  styles: `
    :host {
      position: absolute;
      inset: 0;
    }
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
    h3 {
      margin: var(--app-space-12) 0 var(--app-space-4);
      font-size: var(--app-text-m);
      font-weight: 600;
    }
    section {
      white-space: pre-line;
    }
  `,
})
export class RoomNotesComponent {
  /** The rules of the room's rate. */
  readonly rules = input('');
  /** What the hotel itself wants to be known. */
  readonly reminder = input('');
  readonly closed = output();
}
