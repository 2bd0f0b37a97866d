import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { Ionic } from '~/core/ionic';

export interface SelectOption {
  readonly label: string;
  readonly value: string;
}

/** A list to choose one of, in a popover; closes with the chosen value. */
@Component({
  selector: 'app-select',
  imports: [Ionic],
  template: `
    <div class="ui-pad">
      <h2 class="ui-title">{{ label() }}</h2>
      <ion-radio-group [value]="chosen()" (ionChange)="choose($event.detail.value)">
        @for (option of data(); track option.value) {
          <ion-item lines="none">
            <ion-radio [value]="option.value">{{ option.label }}</ion-radio>
          </ion-item>
        }
      </ion-radio-group>
      <div class="ui-pair">
        <ion-button fill="outline" (click)="cancel()">取消</ion-button>
        <ion-button (click)="confirm()">确定</ion-button>
      </div>
    </div>
  `,
  styles: `
    h2 {
      justify-content: center;
    }
    ion-radio-group {
      display: block;
      max-height: 15em;
      overflow-y: auto;
    }
    ion-item {
      --padding-start: 0;
    }
    ion-radio::part(label) {
      white-space: normal;
    }
  `,
})
export class SelectComponent {
  private readonly popovers = inject(PopoverController);

  readonly data = input<readonly SelectOption[]>([]);
  readonly label = input('');
  /** Chosen from the start. */
  readonly value = input<string>();
  readonly valueChange = output<string | undefined>();
  readonly ionChange = output<string | undefined>();

  protected readonly chosen = linkedSignal(this.value);

  protected choose(value: string): void {
    this.chosen.set(value);
    this.tell();
  }

  protected confirm(): void {
    this.tell();
    void this.popovers.dismiss(this.chosen());
  }

  protected cancel(): void {
    void this.popovers.dismiss();
  }

  private tell(): void {
    this.valueChange.emit(this.chosen());
    this.ionChange.emit(this.chosen());
  }
}
