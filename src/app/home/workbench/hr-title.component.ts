import { Component, input } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { addIcons } from 'ionicons';
import { caretDownOutline } from 'ionicons/icons';
import type { HrSwitch } from './hr-switch';

addIcons({ caretDownOutline });

/** The company's name in a home's header; a tap lets the user choose another one. */
@Component({
  selector: 'app-hr-title',
  imports: [IonSelect, IonSelectOption],
  template: `
    @let hr = companies();
    @if (hr.hasChoice()) {
      <ion-select
        class="ui-two-lines"
        aria-label="请选择公司"
        placeholder="选择公司"
        okText="确定"
        cancelText="取消"
        toggleIcon="caret-down-outline"
        [interfaceOptions]="{ header: '请选择公司' }"
        [compareWith]="hr.isSame"
        [value]="hr.selected()"
        (ionChange)="hr.choose($event.detail.value)"
      >
        @for (item of hr.items(); track item.Number) {
          <ion-select-option [value]="item">{{ item.Name }}</ion-select-option>
        }
      </ion-select>
    } @else {
      <span class="ui-two-lines">{{ hr.selected()?.Name }}</span>
    }
  `,
  styles: `
    ion-select {
      width: fit-content;
      max-width: 100%;
      min-height: 44px;
      margin: 0 auto;
      font-size: inherit;
    }
    ion-select::part(icon) {
      color: inherit;
      font-size: var(--app-text-xs);
    }
  `,
})
export class HrTitleComponent {
  readonly companies = input.required<HrSwitch>();
}
