/*
 * Lets the user pick a hotel city, stores it with the hotel service and leaves the screen. Opening
 * the page starts choose(), which loads the cities, hands them to the PlacePage and then stays
 * pending until a city is picked. Meanwhile search() covers the page with a filtered list over the
 * same cities, and back closes that cover before it leaves the screen. The signals isLoading,
 * problem and typed tell the template which state to show.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import type { InfiniteScrollCustomEvent, RefresherCustomEvent } from '@ionic/angular';
import { BackService } from '~/core/back';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { LangService } from '~/core/language/lang.service';
import type { TrafficlineEntity } from '~/core/records/places';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { screenExit } from '~/core/screen/screen-exit';
import { PagedRows } from '~/pickers/places/paged-rows';
import { PickHistory } from '~/pickers/places/pick-history';
import { hotelCities } from '~/pickers/places/place-kinds';
import { PlacePage } from '~/pickers/places/place-page';
import { PlaceStartComponent } from '~/pickers/places/place-picker/place-start.component';
import type { Place } from '~/pickers/places/places';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { findsHotelCity, hotelCityName, hotelHistoryKey } from '../shared/place-lists';
import { PlaceProducts } from '../shared/place-products';

/** A city for the hotels of company users: the last ones, the hot ones, and all under their letters. */
@Component({
  selector: 'app-tmc-hotel-city',
  imports: [BackButtonComponent, Ionic, OrComponent, PlaceStartComponent, RefresherComponent],
  templateUrl: './tmc-hotel-city.page.html',
  styleUrls: ['../../pickers/places/place-picker/place-row.css', './tmc-hotel-city.page.css'],
})
export class TmcHotelCityPage {
  private readonly products = inject(PlaceProducts);
  private readonly exit = screenExit(signal(false));
  private readonly back = inject(BackService);
  /** Ends that back closes the search. */
  private readonly uncover = signal<(() => void) | undefined>(undefined);

  protected readonly page = new PlacePage(
    { ...hotelCities, isHotFirst: false, maxListedCode: 5 },
    new PickHistory<TrafficlineEntity>(hotelHistoryKey, 20, 'Code', 'front'),
    () => () => undefined, // back leaves the screen
  );
  protected readonly isEn = inject(LangService).isEn;
  protected readonly isLoading = signal(false);
  /** Why there are no cities. */
  protected readonly problem = signal('');
  /** The typed text; nothing while the search is away. */
  protected readonly typed = signal<string | null>(null);
  /**
   * The arrow keeps this bound and calls find anew for each text, so a search sees the cities that
   * are loaded at that moment.
   */
  protected readonly found = new PagedRows<Place>((text) => this.find(text), 20);
  protected readonly nameOf = ({ entry }: Place): string => entry.Name;

  /**
   * An arrow field, as it is passed on as a bare callback to the back service and to onDestroy. It
   * may run again when no search is open: the optional call then does nothing and the signals keep
   * their empty values.
   */
  protected readonly closeSearch = (): void => {
    this.uncover()?.();
    this.uncover.set(undefined);
    this.typed.set(null);
  };

  constructor() {
    // Not awaited, as it settles only after a pick or a failure; it catches its own failures, so
    // no rejection is lost.
    void this.choose();
    // Takes the search's hold on the back button away when the page goes while a search is still
    // open.
    inject(DestroyRef).onDestroy(this.closeSearch);
  }

  protected labelOf({ entry }: Place): string {
    return hotelCityName(entry, this.isEn);
  }

  protected search(typed: string): void {
    // Runs at each change of the text, but covers back only once, so a single press closes the
    // search however much was typed.
    if (!this.uncover()) this.uncover.set(this.back.cover(this.closeSearch));
    this.typed.set(typed);
    this.found.restart(typed);
  }

  protected async refresh(event: RefresherCustomEvent): Promise<void> {
    // Waiting for choose() here would keep the refresher turning until the user picks a city. It
    // is completed at once, and isLoading shows the progress of the loading instead.
    void this.choose();
    await event.target.complete();
  }

  protected async more(event: InfiniteScrollCustomEvent): Promise<void> {
    this.found.more();
    await event.target.complete();
  }

  protected async clearHistory(): Promise<void> {
    if (await CoreHelper.ask('确定清除历史记录吗?')) this.page.forget();
  }

  /** Waits for the user's choice among the cities, and leaves with it. */
  private async choose(): Promise<void> {
    this.isLoading.set(true);
    this.problem.set('');
    try {
      const product = await this.products.get('tmcHotel');
      const dCities = await product.load(false);
      // Set before the list opens, so that the present city is already known when the rows appear.
      this.page.chosen.set(product.chosen(false));
      const choice = this.page.open({ pageClassName: '', dCities, isShowCityName: false });
      // Loading ends before the pick is awaited, since the user needs the list on screen to make
      // one.
      this.isLoading.set(false);
      // The user may have typed while the cities were loading; the search then runs again over the
      // new list. The test is against null because an empty text also counts as an open search.
      if (this.typed() !== null) this.search(this.typed()!);
      // The city is stored before the search closes and the screen is left; when storing fails,
      // the page stays and shows the reason.
      await product.choose((await choice).city, false);
      this.closeSearch();
      await this.exit();
    } catch (failure) {
      this.isLoading.set(false);
      this.problem.set(CoreHelper.reasonOf(failure));
    }
  }

  private find(typed: string): readonly Place[] {
    // Blanks around the text and its case do not count: " Bei " searches for "bei".
    const text = typed.trim().toLowerCase();
    return this.page.domestic().filter(({ entry }) => findsHotelCity(entry, text));
  }
}

export const TmcHotelCityPageModule = screenRoutes(TmcHotelCityPage, StyleRouteGuard);
