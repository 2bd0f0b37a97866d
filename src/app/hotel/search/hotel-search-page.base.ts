import { computed, Directive, effect, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CoreHelper } from '~/core/helper/core-helper';
import { serverClock } from '~/core/helper/dates';
import { SingleRun } from '~/core/load/single-run';
import { TripType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import { screenClock } from '~/core/time/screen-clock';
import type { HotelSearchBase } from '../booking/hotel-search.base';
import { earlyTip, firstCheckIn, linkedStay, nightsOf, type StayLink } from '../rules/stay';

/**
 * The search for domestic hotels: destination and days. The screen shows what the service holds and
 * writes the user's choices back into it.
 */
@Directive()
export abstract class HotelSearchPageBase<S extends HotelSearchBase> {
  protected readonly service = this.injectService();
  protected readonly searchHotelModel = toSignal(this.service.getSearchHotelModelSource(), {
    requireSync: true,
  });
  protected readonly isPositioning = signal(false);
  /** A mini program locates the user by itself. */
  protected readonly isShowPositionbtn = !CoreHelper.isWechatMini();
  protected readonly totalFlyDays = computed(() => nightsOf(this.searchHotelModel()));
  private readonly clock = screenClock();
  /** How to stay from the night that is under way; only in the small hours. */
  protected readonly changeDateTipMsg = computed(() => earlyTip(serverClock(this.clock())));
  private readonly firstDay = computed(() => firstCheckIn(serverClock(this.clock())));
  protected readonly searching = new SingleRun();

  constructor() {
    entered((query, why) => {
      this.service.renewStay();
      if (why !== 'returned') void this.follow(query);
    });
    effect(() => {
      this.firstDay(); // it passes in the small hours, while the search stands open
      untracked(() => this.service.renewStay());
    });
  }

  protected abstract injectService(): S;
  /** Makes the place where the device is the destination. */
  protected abstract locate(): Promise<void>;
  protected abstract search(): Promise<void>;

  canDeactivate(): boolean {
    if (!this.service.isShowingPage) return true;
    void this.service.onSelectCity({ isShow: false });
    return false;
  }

  protected onSearchCity(): void {
    void this.service.onSelectCity({ isShow: true });
  }

  protected async onPosition(): Promise<void> {
    if (this.isPositioning()) return;
    this.isPositioning.set(true);
    await this.locate();
    this.isPositioning.set(false);
  }

  protected onSelecDate(isCheckIn: boolean): void {
    const tripType = isCheckIn ? TripType.checkIn : TripType.checkOut;
    void this.service.openCalendar({ tripType });
  }

  /** Tapped twice, it still searches once. */
  protected async onSearchHotel(): Promise<void> {
    try {
      await this.searching.run(() => this.search());
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  /** Takes city and day from a link. */
  private async follow(query: StayLink): Promise<void> {
    if (!query.ToCityCode) return;
    this.service.searchFor(linkedStay(query, await this.service.getHotelCityAsync()));
  }
}
