import { IonPickerColumnOption } from '@ionic/core/components/ion-picker-column-option.js';
import { IonPickerColumn } from '@ionic/core/components/ion-picker-column.js';
import { IonPicker } from '@ionic/core/components/ion-picker.js';

const row = 'height: auto; line-height: 1.545;'; // 34 px for 22 px of text

const rules = new Map<object, string>([
  [IonPickerColumnOption, `.picker-column-option-button { ${row} }`],
  [
    IonPickerColumn,
    `:host { align-self: stretch; height: auto; }
    .picker-opts { height: 0; min-height: 100%; max-height: none; }
    .picker-item-empty { ${row} }`,
  ],
  [
    IonPicker,
    `:host { height: auto; }
    :host::before { width: 0; font-size: 22px; line-height: 9.09; content: '\\a0'; }
    :host .picker-before { height: 41.5%; }
    :host .picker-after { top: 58.5%; height: 41.5%; }
    :host .picker-highlight { height: 17%; }`,
  ],
]);

/**
 * Lets the kit's wheels grow with the phone's text. Their rows of 34 px cut its lower part off, and
 * 0, 8 and 9 look alike. The rules join the kit's own, which it reads before it draws the first wheel:
 * from outside nothing reaches its rows.
 */
export function growWheels(): void {
  for (const [element, added] of rules) {
    const { style } = element as { style: string | { ios: string } };
    const value = typeof style === 'string' ? style + added : { ios: style.ios + added };
    Object.defineProperty(element, 'style', { value });
  }
  rules.clear();
}
