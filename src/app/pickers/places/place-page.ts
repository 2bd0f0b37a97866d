import { computed, signal } from '@angular/core';
import type { TrafficlineEntity } from '~/core/records/places';
import type { CityPickerOptions, CityPickerResult } from './city-picker.records';
import { PagedRows } from './paged-rows';
import { PickHistory } from './pick-history';
import type { PlaceKind } from './place-kinds';
import { byLetter, isSamePlace, search, toPlace, toPlaces, type Place } from './places';

/** One picker page: its entries, what it shows, and the request that waits for a choice. */
export class PlacePage {
  private readonly allDomestic = signal<readonly Place[]>([]);
  private readonly allInternational = signal<readonly Place[]>([]);
  private readonly options = signal<Partial<CityPickerOptions>>({});
  private readonly recent = signal<readonly TrafficlineEntity[]>([]);
  private answer?: (result: CityPickerResult) => void;
  private uncover?: () => void;

  readonly isOpen = signal(false);
  /** The choice before this one. */
  readonly chosen = signal<TrafficlineEntity | undefined>(undefined);
  readonly isDomestic = signal(true);
  /** Offers the domestic and the international side. */
  readonly hasSides = computed(
    () => (this.options().isShowSegs ?? true) && !!this.options().internationalAirports?.length,
  );
  /** Shows airports in place of cities. */
  readonly showsAirports = computed(() => !!this.options().isShowAirports);
  readonly showsCodes = computed(() => !!this.options().isShow3Code);
  readonly showsCityNames = computed(() => this.options().isShowCityName ?? true);

  readonly domestic = computed(() => this.visible(this.allDomestic()));
  readonly international = computed(() => this.visible(this.allInternational()));
  readonly letters = computed(() => byLetter(this.domestic(), this.kind));
  /** The server's hot places, then those that the request adds. */
  readonly hot = computed(() => {
    const hot = this.domestic().filter(({ isHot }) => isHot);
    return [
      ...hot.filter((place) => !place.isExtraHot),
      ...hot.filter((place) => place.isExtraHot),
    ];
  });
  readonly histories = computed(() => {
    const places = this.recent().map((entry) => toPlace(entry, this.options()));
    return this.visible(this.hasSides() ? places : places.filter((place) => this.isAtHome(place)));
  });
  readonly results = new PagedRows<Place>((typed) => {
    const places = this.isDomestic() ? this.allDomestic() : this.allInternational();
    return this.visible(search(places, typed, this.kind)); // a hidden city's code finds its airports
  }, 40);

  constructor(
    readonly kind: PlaceKind,
    private readonly history: PickHistory<TrafficlineEntity>,
    /** Lets the back button close the page; gives what ends that. */
    private readonly cover: (close: () => void) => () => void,
  ) {}

  /** Shows the page. Answers a choice; a later request takes the place of this one. */
  open(options: CityPickerOptions): Promise<CityPickerResult> {
    this.close();
    const { domesticAirports, cities, dCities, internationalAirports } = options;
    const fill = (list: typeof this.allDomestic, entries: readonly TrafficlineEntity[] = []) => {
      if (!list().length) list.set(toPlaces(entries, this.kind, options)); // a load may have failed
    };
    fill(this.allDomestic, domesticAirports ?? cities ?? dCities);
    fill(this.allInternational, internationalAirports);
    this.options.set(options);
    this.recent.set(this.history.read());
    this.isDomestic.set((options.isDomestic ?? true) || !this.allInternational().length);
    this.isOpen.set(true);
    this.uncover = this.cover(() => this.close());
    return new Promise((resolve) => (this.answer = resolve));
  }

  /** Hides the page. Who waits for a choice gets no answer. */
  close(): void {
    this.uncover?.();
    this.uncover = undefined;
    this.answer = undefined;
    this.isOpen.set(false);
  }

  choose(place: Place, isRemembered = true): void {
    const { answer } = this;
    const result = { isDomestic: this.isAtHome(place), city: place.entry };
    this.close();
    this.chosen.set(place.entry);
    if (isRemembered) this.history.add(place.entry);
    answer?.(result); // at once: the screen below can be tapped again
  }

  isChosen({ entry }: Place): boolean {
    const chosen = this.chosen();
    return !!chosen && isSamePlace(chosen, entry);
  }

  forget(): void {
    this.history.clear();
    this.recent.set([]);
  }

  private visible(places: readonly Place[]): readonly Place[] {
    return this.showsAirports() ? places.filter(({ isHidden }) => !isHidden) : places;
  }

  private isAtHome({ entry }: Place): boolean {
    return this.allDomestic().some((place) => isSamePlace(place.entry, entry));
  }
}
