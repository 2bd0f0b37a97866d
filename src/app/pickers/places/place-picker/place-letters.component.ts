import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import type { PlacePage } from '../place-page';
import type { Place } from '../places';

/** All places under their first letters, with an index of the letters at the edge. */
@Component({
  selector: 'app-place-letters',
  templateUrl: './place-letters.component.html',
  styleUrls: ['./place-row.css', './place-letters.component.css'],
})
export class PlaceLettersComponent {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly page = input.required<PlacePage>();
  readonly text = input.required<(place: Place) => string | undefined>();

  /** The rows' texts are made once: the list is long. */
  protected readonly letters = computed(() => {
    const text = this.text();
    return this.page()
      .letters()
      .map(({ letter, places }) => ({
        letter,
        rows: places.map((place) => ({ place, name: text(place), note: this.note(place) })),
      }));
  });

  /** How many letters have their rows: one more each frame, so that the page opens at once. */
  protected readonly drawn = signal(0);

  constructor() {
    afterRenderEffect(() => {
      if (this.drawn() < this.letters().length)
        requestAnimationFrame(() => this.drawn.update((count) => count + 1));
    });
  }

  protected scrollTo(letter: number): void {
    this.element.querySelectorAll('h3')[letter]?.scrollIntoView();
  }

  /** The letter beside the finger counts, also where that has left the index. */
  protected follow({ currentTarget, touches }: TouchEvent): void {
    const letters = [...(currentTarget as HTMLElement).children];
    const y = touches[0]!.clientY;
    this.scrollTo(letters.findIndex((letter) => letter.getBoundingClientRect().bottom > y));
  }

  private note({ entry: { CityName, Code } }: Place): string {
    const page = this.page();
    const city = CityName && page.showsCityNames() && !page.showsAirports() ? `(${CityName})` : '';
    return page.showsCodes() && Code ? `${city}(${Code})` : city;
  }
}
