import { Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { addOutline, trashOutline } from 'ionicons/icons';
import type { CheckInPersonInfo } from '~/booking/form/card-guarantee';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { GuestLimit, guestsOf, isLatin, mainGuestOf } from './guest-names';

addIcons({ addOutline, trashOutline });

export interface GuestTexts {
  readonly main: string;
  readonly other: string;
  readonly surname: string;
  readonly givenname: string;
  readonly add: string;
}

export const guestTexts: GuestTexts = {
  main: '主入住人',
  other: '其他入住人',
  surname: '姓氏(英文/拼音)',
  givenname: '名字(英文/拼音)',
  add: '添加入住人',
};

export const guestTextsEn: GuestTexts = {
  main: 'Main occupant',
  other: 'Other occupants',
  surname: 'Surname(Eng/Pinyin)',
  givenname: 'Name(Eng/Pinyin)',
  add: 'Add occupants',
};

/** Who stays in a room abroad, by name. Empty until somebody besides the traveller does. */
@Component({
  selector: 'app-check-in-guests',
  imports: [FormsModule, Ionic],
  template: `
    @for (guest of guests(); track $index) {
      <ion-item class="ui-row">
        <span>{{ guest.isMain ? texts().main : texts().other }}:</span>
        <ion-input
          class="notranslate"
          [attr.aria-label]="texts().surname"
          [placeholder]="texts().surname"
          [disabled]="isFixed(guest)"
          [ngModel]="guest.lastName"
          (ngModelChange)="change(guest, { lastName: $event ?? '' })"
        />
        <ion-input
          class="notranslate"
          [attr.aria-label]="texts().givenname"
          [placeholder]="texts().givenname"
          [disabled]="isFixed(guest)"
          [ngModel]="guest.firstName"
          (ngModelChange)="change(guest, { firstName: $event ?? '' })"
        />
        @if (!guest.isMain) {
          <ion-buttons slot="end">
            <ion-button color="danger" aria-label="删除" (click)="onRemove(guest)">
              <ion-icon slot="icon-only" name="trash-outline" />
            </ion-button>
          </ion-buttons>
        }
      </ion-item>
    }
    <ion-button expand="block" fill="clear" (click)="onAdd()">
      <ion-icon slot="start" name="add-outline" />{{ texts().add }}
    </ion-button>
  `,
  styles: `
    ion-input + ion-input {
      margin-inline-start: var(--app-space-8);
    }
  `,
  host: { '[attr.checkinpersionid]': 'row().id' },
})
export class CheckInGuestsComponent {
  private readonly form = inject<CorporateBookingForm>(CorporateBookingForm);
  private readonly limit = inject(GuestLimit);

  readonly row = input.required<CombindInfo>();
  readonly texts = input(guestTexts);

  protected readonly guests = computed(() => guestsOf(this.row()));
  private readonly main = computed(() => mainGuestOf(this.row().vmCredential));

  /** The traveller is called as his document says, unless that is in no Latin letters. */
  protected isFixed({ isMain }: CheckInPersonInfo): boolean {
    return !!isMain && isLatin(this.main());
  }

  protected onAdd(): void {
    const guests = this.guests();
    if (!guests.length) this.set([this.main(), {}]);
    else if (guests.length < this.limit.most()) this.set([...guests, {}]);
    else void CoreHelper.alert('不能添加更多入住信息！');
  }

  protected onRemove(guest: CheckInPersonInfo): void {
    this.set(this.guests().filter((one) => one !== guest));
  }

  protected change(guest: CheckInPersonInfo, change: CheckInPersonInfo): void {
    this.set(this.guests().map((one) => (one === guest ? { ...one, ...change } : one)));
  }

  private set(checkInPersonInfos: readonly CheckInPersonInfo[]): void {
    this.form.update(this.row(), { checkInPersonInfos });
  }
}
