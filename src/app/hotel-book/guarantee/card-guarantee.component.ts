import { Component, computed, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type {
  CreditCardInfo,
  CreditCardPersionInfo,
  HotelExtras,
} from '~/booking/form/card-guarantee';
import { Ionic } from '~/core/ionic';
import { CredentialsType } from '~/core/records/enums';
import { cardNames, monthsOf } from './guarantee-rules';

/** The credit card with which a guest guarantees a late arrival. */
@Component({
  selector: 'app-card-guarantee',
  imports: [FormsModule, Ionic],
  templateUrl: './card-guarantee.component.html',
  styles: `
    .expiry {
      display: flex;
      flex: 1;
      gap: var(--app-space-8);
    }
  `,
})
export class CardGuaranteeComponent {
  readonly guarantee = model.required<HotelExtras>();
  /** Names the guest, for who leads the user to a field. */
  readonly markerId = input.required<string>();
  /** The mobile that the card's bank knows. */
  readonly hasMobile = input(true);

  protected readonly cards = Object.entries(cardNames);
  protected readonly holderTypes = [
    { value: String(CredentialsType.IdCard), name: '身份证' },
    { value: String(CredentialsType.Passport), name: '护照' },
    { value: String(CredentialsType.Other), name: '其它' },
  ];
  protected readonly card = computed(() => this.guarantee().creditCardInfo);
  protected readonly holder = computed(() => this.guarantee().creditCardPersionInfo);
  protected readonly months = computed(() => monthsOf(this.card().expirationYear));

  protected changeCard(change: Partial<CreditCardInfo>): void {
    this.guarantee.update((guarantee) => ({
      ...guarantee,
      creditCardInfo: { ...guarantee.creditCardInfo, ...change },
    }));
  }

  protected changeHolder(change: Partial<CreditCardPersionInfo>): void {
    this.guarantee.update((guarantee) => ({
      ...guarantee,
      creditCardPersionInfo: { ...guarantee.creditCardPersionInfo, ...change },
    }));
  }
}
