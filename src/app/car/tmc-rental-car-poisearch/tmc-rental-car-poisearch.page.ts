/*
 * Lets the user pick the address where a rental car is collected or returned, by searching or from
 * earlier choices. The route's parameters say which end is meant, and that decides the city shown
 * and the part of the shared search model that a choice changes. Choosing writes the model first,
 * then the history, then goes back. The history lives in storage under the user's key and is read
 * into the page once, when it is built.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { addIcons } from 'ionicons';
import { caretDown, searchOutline, trashOutline } from 'ionicons/icons';
import { RentalCarService } from '~/car/rental/rental-car.service';
import type { RentalAddress } from '~/car/rental/rental-car.records';
import { type ChosenEnd, withAddress } from '~/car/rental/rental-position';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { IdentityService } from '~/core/identity/identity.service';
import { Ionic } from '~/core/ionic';
import { keywordList } from '~/core/load/filtered-list';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { StorageService } from '~/core/storage/storage.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { FlyInOutDirective } from '~/widgets/fly-in-out.directive';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';

addIcons({ caretDown, searchOutline, trashOutline });

/** Where a rental car is picked up or returned: an address found by its words, or one chosen before. */
@Component({
  selector: 'app-tmc-rental-car-poisearch',
  imports: [BackButtonComponent, FlyInOutDirective, Ionic, LoadMoreComponent, OrComponent],
  templateUrl: './tmc-rental-car-poisearch.page.html',
  styleUrl: './tmc-rental-car-poisearch.page.css',
})
export class TmcRentalCarPoisearchPage {
  private readonly rentalCarService = inject(RentalCarService);
  private readonly storage = inject(StorageService);
  private readonly identityService = inject(IdentityService);

  /**
   * Needs a source that emits at once on subscribing; requireSync throws otherwise, and in return
   * the model is never undefined.
   */
  private readonly model = toSignal(this.rentalCarService.getSearchRentalCarModelSource(), {
    requireSync: true,
  });
  /**
   * Replaced when the screen is entered; until then the return end is assumed.
   */
  protected readonly end = signal<ChosenEnd>({ isPickUp: false, isReturnedElsewhere: false });
  protected readonly city = computed(() => {
    const { fromCity, toCity } = this.model();
    return (this.end().isPickUp ? fromCity : toCity)?.CityName ?? '';
  });

  protected readonly search = keywordList((typed) =>
    this.rentalCarService.searchRentalCarbyText(typed.trim()),
  );
  /** Without a text the addresses chosen before are shown. */
  protected readonly isShowSearch = computed(() => !!this.search.filter().keyword.trim());
  protected readonly waiting = Array.from({ length: 15 }, (_, row) => row);
  protected readonly histories = signal<readonly RentalAddress[]>([]);

  private readonly backBtn = viewChild.required(BackButtonComponent);
  private readonly searchbar = viewChild.required(IonSearchbar);

  constructor() {
    // Route parameters are text, so just the exact word 'true' counts; a missing one means false.
    entered(({ isFromCity, isSwitch }) =>
      this.end.set({ isPickUp: isFromCity === 'true', isReturnedElsewhere: isSwitch === 'true' }),
    );
    void this.kept().then((kept) => this.histories.set(kept));
  }

  /**
   * Ionic calls this once the transition has ended, when the search bar is on screen and can take
   * the focus.
   */
  ionViewDidEnter(): void {
    void this.searchbar().setFocus();
  }

  protected onSelectCity(): void {
    void this.rentalCarService.onSelectCity(this.end().isPickUp);
  }

  protected async onSelect(address: RentalAddress): Promise<void> {
    const model = this.rentalCarService.getSearchRentalCarModel();
    // Starts from the model as it stands now, so whatever else was chosen meanwhile is kept.
    const myPosition = withAddress(model.myPosition, address, this.end());
    this.rentalCarService.setSearchRentalCarModel({ ...model, myPosition });
    // Awaited before leaving, so the address is stored by the time the previous page shows.
    await this.cacheAddress(address);
    await this.backBtn().popToPrePage();
  }

  protected onClear(): void {
    // The list empties at once, without waiting for storage.
    this.histories.set([]);
    void this.keep([]);
  }

  private async cacheAddress(address: RentalAddress): Promise<void> {
    const kept = await this.kept();
    // Addresses count as the same by name alone. Choosing a known one neither moves it up nor
    // updates its stored details.
    if (kept.some(({ name }) => name === address.name)) return;
    // Newest first: choosing A and then B stores B, A.
    await this.keep([address, ...kept]);
  }

  private async kept(): Promise<RentalAddress[]> {
    // Without anything stored the default is an empty list, so callers need no check for a first
    // visit.
    return this.storage.get<RentalAddress[]>(await this.key(), []);
  }

  private async keep(addresses: readonly RentalAddress[]): Promise<void> {
    await this.storage.set(await this.key(), addresses);
  }

  private async key(): Promise<string> {
    const identity = await this.identityService.getIdentityAsync();
    // Each user has a key of his own; without an identity the key is built from an empty id.
    return StorageKeys.rentalAddresses(identity?.Id ?? '');
  }
}

export const TmcRentalCarPoisearchPageModule = screenRoutes(
  TmcRentalCarPoisearchPage,
  StyleRouteGuard,
);
