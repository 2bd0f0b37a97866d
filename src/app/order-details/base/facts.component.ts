import { booleanAttribute, Component, input } from '@angular/core';
import { addIcons } from 'ionicons';
import { idCardOutline } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { ClippedTextComponent } from '~/widgets/pictures/clipped-text.component';
import type { Fact } from './facts';

addIcons({ idCardOutline });

/** Labels and values of an order. */
@Component({
  selector: 'app-facts',
  imports: [AmountPipe, ClippedTextComponent, Ionic],
  templateUrl: './facts.component.html',
  styleUrl: './facts.component.css',
})
export class FactsComponent {
  readonly facts = input.required<readonly Fact[]>();
  /** Room for English labels. */
  readonly isWide = input(false, { transform: booleanAttribute });
}
