import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** The button under an empty list that asks for the data again. */
@Component({
  selector: 'app-click-do-action',
  imports: [IonButton],
  template: `
    @if (isEmpty()) {
      <ion-button fill="outline" [color]="btnColor()" (click)="doAction.emit()">
        {{ text() }}
      </ion-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
    }
  `,
})
export class ClickDoActionComponent {
  readonly btnColor = input('primary');
  /** While the list loads there is no button. */
  readonly isLoading = input(false, { transform: booleanAttribute });
  /** The list; with an item in it there is no button. */
  readonly listData = input<readonly unknown[] | null>([]);
  readonly text = input('点击刷新');
  readonly doAction = output<void>();

  protected readonly isEmpty = computed(() => !this.isLoading() && !this.listData()?.length);
}
