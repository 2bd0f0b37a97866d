/*
 * Shows a member's coupons in three tabs and removes the marked ones. The filter of the list
 * decides both what is fetched and which tab is active, while a separate set of Ids holds the
 * marks made in edit mode. A change of tab or a refresh clears the marks before it loads. A
 * removal goes to the server first and to the shown list after that.
 */
import { Component, computed, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { firstValueFrom } from 'rxjs';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { SingleRun } from '~/core/load/single-run';
import type { CouponEntity, CouponStatus } from '~/core/member/member-records';
import { MemberService } from '~/core/member/member.service';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { TabsContainerComponent } from '~/widgets/tabs-container/tabs-container.component';

const tabs: { name: string; status: CouponStatus }[] = [
  { name: '未使用', status: 'UnUsed' },
  { name: '已使用', status: 'IsUsed' },
  { name: '已过期', status: 'OutDated' },
];

/** The member's coupons by what has become of them. Those that he does not want any more he removes. */
@Component({
  selector: 'app-member-coupons',
  imports: [
    AmountPipe,
    BackButtonComponent,
    Ionic,
    LoadMoreComponent,
    RefresherComponent,
    TabsContainerComponent,
  ],
  templateUrl: './member-coupons.page.html',
  styleUrl: './member-coupons.page.css',
})
export class MemberCouponsPage {
  private readonly memberService = inject(MemberService);
  private readonly removing = new SingleRun();

  protected readonly coupons = new FilteredList<CouponEntity, { status: CouponStatus }>({
    pageSize: 20,
    filter: { status: 'UnUsed' },
    fetch: async ({ status }, page) => {
      const { Status, Message, Data } = await firstValueFrom(
        this.memberService.getCoupons(status, page),
      );
      // Without this, a refused request would pass for a member who has no coupons.
      if (!Status) throw Message;
      return Data ?? [];
    },
  });
  /**
   * The active tab is derived from the filter and not stored, so the two cannot drift apart.
   */
  protected readonly tabs = computed(() =>
    tabs.map((tab) => ({ ...tab, isActive: tab.status === this.coupons.filter().status })),
  );
  protected readonly isEdit = signal(false);
  private readonly checked = signal<ReadonlySet<string>>(new Set());
  /**
   * Counts the marks that are still in the list, not the size of the set: with a and b marked and
   * a and c loaded, the count is 1.
   */
  protected readonly selected = computed(
    () => this.coupons.items().filter(({ Id }) => this.checked().has(Id)).length,
  );

  constructor() {
    void this.coupons.restart();
  }

  protected onChangeTab({ status }: { status: CouponStatus }): void {
    // Marks belong to the coupons on screen. Left over, they could count again when the same
    // coupon is loaded later.
    this.checked.set(new Set());
    void this.coupons.set({ status });
  }

  protected async pull(event: RefresherCustomEvent): Promise<void> {
    this.checked.set(new Set());
    await this.coupons.refresh(event);
  }

  protected isChecked({ Id }: CouponEntity): boolean {
    return this.checked().has(Id);
  }

  protected onClick({ Id }: CouponEntity): void {
    if (!this.isEdit()) return;
    // Works on a copy, because a signal notifies nobody when it gets the same Set back. delete
    // tells whether the Id was there: with 3 and 5 marked, a tap on 5 leaves 3, and a tap on 8
    // gives 3, 5 and 8.
    this.checked.update((ids) => {
      const others = new Set(ids);
      if (!others.delete(Id)) others.add(Id);
      return others;
    });
  }

  protected async onRemove(): Promise<void> {
    // The same overlap of list and marks that selected counts, so the number shown is the number
    // removed.
    const ids = this.coupons
      .items()
      .map(({ Id }) => Id)
      .filter((Id) => this.checked().has(Id));
    if (!ids.length) return;
    try {
      // On a failure the method ends below with marks and list untouched, so the user can try
      // again at once.
      await this.removing.run(() => this.memberService.removeCoupons(ids));
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
      return;
    }
    this.checked.set(new Set());
    // ids was fixed before the request, so a coupon tapped while it ran is not taken out of the
    // list.
    await this.coupons.remove(({ Id }) => ids.includes(Id));
    // With nothing left to mark, edit mode ends. The test has to wait for remove, since before it
    // the list still holds the old rows.
    if (!this.coupons.items().length) this.isEdit.set(false);
  }
}

export const MemberCouponsPageModule = screenRoutes(MemberCouponsPage, AuthorizeGuard);
