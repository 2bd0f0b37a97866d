import { Component, computed, inject, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { LangService } from '~/core/language/lang.service';
import { HotelPaymentType } from '~/core/records/order-enums';
import type { HotelBookInfo } from '~/hotel/model/hotel-records';
import { localHotel } from '~/hotel/rules/hotel-names';
import {
  getBedType,
  getBreakfast,
  getRoomArea,
  getRoomRateRule,
  nightsOfPlan,
} from '~/hotel/rules/room-plan';

addIcons({ chevronForward });

const payments: Readonly<Record<number, string>> = {
  [HotelPaymentType.Prepay]: '预付',
  [HotelPaymentType.SelfPay]: '到店付',
  [HotelPaymentType.Settle]: '月结',
};

/** The chosen room at the head of the booking form: where, when, at which rate. */
@Component({
  selector: 'app-booked-stay',
  imports: [Ionic],
  template: `
    @let info = room();
    <h2 class="ui-title">{{ hotelName() }}</h2>
    <div class="ui-stay">
      <span>
        <small>入离日期</small><b>{{ info.roomPlan.BeginDate?.slice(0, 10) }}</b>
      </span>
      <span class="ui-route">共{{ nights() }}晚</span>
      <span>
        <b>{{ info.roomPlan.EndDate?.slice(0, 10) }}</b>
      </span>
    </div>
    <p>
      <b>{{ info.hotelRoom.Name }}</b>
      @if (isDescribed()) {
        @if (tellsBed()) {
          <span class="ui-sub">{{ bed() }}</span>
        }
        <span class="ui-sub">{{ breakfast() }}</span>
        <span class="ui-tag">{{ payment() }}</span>
      }
    </p>
    <p class="ui-sub">
      @if (rateRule(); as rule) {
        *{{ rule }}
      }
      @if (notes()) {
        <button type="button" class="ui-link" (click)="more.emit()">
          {{ notes() }}<ion-icon name="chevron-forward" aria-hidden="true" />
        </button>
      }
    </p>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--app-space-12) var(--app-space-12) 0;
      border-bottom: 1px solid var(--ion-border-color);
    }
    p {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--app-space-8);
      margin: var(--app-space-8) 0 0;
    }
    p.ui-sub {
      margin: 0;
    }
    p.ui-sub:not(:has(.ui-link)) {
      margin-bottom: var(--app-space-8);
    }
    .ui-link {
      display: inline-flex;
      align-items: center;
      min-height: var(--app-tap);
      padding: 0;
    }
    .ui-link ion-icon {
      font-size: var(--app-text-m);
    }
  `,
})
export class BookedStayComponent {
  readonly room = input.required<HotelBookInfo>();
  /** On the link to what the guest should know; empty where that stands in the form. */
  readonly notes = input('更多必读');
  readonly tellsBed = input(false);
  readonly more = output();

  private readonly isEn = inject(LangService).isEn;
  protected readonly hotelName = computed(
    () => localHotel(this.room().hotelEntity, this.isEn).Name,
  );
  protected readonly nights = computed(() => nightsOfPlan(this.room().roomPlan));
  protected readonly bed = computed(() => getBedType(this.room().hotelRoom)?.Description);
  protected readonly breakfast = computed(() => getBreakfast(this.room().roomPlan));
  protected readonly rateRule = computed(() => getRoomRateRule(this.room().roomPlan));
  protected readonly payment = computed(() => payments[this.room().roomPlan.PaymentType ?? 0]);
  protected readonly isDescribed = computed(() => {
    const { hotelRoom } = this.room();
    return !!(this.bed() || getRoomArea(hotelRoom) || this.breakfast());
  });
}
