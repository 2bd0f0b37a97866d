import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { CheckboxCustomEvent, RefresherCustomEvent } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { addOutline, chevronDown, chevronUp, pencil, trashOutline } from 'ionicons/icons';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { PagedList } from '~/core/load/paged-list';
import { SingleRun } from '~/core/load/single-run';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { MemberService } from '~/core/member/member.service';
import { Overlays } from '~/core/overlays';
import type { FlightHotelTrainType } from '~/core/records/enums';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { DocumentRequest, DocumentScreen } from '~/member/documents/document-screen';
import {
  applyTravellers,
  isTicked,
  PendingTraveller,
  staffFirst,
  withFreshDocuments,
  withoutTicked,
  withTicked,
} from '~/travellers/picker/pending-travellers';
import { SelectPassengerBase } from '~/travellers/picker/select-passenger.base';
import { TravellerDocuments } from '~/travellers/picker/traveller-documents';
import type { NewTraveller } from '~/travellers/picker/traveller-products';
import {
  OutsiderRow,
  outsiderTraveller,
  staffTraveller,
} from '~/travellers/picker/traveller-records';
import { pageSize } from '~/travellers/picker/traveller-search';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { PendingSheetComponent } from './pending-sheet.component';

addIcons({ addOutline, chevronDown, chevronUp, pencil, trashOutline });

/** Several travellers are ticked, staff and others, and confirmed together. */
@Component({
  selector: 'app-tmc-select-passenger_qlv',
  imports: [
    Ionic,
    BackButtonComponent,
    CredentialPipe,
    LoadMoreComponent,
    NgTemplateOutlet,
    RefresherComponent,
  ],
  templateUrl: './tmc-select-passenger-qlv.page.html',
  styleUrl: './tmc-select-passenger-qlv.page.css',
})
export class TmcSelectPassengerQlvPage extends SelectPassengerBase {
  private readonly tmcService = inject(TmcService);
  private readonly overlays = inject(Overlays);
  private readonly documents = inject(TravellerDocuments);
  private readonly documentScreen = inject(DocumentScreen);

  protected readonly isShowTopTabs = signal(false);
  protected readonly isEmployeeTabFlag = signal(true);
  protected readonly noKeyword = signal('');
  protected readonly outsiders = new PagedList<OutsiderRow>({
    fetch: (page) => this.search.outsiders(this.noKeyword().trim(), page),
    pageSize,
  });
  /** Staff whose further documents are shown, by id. */
  protected readonly unfolded = signal<ReadonlySet<string>>(new Set());
  protected readonly pending = signal<readonly PendingTraveller[]>([]);
  protected readonly confirming = new SingleRun();

  protected readonly staffCards = computed(() =>
    this.staffs.items().map((row) => ({
      id: row.Id!,
      own: staffTraveller(row),
      others: (row.Credentials ?? []).map((document) => staffTraveller(row, document)),
    })),
  );
  protected readonly outsiderCards = computed(() => this.outsiders.items().map(outsiderTraveller));
  private readonly opening = new SingleRun();

  constructor() {
    super();
    let isLater = false; // the stream begins with the last change, which the lists know
    inject(MemberService)
      .getCredentialsChangeSource()
      .pipe(takeUntilDestroyed())
      .subscribe(() => isLater && void this.reload());
    isLater = true;
  }

  protected isTicked(traveller: NewTraveller): boolean {
    return isTicked(this.pending(), traveller);
  }

  protected handleSelect(traveller: NewTraveller, event?: CheckboxCustomEvent): void {
    if (!traveller.credential.Number) void CoreHelper.alert('请先维护出行人证件信息');
    else if (traveller.isNotWhitelist || !this.isPolicyRefused(traveller.passenger)) {
      this.pending.update((pending) =>
        this.isTicked(traveller)
          ? withoutTicked(pending, traveller)
          : withTicked(pending, traveller, this.product()?.most),
      );
    }
    if (event) event.target.checked = this.isTicked(traveller); // a refused tick is taken back
  }

