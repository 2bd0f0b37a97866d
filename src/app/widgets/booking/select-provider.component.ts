import { booleanAttribute, Component, input, output } from '@angular/core';
import type { RadioGroupCustomEvent } from '@ionic/angular';
import { Ionic } from '~/core/ionic';

/** A branch of the travel company that can serve an order. */
export interface Provider {
  Id: string;
  Name: string;
}

/** The choice of the provider that serves an order. */
@Component({
  selector: 'app-select-provider-comp',
  imports: [Ionic],
  template: `
    @if (isCustom()) {
      <ng-content />
    } @else {
      <div class="ui-pad">
        <h2 class="ui-title">{{ heading() }}</h2>
      </div>
      <ion-radio-group [value]="model()?.Id" (ionChange)="choose($event)">
        @for (agent of agents(); track agent.Id) {
          <ion-item [lines]="$last ? 'none' : 'inset'">
            <ion-radio [value]="agent.Id">{{ agent.Name }}</ion-radio>
          </ion-item>
        }
      </ion-radio-group>
    }
  `,
  host: { class: 'ui-card is-flush' },
})
export class SelectProviderComponent {
  readonly heading = input('选择服务商');
  readonly agents = input<readonly Provider[]>([]);
  readonly model = input<Provider>();
  /** Shows what the host puts inside in place of the list. */
  readonly isCustom = input(false, { transform: booleanAttribute });
  /** The provider newly chosen. */
  readonly modelChange = output<Provider>();

  protected choose({ detail }: RadioGroupCustomEvent<string>): void {
    const chosen = this.agents().find(({ Id }) => Id === detail.value);
    if (chosen) this.modelChange.emit(chosen);
  }
}
