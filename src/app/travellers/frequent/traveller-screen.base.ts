import {
  computed,
  DestroyRef,
  Directive,
  inject,
  InjectionToken,
  input,
  type Provider,
  signal,
} from '@angular/core';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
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
import {
  newTraveller,
  travellerFault,
  withNumberData,
  withTypedName,
} from '~/core/member/traveller-rules';
import { asMeant } from '~/core/member/typed-document';
import { entered } from '~/core/screen/entered';
import { screenExit } from '~/core/screen/screen-exit';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { TravellerFormComponent } from './traveller-form.component';
import type { TravellerFormLook } from './traveller-looks';

addIcons({ trashOutline });

export const travellerScreenParts = [BackButtonComponent, Ionic, TravellerFormComponent];

/** What a traveller screen is for. */
export interface TravellerScreenOptions {
  readonly look: TravellerFormLook;
  /** Opened from a booking, to change or delete one of its travellers. */
  readonly isUpdate?: boolean;
  /** Whose choice a new traveller joins at once. */
  readonly joins?: IndividualProductName;
  /** Whether a traveller who is kept already is this new one. */
  readonly isSame?: (kept: FrequentPassengerEntity, added: FrequentPassengerEntity) => boolean;
}

const options = new InjectionToken<TravellerScreenOptions>('what a traveller screen is for');

export const travellerScreen = (useValue: TravellerScreenOptions): Provider => ({
  provide: options,
  useValue,
});

const isSameNumber = (kept: FrequentPassengerEntity, added: FrequentPassengerEntity): boolean =>
  String(kept.Number) === added.Number;

const consentFault = '请阅读并同意以下内容';

/** The screen of one frequent traveller: a new one, or with the query "id" a kept one. */
@Directive()
export abstract class TravellerScreenBase {
  private readonly kept = inject(FrequentTravellers);
  private readonly screen = inject(DestroyRef);
  private readonly run = new SingleRun();

  protected readonly options = inject(options);
  private readonly chosen = this.options.joins && ChosenTravellers.of(this.options.joins);

  readonly isOpenPageAsModal = input(false);

  protected readonly back = screenExit(this.isOpenPageAsModal);
  protected readonly busy = this.run.running;
  /** Nothing until it is known whom the screen shows. */
  protected readonly traveller = signal<FrequentPassengerEntity | undefined>(undefined);
  protected readonly failure = signal('');
  protected readonly isAgreed = signal(false);
  protected readonly isUpdate = !!this.options.isUpdate;
  /** A button that looks closed answers all the same: it tells what is missing. */
  protected readonly isReady = computed(() => {
    const { Surname, Givenname, Number, Mobile } = this.traveller() ?? {};
    return !this.chosen || !!(Surname && Givenname && Number && Mobile);
  });
  private readonly id = signal('');
  /** So many are ticked in the list that the screen was opened from. */
  private readonly ticked = signal(0);

  constructor() {
    entered(({ id, ticked }, why) => {
      if (why === 'returned') return;
      this.ticked.set(Number(ticked) || 0);
      this.id.set(id ? String(id) : '');
      void this.open();
    });
  }

  /** Forced, it looks among those whom the server keeps now. */
  protected async open(force = false): Promise<void> {
    const id = this.id();
    this.isAgreed.set(false);
    this.failure.set('');
    if (!id && !this.isUpdate) {
      this.traveller.set(newTraveller());
      return;
    }
    try {
      const found = (await this.kept.load(force)).find(({ Id }) => String(Id) === id);
      if (found) this.traveller.set(withTypedName(found));
      else this.failure.set('该旅客信息不存在');
    } catch (failure) {
      this.failure.set(CoreHelper.reasonOf(failure));
    }
  }

  /** Saves what was typed, and leaves. */
  protected save(): Promise<void> {
    return this.act(async () => {
      const traveller = this.typed();
      const fault = traveller && (await this.faultOf(traveller));
      if (!traveller || fault) {
        await CoreHelper.alert(fault);
        return;
      }
      const saved = await this.kept.save(traveller);
      if (this.screen.destroyed) return; // who has left meanwhile may be at another booking by now
      const isFull =
        !traveller.Id &&
        this.chosen &&
        Math.max(this.chosen.all.length, this.ticked()) >= mostTravellers;
      if (!traveller.Id && !isFull) this.chosen?.add(saved);
      if (this.isUpdate) await CoreHelper.alert('已完成修改', true);
      else if (isFull) await CoreHelper.alert(`人数不能超过${mostTravellers}人`, true);
      else if (this.chosen) await CoreHelper.alert('完成添加旅客', true);
      await this.back();
    });
  }

  protected onDelete(): Promise<void> {
    return this.act(async () => {
      const id = this.traveller()?.Id;
      if (!id || !(await CoreHelper.ask('确定删除吗?'))) return;
      await this.kept.remove(id);
      await CoreHelper.alert('删除成功');
      await this.back();
    });
  }

  private typed(): FrequentPassengerEntity | undefined {
    const traveller = this.traveller();
    return traveller && withNumberData(asMeant(traveller));
  }

  private async faultOf(traveller: FrequentPassengerEntity): Promise<string> {
    const { look, isSame = isSameNumber } = this.options;
    const consent = this.isAgreed() ? '' : consentFault;
    const fault = travellerFault(traveller, look);
    if (this.isUpdate) return consent || fault;
    if (fault) return fault;
    // Without the list nobody can tell: the server refuses then.
    const others = traveller.Id ? [] : await this.kept.load().catch(() => []);
    return others.some((one) => isSame(one, traveller)) ? '证件号码重复' : consent;
  }

  private async act(action: () => Promise<void>): Promise<void> {
    await this.run.run(() => action().catch(CoreHelper.alert));
  }
}
