/*
 * Shows a date wheel with hour and minute, and closes the modal with the time they stand at.
 * `time` starts from the input, `take` rewrites it on every change, and `close` sends it back. The
 * closing cross passes nothing, so the opener receives undefined.
 */
import {
  afterNextRender,
  Component,
  ElementRef,
  inject,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { growWheels } from '../grow-wheels';

// Must run before the template asks for the icon by its name, `close-outline`.
addIcons({ closeOutline });
growWheels();

/** A day with its time, in a sheet. Closes with YYYY-MM-DD HH:mm. */
@Component({
  selector: 'app-date-time',
  imports: [Ionic, IonDatetime],
  template: `
    <div class="ui-sheet-body">
      <header>
        <button aria-label="关闭" (click)="close()"><ion-icon name="close-outline" /></button>
        <h2>选择时间</h2>
      </header>
      <ion-datetime
        #wheels
        presentation="date-time"
        size="cover"
        preferWheel
        hourCycle="h23"
        [value]="time().replace(' ', 'T')"
        (ionChange)="take($event.detail.value)"
      />
      <div class="ui-bar">
        <ion-button (click)="close(time())">确定</ion-button>
      </div>
    </div>
  `,
  styles: `
    ion-datetime {
      --background: var(--ion-background-color);
      --wheel-fade-background-rgb: var(--ion-background-color-rgb);
    }
  `,
})
export class DateTimeComponent {
  private readonly modals = inject(ModalController);

  /** Shown at first. */
  readonly start = input.required<string>();

  /**
   * Confirming without a turn returns `start` just as it was given.
   */
  protected readonly time = linkedSignal(() => this.start());

  /**
   * Without `read`, the query would yield the IonDatetime instance, which is not the element whose
   * shadow root is needed.
   */
  private readonly wheels = viewChild.required('wheels', { read: ElementRef });

  constructor() {
    // The kit names its wheels in English, once it has drawn them.
    afterNextRender(() =>
      requestAnimationFrame(() => {
        // The optional steps leave a wheel unlabelled rather than throw when a column is not
        // there.
        const { shadowRoot }: HTMLElement = this.wheels().nativeElement;
        const columns = shadowRoot?.querySelectorAll('ion-picker-column') ?? [];
        ['日期', '时', '分'].forEach((name, i) => columns[i]?.setAttribute('aria-label', name));
      }),
    );
  }

  protected take(value: string | string[] | null | undefined): void {
    // Cuts seconds and zone: 2027-05-12T09:05:00 becomes 2027-05-12 09:05. An array or null keeps
    // the last time.
    if (typeof value === 'string') this.time.set(value.slice(0, 16).replace('T', ' '));
  }

  protected close(time?: string): void {
    void this.modals.dismiss(time);
  }
}
