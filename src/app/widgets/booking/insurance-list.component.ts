import { booleanAttribute, Component, input, model, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp } from 'ionicons/icons';
import type { InsuranceProduct } from '~/core/company/book-reply';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';

addIcons({ chevronDown, chevronUp });

/** An insurance on offer; the company may have settled the choice. */
export interface OfferedInsurance {
  insuranceResult: InsuranceProduct;
  disabled?: boolean;
}

/** The insurances that a traveller can choose one of, with their details. */
@Component({
  selector: 'app-insurance-list',
  imports: [AmountPipe, FormsModule, Ionic],
  templateUrl: './insurance-list.component.html',
  styles: `
    .product {
      --inner-padding-end: 0;
    }
    .ui-link {
      min-height: var(--app-tap);
      padding: 0 var(--app-space-12);
    }
    .ui-link ion-icon {
      vertical-align: -2px;
    }
    .detail {
      padding: 0 var(--app-space-12) var(--app-space-8);
    }
    .detail p {
      margin: 0;
      white-space: pre-line;
      user-select: text;
    }
  `,
})
export class InsuranceListComponent {
  readonly products = input.required<readonly OfferedInsurance[]>();
  /** A tap on the chosen one leaves none chosen. */
  readonly allowEmpty = input(false, { transform: booleanAttribute });
  /** Each flight of the journey pays the price. */
  readonly flights = input(1);
  /** The chosen product's `Id`. */
  readonly chosen = model<string>();
  /** The page behind a product is wanted. */
  readonly more = output<InsuranceProduct>();

  /** The products whose details are open. */
  protected readonly opened = signal<ReadonlySet<string>>(new Set());

  protected toggle(id: string, event?: Event): void {
    event?.stopPropagation(); // the row around it would choose the product
    event?.preventDefault();
    this.opened.update((ids) => {
      const next = new Set(ids);
      if (!next.delete(id)) next.add(id);
      return next;
    });
  }
}
