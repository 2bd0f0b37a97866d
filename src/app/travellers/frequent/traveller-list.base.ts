import {
  computed,
  Directive,
  inject,
  InjectionToken,
  input,
  type Provider,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { CheckboxCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { addIcons } from 'ionicons';
import { add, createOutline } from 'ionicons/icons';
import {
  ChosenTravellers,
  type IndividualProductName,
  mostTravellers,
} from '~/booking/individual/chosen-travellers';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { FrequentTravellers } from '~/core/member/frequent-travellers';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { maskedNumber } from '~/core/member/traveller-rules';
import { entered } from '~/core/screen/entered';
import { screenExit } from '~/core/screen/screen-exit';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';

addIcons({ add, createOutline });

export const travellerListParts = [
  BackButtonComponent,
  Ionic,
  IonItemOption,
  IonItemOptions,
  IonItemSliding,
  RefresherComponent,
];

export interface TravellerListOptions {
  readonly product: IndividualProductName;
  /** Where a traveller is added. */
  readonly addPath: string;
  /** Hotel guests: one for each room; they can be changed here, too. */
  readonly isForRooms?: boolean;
}

const options = new InjectionToken<TravellerListOptions>('whose travellers a list is for');

export const travellerList = (useValue: TravellerListOptions): Provider => ({
  provide: options,
  useValue,
});

/** Lets an individual user choose among the travellers that he keeps. The choice counts with "确 定". */
@Directive()
export abstract class TravellerListBase {
  protected readonly options = inject(options);
  private readonly chosen = ChosenTravellers.of(this.options.product);
  private readonly kept = inject(FrequentTravellers);
  private readonly content = viewChild.required(IonContent);
  private readonly deletion = new SingleRun();
  /** The ticks that the user has changed here, by `Id`. */
  private readonly ticks = signal<ReadonlyMap<string, boolean>>(new Map());

  readonly isOpenPageAsModal = input(false);

  protected readonly back = screenExit(this.isOpenPageAsModal);
  protected readonly title = signal('');
  protected readonly selectCount = signal(1);
  protected readonly loading = signal(false);
  protected readonly failure = signal('');
  protected readonly maskedNumber = maskedNumber;
  protected readonly waiting = [0, 1, 2];
  protected readonly vmPassenger = toSignal(this.kept.travellers, { initialValue: [] });
  protected readonly ticked = computed(() =>
    this.vmPassenger().filter((one) => this.isTicked(one)),
  );
  private readonly most = computed(() =>
    this.options.isForRooms ? this.selectCount() : mostTravellers,
  );

  constructor() {
    entered(({ title, selectCount }, why) => {
      if (why === 'returned') return;
      this.title.set(title || (this.options.isForRooms ? '旅客列表' : '出行人列表'));
      this.selectCount.update((count) => Number(selectCount) || count);
      void this.doRefresh();
    });
  }

  protected async doRefresh(refresher?: RefresherComponent): Promise<void> {
    this.loading.set(true);
    this.failure.set('');
    try {
      await this.kept.load(true);
    } catch (failure) {
      this.failure.set(CoreHelper.reasonOf(failure));
    }
    this.loading.set(false);
    await refresher?.complete();
    if (refresher) await this.content().scrollToTop();
  }

  protected isTicked({ Id = '' }: FrequentPassengerEntity): boolean {
    return this.ticks().get(Id) ?? this.chosen.has(Id);
  }

  protected async onSelect(
    { Id = '' }: FrequentPassengerEntity,
    { target, detail }: CheckboxCustomEvent,
  ): Promise<void> {
    const { chosen } = this;
    const { isForRooms } = this.options;
    if (isForRooms && this.most() <= 1) {
      chosen.set(this.vmPassenger().filter((one) => one.Id === Id));
      await this.back();
    } else if (detail.checked && this.ticked().length >= this.most()) {
      target.checked = false;
      await CoreHelper.alert(`人数不能超过${this.most()}人`);
    } else {
      this.ticks.update((ticks) => new Map(ticks).set(Id, detail.checked));
    }
  }

  protected async onDone(): Promise<void> {
    const { chosen } = this;
    const { isForRooms } = this.options;
    const ticked = this.ticked();
    if (!ticked.length && !isForRooms) {
      await CoreHelper.ask('请选择一个证件');
      return;
    }
    const listed = new Set(this.vmPassenger().map(({ Id }) => Id));
    const isStaying = (one: FrequentPassengerEntity) => this.isTicked(one) || !listed.has(one.Id);
    const earlier = chosen.all.filter(isStaying);
    const others = ticked.filter((one) => !chosen.has(one.Id));
    if (earlier.length + others.length > this.most()) {
      await CoreHelper.alert('不能添加更多旅客');
      return;
    }
    chosen.set([...earlier, ...others]);
    await this.back();
  }

  protected async onDelete({ Id = '' }: FrequentPassengerEntity): Promise<void> {
    await this.deletion.run(async () => {
      if (!(await CoreHelper.ask('确定删除吗?'))) return;
      await this.kept.remove(Id).catch(CoreHelper.alert);
    });
  }

  protected onAddPassengerPage(): void {
    void CoreHelper.open(this.options.addPath, { ticked: this.ticked().length });
  }

  protected onEdit({ Id: id }: FrequentPassengerEntity): void {
    void CoreHelper.open(this.options.addPath, { id });
  }
}
