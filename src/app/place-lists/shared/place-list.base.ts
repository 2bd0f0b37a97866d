/*
 * Runs a screen on which the user picks a place. PLACE_LIST says how the list sorts, searches and
 * names places, and the product's service loads them and takes the choice. Entering the screen
 * loads and sorts the places; a search filters them into the paged rows, while the hot and history
 * views bypass the search. A choice goes to the service first, then into the history, and then the
 * screen leaves.
 */
import { computed, Directive, inject, signal, viewChild } from '@angular/core';
import type { InfiniteScrollCustomEvent, RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { addIcons } from 'ionicons';
import { flame } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { LangService } from '~/core/language/lang.service';
import { SingleRun } from '~/core/load/single-run';
import type { TrafficlineEntity } from '~/core/records/places';
import { entered } from '~/core/screen/entered';
import { screenExit } from '~/core/screen/screen-exit';
import { pause } from '~/core/time/pause';
import { PagedRows } from '~/pickers/places/paged-rows';
import { isSamePlace } from '~/pickers/places/places';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { hotPlaces, PLACE_LIST, sortedPlaces } from './place-lists';
import { PlaceProducts } from './place-products';

addIcons({ flame });

export const placeListImports = [BackButtonComponent, Ionic, OrComponent, RefresherComponent];

/** Until the screen has slid in: a keyboard that opens earlier makes it stutter. */
const slideTime = 300;

/**
 * Lets the user choose a place for a product's search, from all of them, the hot ones or those chosen
 * last. The choice goes to the product's service, and the screen goes back.
 */
@Directive()
export abstract class PlaceListPageBase {
  private readonly products = inject(PlaceProducts);
  private readonly exit = screenExit(signal(false));
  private readonly choosing = new SingleRun();

  /**
   * Must stand above the paged rows, which read the page size while the fields are being set up.
   */
  protected readonly list = inject(PLACE_LIST);

  private readonly content = viewChild(IonContent);
  private readonly searchbar = viewChild(IonSearchbar);
  private readonly places = signal<readonly TrafficlineEntity[]>([]);
  /**
   * Whether the choice is for the start of a journey; passed to the service when reading and when
   * setting the place.
   */
  private readonly isFrom = signal(false);
  private readonly chosen = signal<TrafficlineEntity | undefined>(undefined);

  protected readonly isEnglish = inject(LangService).isEn;
  protected readonly keyword = signal('');
  protected readonly isLoading = signal(false);
  /** Why there are no places. */
  protected readonly problem = signal('');
  protected readonly view = signal<'found' | 'hot' | 'history'>('found');
  /** Hot places carry a mark. */
  protected readonly showHotIcon = signal(true);
  protected readonly found = new PagedRows<TrafficlineEntity>(
    (text) => this.find(text),
    this.list.pageSize,
  );
  protected readonly rows = computed(() => {
    if (this.view() === 'hot') return hotPlaces(this.places());
    return this.view() === 'history' ? this.list.history.read() : this.found.rows();
  });
  protected readonly hasMore = computed(() => this.view() === 'found' && this.found.hasMore());
  /**
   * Needs the exact typed name and at least one row. With flightCities, 北京南苑 lists the other
   * airports of 北京 and brings up the suggestion to search BJS.
   */
  protected readonly suggestion = computed(() => {
    const { suggestion } = this.list;
    return this.keyword() === suggestion?.typed && this.rows().length ? suggestion : undefined;
  });

  constructor() {
    const { list } = this;
    entered(({ requestCode, showHotIcon = 'true' }, why) => {
      // Coming back to the screen keeps its list, view and search text.
      if (why === 'returned') return;
      // A list without a code for the start, such as the hotel cities, gives false here whatever
      // the query says.
      this.isFrom.set(!!requestCode && requestCode === list.fromCode);
      // Lists that may not hide the mark ignore the query; for the others a missing value counts
      // as true.
      this.showHotIcon.set(!list.mayHideHotIcon || showHotIcon === 'true');
      void this.load();
    });
    if (list.hasFocus) setTimeout(() => void this.searchbar()?.setFocus(), slideTime);
  }

  protected search(text: string): void {
    this.keyword.set(text);
    if (this.places().length) this.showFound();
    else void this.load(); // the first load may have failed
  }

  protected show(view: 'hot' | 'history'): void {
    this.view.set(view);
    this.scrollToTop();
  }

  protected async refresh(event: RefresherCustomEvent): Promise<void> {
    // Loads before the box is emptied: the load ends with a search for the old text, and setting
    // the keyword afterwards starts no new one, so the rows stay.
    await this.load(true);
    if (this.list.emptiesBox) this.keyword.set('');
    await event.target.complete();
  }

  protected async more(event: InfiniteScrollCustomEvent): Promise<void> {
    this.found.more();
    await event.target.complete();
  }

  protected async choose(place: TrafficlineEntity): Promise<void> {
    await this.choosing.run(async () => {
      try {
        // Comes first because it can fail. Then the user gets a message and stays, with no mark
        // set and nothing added to the history.
        await (await this.products.get(this.list.product)).choose(place, this.isFrom());
      } catch (failure) {
        void CoreHelper.alert(failure);
        return;
      }
      this.chosen.set(place);
      this.list.history.add(place);
      // Leaves time to see the mark on the chosen row where the list sets a delay.
      await pause(this.list.leaveDelay);
      await this.exit();
    });
  }

  protected isChosen(place: TrafficlineEntity): boolean {
    const chosen = this.chosen();
    // Compares code and tag, so a city is not marked along with an airport that shares its code.
    return !!chosen && isSamePlace(chosen, place);
  }

  /**
   * Missing notes leave no empty brackets: Beijing and PEK give "(Beijing) (PEK)", PEK alone gives
   * "(PEK)".
   */
  protected notesOf(place: TrafficlineEntity): string {
    return this.list
      .notes(place)
      .filter((note) => note)
      .map((note) => `(${note})`)
      .join(' ');
  }

  private async load(force = false): Promise<void> {
    this.isLoading.set(true);
    this.problem.set('');
    try {
      const product = await this.products.get(this.list.product);
      // Set before the places are awaited, so the current choice is known even if loading them
      // fails.
      this.chosen.set(product.chosen(this.isFrom()));
      this.places.set(sortedPlaces(await product.load(force), this.list.order));
    } catch (failure) {
      // The places of an earlier load stay, so a failed refresh still shows them below.
      this.problem.set(CoreHelper.reasonOf(failure));
    }
    this.isLoading.set(false);
    // Runs after a failure, too, and searches for the text as it is now, including what was typed
    // during the load.
    this.showFound();
  }

  private showFound(): void {
    this.view.set('found');
    this.found.restart(this.keyword());
    this.scrollToTop();
  }

  private find(typed: string): readonly TrafficlineEntity[] {
    // The finders expect lower case. An empty text is part of any string, so it finds all but a
    // closed airport.
    const text = typed.trim().toLowerCase();
    return this.places().filter((place) => this.list.finds(place, text));
  }

  private scrollToTop(): void {
    void this.content()?.scrollToTop(100);
  }
}
