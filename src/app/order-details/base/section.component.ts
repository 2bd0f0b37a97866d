import { booleanAttribute, Component, input } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { FlightWaysComponent } from './flight-ways.component';
import { FactsComponent } from './facts.component';
import type { Section } from './facts';

/** One card of an order's detail. */
@Component({
  selector: 'app-detail-section',
  imports: [FactsComponent, FlightWaysComponent, Ionic],
  template: `
    @let shown = section();
    @if (shown.title) {
      <h2 class="ui-title">{{ shown.title }}</h2>
    }
    @if (shown.flights; as trips) {
      <app-flight-ways [trips]="trips" [isConnection]="!!shown.isConnection" />
    }
    @for (facts of shown.groups; track $index) {
      <app-facts [facts]="facts" [isWide]="isWide()" />
    }
    @if (shown.actions?.length) {
      <div class="actions">
        @for (action of shown.actions; track action.text) {
          <ion-button size="small" fill="outline" (click)="action.act()">{{
            action.text
          }}</ion-button>
        }
      </div>
    }
  `,
  styles: `
    app-facts + app-facts {
      display: block;
      margin-top: 8px;
      border-top: 1px solid var(--ion-border-color);
    }
    .actions {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: 0 var(--app-space-8);
      margin-top: 8px;
    }
  `,
  host: { class: 'ui-card' },
})
export class SectionComponent {
  readonly section = input.required<Section>();
  readonly isWide = input(false, { transform: booleanAttribute });
}
