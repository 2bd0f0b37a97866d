import { booleanAttribute, Component, input } from '@angular/core';
import { FlightWaysComponent } from './flight-ways.component';
import { FactsComponent } from './facts.component';
import type { Section } from './facts';

/** One card of an order's detail. */
@Component({
  selector: 'app-detail-section',
  imports: [FactsComponent, FlightWaysComponent],
  template: `
    @let shown = section();
    @if (shown.title) {
      <h2 class="ui-title">{{ shown.title }}</h2>
    }
    @if (shown.flights; as trips) {
      <app-flight-ways [trips]="trips" />
    }
    @for (facts of shown.groups; track $index) {
      <app-facts [facts]="facts" [isWide]="isWide()" />
    }
  `,
  styles: `
    app-facts + app-facts {
      display: block;
      margin-top: 8px;
      border-top: 1px solid var(--ion-border-color);
    }
  `,
  host: { class: 'ui-card' },
})
export class SectionComponent {
  readonly section = input.required<Section>();
  readonly isWide = input(false, { transform: booleanAttribute });
}
