import {
  booleanAttribute,
  computed,
  DestroyRef,
  Directive,
  effect,
  ElementRef,
  inject,
  input,
  numberAttribute,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { Observable, of, switchMap } from 'rxjs';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { PagedList } from '~/core/load/paged-list';
import { FlightHotelTrainType } from '~/core/records/enums';
import type { CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { isKept, type Removals, type TravellerEntry } from '~/booking/traveller-entry';
import { askBeforeModalLeaves } from '~/core/screen/modal-leave';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { ProductTravellers, TravellerProduct } from './traveller-products';
import type { StaffRow } from './traveller-records';
import { pageSize, TravellerSearch } from './traveller-search';

/** Chooses the travellers of one product's booking. Nothing changes there until the user confirms. */
@Directive()
export abstract class SelectPassengerBase implements CanComponentDeactivate {
  protected readonly search = inject(TravellerSearch);
  private readonly products = inject(ProductTravellers);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  /** Its `destroyed` tells that the user has left. */
  protected readonly destroyRef = inject(DestroyRef);

  /** The product; a screen has it in its address. */
  readonly forType = input<FlightHotelTrainType, unknown>(NaN, { transform: numberAttribute });
  readonly isOpenPageAsModal = input(false, { transform: booleanAttribute });
  // Openers of the modal hand in both; the picker reads the list of the product's own service, and
  // removes travellers itself.
  readonly bookInfos$ = input<Observable<readonly TravellerEntry[]>>();
  readonly removeitem = input<Removals>();

  protected readonly product = signal<TravellerProduct | undefined>(undefined);
  /** The booking's travellers. */
  protected readonly bookInfos = toSignal(
    toObservable(this.product).pipe(
      switchMap((product) => product?.travellers.getBookInfoSource() ?? of([])),
    ),
    { initialValue: [], equal: () => false },
  );
  protected readonly vmKeyword = signal('');
  protected readonly staffs = new PagedList<StaffRow>({
    fetch: (page) => this.search.staff(this.vmKeyword().trim(), page),
    pageSize,
    // Former travellers may stand under the record of the colleague who took them along.
    idOf: ({ Id, OrderPassengerId }) => [Id, OrderPassengerId].filter(isKept).join(),
  });
  protected readonly isAbroad = computed(
    () => this.forType() === FlightHotelTrainType.InternationalFlight,
  );
  /** The screen may be left without a question. */
  protected readonly isCanDeactive = signal(false);

  private readonly backButton = viewChild.required(BackButtonComponent);

  constructor() {
    askBeforeModalLeaves(() => this.canDeactivate());
    effect(() => {
      const forType = this.forType();
      untracked(() => void this.start(forType));
    });
  }

  /** What is chosen here and not yet in the booking would be lost. */
  protected abstract isChanged(): boolean;

  /** Lists the staff anew. */
  protected async doRefresh(keyword = ''): Promise<void> {
    this.vmKeyword.set(keyword);
    await this.staffs.restart();
  }

  protected async pull(event: RefresherCustomEvent): Promise<void> {
    await this.doRefresh();
    await event.target.complete();
  }

  async canDeactivate(): Promise<boolean> {
    if (this.isCanDeactive() || !this.isChanged()) return true;
    if (await CoreHelper.ask(LanguageHelper.getModifyUnSavedTip())) return true;
    void this.staffs.restart();
    return false;
  }

  protected readonly back = async (event?: Event): Promise<void> => {
    if (this.isOpenPageAsModal()) await this.element.closest('ion-modal')?.dismiss();
    else await this.backButton().popToPrePage(event);
  };

  /** Leaves after the travellers are in the booking. */
  protected async leave(): Promise<void> {
    this.isCanDeactive.set(true);
    await this.back();
  }

  /** Travellers of an international flight share one policy; says so to who would break that. */
  protected isPolicyRefused({ Policy }: StaffRow): boolean {
    const first = this.bookInfos()[0]?.passenger.Policy;
    if (!this.isAbroad() || !first || Policy?.Id === first.Id) return false;
    void CoreHelper.toast('不能选择此旅客，其差标与已选旅客差标不一致');
    return true;
  }

  protected async start(forType: FlightHotelTrainType): Promise<void> {
    this.isCanDeactive.set(false);
    void this.doRefresh();
    try {
      this.product.set(await this.products.get(forType));
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }
}
