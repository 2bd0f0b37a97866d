import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  model,
} from '@angular/core';
import { addIcons } from 'ionicons';
import { checkmark } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { Choice, HotelPanels, LocationArea } from '../rules/hotel-panels';

addIcons({ checkmark });

/** The places of a city: by kind, those of the metro by line. One can be chosen. */
@Component({
  selector: 'app-hotel-geo',
  imports: [Ionic],
  template: `
    <div class="ui-split" [class.is-three]="lines()?.length">
      <div class="ui-side">
        @for (each of areas(); track each.tag) {
          <button [active]="area() === $index" (click)="area.set($index)">
            <span [class.ui-dot]="draft().place?.area === each.tag">{{ each.label }}</span>
          </button>
        }
      </div>
      @if (lines()?.length) {
        <div class="ui-side">
          @for (each of lines(); track each.label) {
            <button [active]="line() === each" (click)="onLine(each.label)">
              {{ each.label }}
            </button>
          }
        </div>
      }
      <div class="ui-main">
        @for (item of items(); track item.id) {
          <ion-item
            button
            lines="none"
            [detail]="false"
            [attr.aria-current]="isChosen(item)"
            (click)="onItemClick(item)"
          >
            <ion-label class="ion-text-wrap">{{ item.label }}</ion-label>
            @if (isChosen(item)) {
              <ion-icon slot="end" name="checkmark" color="secondary" />
            }
          </ion-item>
        }
      </div>
    </div>
  `,
  styleUrl: './panel-columns.css',
})
export class HotelGeoComponent {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly draft = model.required<HotelPanels>();
  readonly areas = input.required<LocationArea[]>();
  /** The position of the open area. */
  readonly area = model(0);

  private readonly open = computed(() => this.areas()[this.area()]);
  protected readonly lines = computed(() => this.open()?.lines);
  private readonly lineName = linkedSignal(() => this.draft().place?.line);
  protected readonly line = computed(
    () => this.lines()?.find(({ label }) => label === this.lineName()) ?? this.lines()?.[0],
  );
  protected readonly items = computed(() => this.line()?.items ?? this.open()?.items ?? []);

  constructor() {
    // Each column shows what is chosen in it
    afterRenderEffect(() => {
      this.items();
      for (const column of this.element.querySelectorAll('.ui-side, .ui-main')) {
        const chosen = column.querySelector('.active, [aria-current="true"]');
        if (chosen) chosen.scrollIntoView({ block: 'nearest' });
        else column.scrollTop = 0;
      }
    });
  }

  protected isChosen({ id }: Choice): boolean {
    const { place } = this.draft();
    return place?.id === id && place.area === this.open()?.tag && place.line === this.line()?.label;
  }

  /** Another line drops the station: the choice is always to be seen. */
  protected onLine(label: string): void {
    this.draft.update((draft) => ({ ...draft, place: undefined }));
    this.lineName.set(label);
  }

  protected onItemClick({ id }: Choice): void {
    const place = { id, area: this.open()!.tag, line: this.line()?.label };
    this.draft.update((draft) => ({ ...draft, place }));
  }
}
