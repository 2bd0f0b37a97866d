import { ApplicationRef, createComponent, inject, Injectable, inputBinding } from '@angular/core';
import { BackService } from '~/core/back';
import type { TrafficlineEntity } from '~/core/records/places';
import type { CityPickerOptions, CityPickerResult } from './city-picker.records';
import { PickHistory } from './pick-history';
import type { PlaceKind } from './place-kinds';
import { PlacePage } from './place-page';
import { PlacePickerComponent } from './place-picker/place-picker.component';

/**
 * Lets the user choose a place in a page that lies over the screen. Each page is built when it is first
 * opened and then kept, with the entries of that request.
 */
@Injectable()
export abstract class PlacePickerService {
  private readonly app = inject(ApplicationRef);
  private readonly backService = inject(BackService);

  protected abstract readonly kind: PlaceKind;
  /** Where the places chosen last are kept; by default each page has a list of its own. */
  protected readonly historyKey?: string;

  private readonly pages = new Map<string, PlacePage>();
  private page?: PlacePage;

  /** The picker is open: a screen's leave check closes it and stays. */
  get isShowingPage(): boolean {
    return !!this.page?.isOpen();
  }

  /**
   * Opens the picker and gives the choice; a picker closed without one never answers. Null for a
   * request that only closes it.
   */
  async onSelectCity(options: CityPickerOptions): Promise<CityPickerResult | null> {
    if (!(options.isShowPage ?? options.isShow)) {
      this.page?.close();
      return null;
    }
    this.page = this.pages.get(options.pageClassName) ?? this.build(options.pageClassName);
    return this.page.open(options);
  }

  private build(name: string): PlacePage {
    const key = this.historyKey ?? `${name}_cached_histories_cities_key`;
    const history = new PickHistory<TrafficlineEntity>(key, 12, 'Code', 'frontWhenFull');
    const page = new PlacePage(this.kind, history, (close) => this.backService.cover(close));
    const host = document.createElement('div');
    host.className = `ion-page ${name}`;
    const view = createComponent(PlacePickerComponent, {
      environmentInjector: this.app.injector,
      hostElement: host,
      bindings: [
        inputBinding('page', () => page),
        inputBinding('name', () => name),
        inputBinding('isOpen', page.isOpen),
      ],
    });
    // Beside the screens, below the alerts.
    (document.querySelector('ion-app') ?? document.body).append(host);
    this.app.attachView(view.hostView);
    this.pages.set(name, page);
    return page;
  }
}
