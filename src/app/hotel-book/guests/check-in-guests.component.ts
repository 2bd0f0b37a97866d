import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { addOutline, trashOutline } from 'ionicons/icons';
import type { CheckInPersonInfo } from '~/booking/form/card-guarantee';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import {
  companionsIn,
  FoundRoom,
  guestsInRoom,
  guestsOf,
  isLatin,
  mainGuestOf,
  type RoomParty,
} from './guest-names';

addIcons({ addOutline, trashOutline });

export interface GuestTexts {
  /** Whom the room was found for. */
  readonly party: (party: RoomParty) => string;
  readonly main: string;
  readonly other: string;
  readonly child: string;
  readonly surname: string;
  readonly givenname: string;
  readonly add: string;
}

export const guestTexts: GuestTexts = {
  party: ({ adultCount, children }) => {
    const ages = children.map(({ age }) => (age ? `${age}岁` : '小于1岁')).join('、');
    return `房价适用于${adultCount}位成人${ages && `、${children.length}位儿童（${ages}）`}`;
  },
  main: '主入住人',
  other: '其他入住人',
  child: '儿童',
  surname: '姓氏(英文/拼音)',
  givenname: '名字(英文/拼音)',
  add: '添加入住人',
};

export const guestTextsEn: GuestTexts = {
  party: ({ adultCount, children }) => {
    const ages = children.map(({ age }) => age || 'under 1').join(', ');
    return `Price for adults: ${adultCount}${ages && `, children: ${children.length} (aged ${ages})`}`;
  },
  main: 'Main occupant',
  other: 'Other occupants',
  child: 'Child',
  surname: 'Surname(Eng/Pinyin)',
  givenname: 'Name(Eng/Pinyin)',
  add: 'Add occupants',
};

/** Who stays in a room abroad, by name: a row for each whom it was found for. */
@Component({
  selector: 'app-check-in-guests',
  imports: [FormsModule, Ionic],
  template: `
    <p class="ui-sub">{{ texts().party(party) }}</p>
    @for (guest of guests(); track $index) {
      <ion-item class="ui-row">
        <span>{{ titleOf(guest) }}:</span>
        <ion-input
          [attr.aria-label]="texts().surname"
          [placeholder]="texts().surname"
          [disabled]="isFixed(guest)"
          [ngModel]="guest.lastName"
          (ngModelChange)="change(guest, { lastName: $event ?? '' })"
        />
        <ion-input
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
    p {
      margin: 0;
      padding: var(--app-space-12) var(--app-space-12) 0;
    }
    ion-input + ion-input {
      margin-inline-start: var(--app-space-8);
    }
  `,
  host: { '[attr.checkinpersionid]': 'row().id' },
})
export class CheckInGuestsComponent implements OnInit {
  private readonly form = inject<CorporateBookingForm>(CorporateBookingForm);
  protected readonly party = inject(FoundRoom).party();
  private readonly companions = companionsIn(this.party);

  readonly row = input.required<CombindInfo>();
  readonly texts = input(guestTexts);

  private readonly main = computed(() => mainGuestOf(this.row().vmCredential));
  private readonly places = computed(() => {
    if (this.row().checkInPersonInfos) return guestsOf(this.row());
    return this.companions.length ? [this.main(), ...this.companions] : [];
  });
  protected readonly guests = computed(() => this.places().filter(({ isAway }) => !isAway));

  /** They may have been named in a room that was found for others. */
  ngOnInit(): void {
    const { checkInPersonInfos } = this.row();
    if (checkInPersonInfos) this.set(guestsInRoom(checkInPersonInfos, this.party));
  }

  /** The traveller is called as his document says, unless that is in no Latin letters. */
  protected isFixed({ isMain }: CheckInPersonInfo): boolean {
    return !!isMain && isLatin(this.main());
  }

  protected titleOf({ isMain, isChild }: CheckInPersonInfo): string {
    const { main, other, child } = this.texts();
    return isMain ? main : isChild ? child : other;
  }

  /** Brings back a row that was removed. */
  protected onAdd(): void {
    const missing = this.places().find(({ isAway }) => isAway);
    if (missing) this.change(missing, { isAway: false });
    else void CoreHelper.alert('不能添加更多入住信息！');
  }

  protected onRemove(guest: CheckInPersonInfo): void {
    this.change(guest, { isAway: true, lastName: '', firstName: '' });
  }

  protected change(guest: CheckInPersonInfo, change: CheckInPersonInfo): void {
    this.set(this.places().map((one) => (one === guest ? { ...one, ...change } : one)));
  }

  private set(checkInPersonInfos: readonly CheckInPersonInfo[]): void {
    this.form.update(this.row(), { checkInPersonInfos });
  }
}
