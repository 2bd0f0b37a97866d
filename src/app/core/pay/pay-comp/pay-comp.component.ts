/*
 * Offers the ways to pay in a popover and hands the chosen one back through its dismissal. The
 * inputs feed a computed list of ways, whose first entry is chosen until the user picks another.
 * Confirming, cancelling and running out of time all end in `close`, which also marks the dialog
 * as closing, so that a countdown still running can no longer interfere. Two components share this
 * logic and differ in selector and template.
 */
import {
  Component,
  computed,
  Directive,
  inject,
  input,
  linkedSignal,
  OnInit,
  signal,
} from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { Ionic } from '~/core/ionic';
import { offeredWays } from '../offered-ways';
import { PayCountdown } from '../pay-countdown';
import type { PayWayItem } from '../pay-way';

/** Lets the user choose how to pay; it is dismissed with the chosen way, or with nothing. */
@Directive()
abstract class PayChooser implements OnInit {
  readonly payWays = input<PayWayItem[]>([]);
  /** Whether the host's own ways are added. */
  readonly isAppendPayways = input(true);
  readonly totalAmount = input('');
  /** The minutes left to pay. */
  readonly payTimeMinute = input<number>();

  private readonly popovers = inject(PopoverController);
  /** The user has decided; what is left is the animation. */
  private readonly isClosing = signal(false);
  private readonly countdown = new PayCountdown(() => this.onTimeOver());

  protected readonly ways = computed(() =>
    offeredWays(this.payWays(), hostInfo.host, this.isAppendPayways()),
  );
  /**
   * Falls back to the first way whenever the list is computed anew, which drops the user's pick;
   * undefined for an empty list.
   */
  protected readonly chosen = linkedSignal(() => this.ways()[0]);
  protected readonly hasPayTime = computed(() => !!this.payTimeMinute());
  protected readonly payTime = this.countdown.clock;

  ngOnInit(): void {
    // Inputs are not yet set in the constructor, hence here. Read once: later changes of the
    // minutes don't restart the clock. Undefined counts as no time.
    this.countdown.start(this.payTimeMinute());
  }

  protected onSelectPayWay(way: PayWayItem): void {
    this.chosen.set(way);
  }

  protected onDone(): void {
    const way = this.chosen();
    this.close(way && { ...way, isChecked: true });
  }

  protected onCancel(): void {
    this.close();
  }

  private close(way?: PayWayItem): void {
    // Must come before the dismissal: time may run out during the animation, and `onTimeOver`
    // would then dismiss again and raise an alert after a valid choice.
    this.isClosing.set(true);
    void this.popovers.dismiss(way);
  }

  private onTimeOver(): void {
    if (this.isClosing()) return;
    this.close();
    void CoreHelper.alert(LanguageHelper.PayWays.getTimeOverTip());
  }
}

@Component({
  selector: 'app-pay-comp',
  imports: [Ionic],
  templateUrl: './pay-comp.component.html',
  styleUrl: './pay-comp.component.css',
})
export class PayCompComponent extends PayChooser {}

/** In English: the ways alone. */
@Component({
  selector: 'app-pay-comp_en',
  imports: [Ionic],
  templateUrl: './pay-comp-en.component.html',
  styleUrl: './pay-comp.component.css',
})
export class PayCompEnComponent extends PayChooser {}
