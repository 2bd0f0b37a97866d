/*
 * Shows one PlacePage and turns the user's typing, scrolling and switching of sides into calls on
 * it. The lists, the chosen place and the open state live in that page object; this component
 * holds just what concerns the view, such as the typed text, the area and the scroll position.
 * Search results are a snapshot taken when a search starts, so whatever changes their source has
 * to start the search again.
 */
import {
  Component,
  computed,
  ElementRef,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import type { InfiniteScrollCustomEvent } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { arrowUpOutline, close } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { DialogDirective } from '~/widgets/dialog/dialog.directive';
import type { PlacePage } from '../place-page';
import type { Place } from '../places';
import { areas, inArea } from './areas';
import { PlaceCellsComponent } from './place-cells.component';
import { PlaceStartComponent } from './place-start.component';

addIcons({ arrowUpOutline, close });

/** The page of a place picker. It slides in over the screen, and stays built when it is closed. */
@Component({
  selector: 'app-place-picker',
  imports: [Ionic, BackButtonComponent, PlaceCellsComponent, PlaceStartComponent],
  templateUrl: './place-picker.component.html',
  styleUrls: ['./place-row.css', './place-head.css', './place-picker.component.css'],
  hostDirectives: [{ directive: DialogDirective, inputs: ['isOpen'] }],
  host: { 'aria-label': '选择城市', '[class.show]': 'page().isOpen()' },
})
export class PlacePickerComponent {
  readonly page = input.required<PlacePage>();
  /** The page's identifier. */
  readonly name = input.required<string>();

  protected readonly areas = areas;
  protected readonly area = signal<number>(0);
  protected readonly abroad = computed(() => inArea(this.page().international(), this.area()));
  /**
   * For area 0 this is true whenever there are places, as that area holds hot ones only.
   */
  protected readonly hasHotAbroad = computed(() => this.abroad().some(({ isHot }) => isHot));
  /** The typed text; nothing while the search list is away, as it is whenever the page opens. */
  protected readonly typed = linkedSignal<boolean, string | null>({
    // Opening and closing both change this source, and each change puts the typed text back to
    // null.
    source: () => this.page().isOpen(),
    computation: () => null,
  });
  protected readonly isFarDown = signal(false);

  /**
   * Gives a new naming function when the page's flags change, so whatever depends on it is
   * renamed. A hot city entry shows its CityName; when airports are shown, a hot PEK keeps its own
   * Nickname.
   */
  protected readonly cityText = computed(() => {
    const page = this.page();
    const airports = page.showsAirports();
    if (page.kind.isByName) return ({ entry }: Place) => entry.Name;
    return ({ entry, isHot }: Place) => (isHot && !airports ? entry.CityName : entry.Nickname);
  });
  protected readonly nameText = ({ entry }: Place): string => entry.Name;

  private readonly body = viewChild.required<ElementRef<HTMLElement>>('body');

  protected readonly close = (): void => this.page().close();

  /** What follows the name of a found place. */
  protected note({ entry: { Code = '', CityName } }: Place): string {
    // With codes, CTU in 成都 gives CTU(成都); without, (成都). A missing code or city adds nothing.
    const city = CityName ? `(${CityName})` : '';
    return this.page().kind.hasCodes ? Code + city : city;
  }

  protected search(typed: string): void {
    // An empty text is still a search; only null means that there is none.
    this.typed.set(typed);
    this.page().results.restart(typed);
  }

  /** A search goes on among the places of the other side. */
  protected showSide(isDomestic: boolean): void {
    // The side must be set first: the search reads it to pick the list it goes through.
    this.page().isDomestic.set(isDomestic);
    const typed = this.typed();
    if (typed !== null) this.search(typed);
  }

  protected async more(event: InfiniteScrollCustomEvent): Promise<void> {
    // The rows are added before the scroll event is completed, which lets the next one fire.
    this.page().results.more();
    await event.target.complete();
  }

  protected scrolled(): void {
    // In a window 800 pixels high, this turns true beyond 480.
    this.isFarDown.set(this.body().nativeElement.scrollTop > 0.6 * innerHeight);
  }

  protected toTop(): void {
    this.body().nativeElement.scrollTo({ top: 0, behavior: 'smooth' });
  }
}
