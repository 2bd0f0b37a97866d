import { Component, computed, input } from '@angular/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { CombindInfo } from '~/booking/form/combind-info';
import type { BookLook } from '~/booking/parts/book-look';
import { verdictText } from '~/booking/parts/verdict-text';

addIcons({ alertCircle });

/** What a traveller should know of his choice, the policy rules that it breaks above all. */
@Component({
  selector: 'app-flight-notes',
  imports: [Ionic],
  template: `
    @if (row().modal.bookInfo?.flightSegments?.[0]?.Carrier === '9C') {
      <p class="ui-note ion-color-primary">
        <ion-icon name="alert-circle" aria-hidden="true" />
        <span>春秋航空的行李额和退改签规定与其他航空公司不同，请预订前确认</span>
      </p>
    }
    @if (row().showFriendlyReminder) {
      <p class="ui-note ion-color-primary">
        <ion-icon name="alert-circle" aria-hidden="true" />
        <span>温馨提示：请核对旅客姓名、证件和航班，出票后更改可能产生费用</span>
      </p>
    }
    @if (verdict(); as text) {
      <p class="ui-note" [class]="'ion-color-' + color()">
        <ion-icon name="alert-circle" aria-hidden="true" /><span>{{ text }}</span>
      </p>
    }
  `,
  styles: `
    p {
      margin-top: var(--app-space-8);
    }
  `,
})
export class FlightNotesComponent {
  readonly row = input.required<CombindInfo<PassengerBookInfo>>();
  readonly look = input<BookLook>('default');

  private readonly policy = computed(() => this.row().modal.bookInfo?.flightPolicy);

  protected readonly color = computed(() =>
    this.look() === 'en' ? 'danger' : (this.policy()?.color ?? 'warning'),
  );
  protected readonly verdict = computed(() => verdictText(this.policy() ?? {}, this.look()));
}
