import type { CityPickerOptions, CityPickerResult } from './city-picker.records';

/** Lets the user choose a place in a page that lies over the screen. */
export abstract class PlacePickerService {
  private showing = false;

  /** The picker is open: a screen's leave check closes it and stays. */
  get isShowingPage(): boolean {
    return this.showing;
  }

  /**
   * Opens the picker and gives the choice; a picker closed without one never answers. Null for a
   * request that only closes it.
   */
  async onSelectCity(options: CityPickerOptions): Promise<CityPickerResult | null> {
    this.showing = false;
    throw new Error(`The place picker is not built yet: ${options.pageClassName}`);
  }
}
