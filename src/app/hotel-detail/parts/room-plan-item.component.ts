import { Component, computed, inject, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronForward, helpCircleOutline } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { Overlays } from '~/core/overlays';
import { HotelPaymentType } from '~/core/records/order-enums';
import type { RoomPlanEntity } from '~/core/records/hotels';
import type { RoomColour } from '~/hotel/rules/room-colours';
import {
  checkRoomPlanIsFreeBook,
  getAvgPrice,
  getBreakfast,
  getRoomRateRule,
  getRoomRateRuleMessage,
} from '~/hotel/rules/room-plan';
import { planTexts } from './room-plan-texts';
import { ShowMsgComponent } from './show-msg.component';

addIcons({ chevronForward, helpCircleOutline });

/** A room at one rate. Every tap on its button is told, whatever its colour: the screen judges it. */
@Component({
  selector: 'app-room-plan-item',
  imports: [AmountPipe, Ionic],
  templateUrl: './room-plan-item.component.html',
  styleUrl: './room-plan-item.component.css',
})
export class RoomPlanItemComponent {
  private readonly overlays = inject(Overlays);

  readonly roomPlan = input.required<RoomPlanEntity>();
  /** While it is empty there is no price and nothing to book. */
  readonly color = input<RoomColour>('');
  /** What the policy says of the plan. */
  readonly rules = input<readonly string[]>([]);
  /** Verdicts are for companies: individual users have neither them nor free bookings. */
  readonly isCompany = input(true);
  readonly isAgent = input(false);
  readonly langOpt = input(planTexts);
  /** What else is known of the room. */
  readonly roomFacts = input<readonly string[]>([]);
  /** There nobody pays what is over his policy, and of a rate's rules only those about changes are told. */
  readonly isAbroad = input(false);
  readonly bookRoom = output<void>();
  readonly freeBookRoom = output<void>();

  protected readonly rateRule = computed(() => this.worded(getRoomRateRule(this.roomPlan())));
  protected readonly facts = computed(() => {
    const breakfast = this.worded(getBreakfast(this.roomPlan()));
    return [...new Set([this.roomPlan().Facility, breakfast, ...this.roomFacts()])].filter(Boolean);
  });
  protected readonly price = computed(() => getAvgPrice(this.roomPlan()));
  protected readonly isOff = computed(() => this.color().startsWith('danger'));
  /** Only its paleness tells that, which is not read out. */
  protected readonly isForbidden = computed(
    () => this.color() === 'danger_nopermission' && !this.isAgent(),
  );
  /** The theme's colour for the button and the rules. */
  protected readonly tone = computed(() => (this.isOff() ? 'danger' : this.color() || undefined));
  protected readonly isFreebook = computed(
    () =>
      this.isCompany() &&
      !this.isAbroad() &&
      this.color() !== 'danger_full' &&
      checkRoomPlanIsFreeBook(this.roomPlan()),
  );
  protected readonly caption = computed(() => {
    const { SoldOut, Exceeding, Book, Breaking } = this.langOpt();
    if (this.color() === 'danger_full') return SoldOut;
    if (this.color() === 'danger_disabled') return Exceeding;
    return this.isCompany() && this.color() === 'warning' ? Breaking : Book;
  });
  protected readonly payKind = computed(() => {
    const { NonBook, NowPay, PayIn, MonthlyPay } = this.langOpt();
    if (this.color() === 'danger_disabled' && !this.isAgent()) return NonBook;
    const kinds: Record<number, string> = {
      [HotelPaymentType.SelfPay]: NowPay,
      [HotelPaymentType.Prepay]: PayIn,
      [HotelPaymentType.Settle]: MonthlyPay,
    };
    return kinds[this.roomPlan().PaymentType ?? 0];
  });

  protected showRoomRateRuleMessage(): void {
    const msg = getRoomRateRuleMessage(
      this.roomPlan(),
      this.isAbroad() ? 'DidIncrease' : undefined,
    );
    if (!msg) return;
    void this.overlays.popover(ShowMsgComponent, { msg, isTranslated: !this.isCompany() });
  }

  private worded(text = ''): string {
    const { replaced = {} } = this.langOpt();
    return Object.entries(replaced).reduce(
      (told, [word, other]) => told.replace(word, other),
      text,
    );
  }

  protected async onShowFreeBookTip(): Promise<void> {
    const { ShowFreebookTipComponent } = await import('~/hotel/panels/show-freebook-tip.component');
    await this.overlays.modal(ShowFreebookTipComponent);
  }
}
