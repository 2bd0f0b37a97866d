import { booleanAttribute, Component, computed, input, linkedSignal, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { addOutline, removeOutline } from 'ionicons/icons';

addIcons({ addOutline, removeOutline });

/** Minus, a small number, plus. The number is stepped or typed, and kept between its bounds. */
@Component({
  selector: 'app-add-number',
  imports: [IonIcon],
  templateUrl: './add-number.component.html',
  styleUrl: './add-number.component.scss',
  host: { '[class.is-disabled]': 'disabled()' },
})
export class AddNumberComponent {
  readonly addNumber = input(0);
  readonly min = input<number>();
  readonly max = input<number>();
  /** Whether the number can be typed. */
  readonly useInput = input(true, { transform: booleanAttribute });
  /** The kind of text field, which picks the keyboard. */
  readonly type = input('tel');
  readonly disabled = input(false, { transform: booleanAttribute });
  /** The new number, once it is stepped or typed. */
  readonly addNumberChange = output<number>();
  /** A tap on the number. */
  // eslint-disable-next-line @angular-eslint/no-output-native -- the native event does not bubble
  readonly focus = output<void>();

  protected readonly number = linkedSignal(() => Number(this.addNumber()) || 0);
  protected readonly isLeast = computed(() => this.disabled() || this.number() <= this.lowest());
  protected readonly isMost = computed(() => this.disabled() || this.number() >= this.highest());

  private readonly lowest = computed(() => this.min() ?? -Infinity);
  private readonly highest = computed(() => this.max() ?? Infinity);

  protected onAdd(step: 1 | -1, event: Event): void {
    event.stopPropagation(); // the row around it has taps of its own
    if (this.disabled()) return;
    const next = this.number() + step;
    const bounded = step > 0 ? Math.min(next, this.highest()) : Math.max(next, this.lowest());
    if (bounded !== this.number()) this.report(bounded);
  }

  protected onHasFocus(event: Event): void {
    event.stopPropagation();
    if (!this.disabled()) this.focus.emit();
  }

  /** Makes room for a new number. */
  protected clear({ target }: Event): void {
    (target as HTMLInputElement).value = '';
  }

  /** Takes over a typed number; any other text leaves the one held. */
  protected commit({ target }: Event): void {
    const text = (target as HTMLInputElement).value.trim();
    const typed = Number(text);
    if (!text || !Number.isSafeInteger(typed)) return;
    this.report(Math.min(Math.max(typed, this.lowest()), this.highest()));
  }

  /** The field shows the number that is held, whatever was typed. */
  protected restore({ target }: Event): void {
    (target as HTMLInputElement).value = String(this.number());
  }

  private report(number: number): void {
    this.number.set(number);
    this.addNumberChange.emit(number);
  }
}