  protected handleOtherItems(id: string): void {
    this.unfolded.update((ids) => {
      const others = new Set(ids);
      if (!others.delete(id)) others.add(id);
      return others;
    });
  }

  protected async getList(keyword = ''): Promise<void> {
    this.noKeyword.set(keyword);
    await this.outsiders.restart();
  }

  /** Back to the travellers of the booking. */
  protected async handleRefresh(event: RefresherCustomEvent): Promise<void> {
    this.pending.set(this.product()?.travellers.getBookInfos() ?? []);
    await Promise.all([this.doRefresh(), this.getList()]);
    await event.target.complete();
  }

  protected async showPending(): Promise<void> {
    await this.overlays.modal(
      PendingSheetComponent,
      {
        pending: this.pending,
        remove: (one) => this.pending.update((all) => withoutTicked(all, one)),
      },
      { breakpoints: [0, 0.6, 1], initialBreakpoint: 0.6 },
    );
  }

  protected async openDocument(request: DocumentRequest): Promise<void> {
    await this.opening.run(async () => {
      if (this.isOpenPageAsModal()) {
        await this.documentScreen.openAsModal(request);
        return;
      }
      this.isCanDeactive.set(true);
      await this.documentScreen.open(request);
      this.isCanDeactive.set(false);
    });
  }

  protected async handleEdit(traveller: NewTraveller): Promise<void> {
    const data = await this.documents.forChange(traveller);
    if (this.destroyRef.destroyed) return;
    await this.openDocument({ data, ...(traveller.isNotWhitelist && { noEmFlag: true }) });
  }

  protected async handleRemove(traveller: NewTraveller): Promise<void> {
    if (await this.documents.remove(traveller)) {
      this.pending.update((pending) => withoutTicked(pending, traveller));
    }
  }

  protected async onAddPassengerNew(): Promise<void> {
    await this.confirming.run(() => this.confirm());
  }

  protected override isChanged(): boolean {
    const booked = this.product()?.travellers.getBookInfos() ?? [];
    const ticked = new Set(this.pending().map(({ id }) => id));
    return ticked.has(undefined) || booked.some(({ id }) => !ticked.has(id));
  }

  protected override async start(forType: FlightHotelTrainType): Promise<void> {
    void this.getList();
    await super.start(forType);
    const booked = this.product()?.travellers.getBookInfos() ?? [];
    this.pending.update((ticked) => [...booked, ...ticked.filter(({ id }) => !id)]);
    const tmc = await this.tmcService.getTmc().catch(() => undefined); // then staff only
    this.isShowTopTabs.set(!!tmc?.AllowAddingNonTmcUser);
  }

  private async confirm(): Promise<void> {
    const product = this.product();
    if (!product) return;
    const more = product.most > 1 ? '继续添加' : '';
    if (!(await CoreHelper.alert('完成添加旅客', true, '完成', more))) return;
    const travellers = await this.documents.complete(staffFirst(this.pending()));
    if (!travellers || this.destroyRef.destroyed) return; // he has left without them
    if (!(await applyTravellers(product, travellers))) {
      await CoreHelper.alert(product.fullTip());
    }
    await this.leave();
  }

  /** Documents were added, changed or removed; the ticks stay. The booking follows unasked. */
  private async reload(): Promise<void> {
    await Promise.all([this.staffs.reload(), this.outsiders.reload()]);
    const staff = this.staffCards().flatMap(({ own, others }) => [own, ...others]);
    const now = [...staff, ...this.outsiderCards()];
    this.pending.update((all) => withFreshDocuments(all, now));
    const travellers = this.product()?.travellers;
    const booked = travellers?.getBookInfos() ?? [];
    const renewed = withFreshDocuments(booked, now).filter((one, i) => one !== booked[i]);
    for (const one of (await this.documents.complete(renewed)) ?? []) {
      const isThere = travellers?.getBookInfos().some(({ id }) => id === one.id);
      if (isThere) travellers?.add(one);
    }
  }
}

export const TmcSelectPassengerQlvPageModule = screenRoutes(
  TmcSelectPassengerQlvPage,
  AuthorizeGuard,
  HomeRoleGuard,
  StyleRouteGuard,
);
