import { Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { createOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { CredentialPipe } from '~/core/member/credential.pipe';
import type { CredentialsEntity } from '~/core/records/people';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import type { BookLook } from './book-look';

addIcons({ createOutline });

/** Who travels, and the document that he travels on; it can be changed for another one. */
@Component({
  selector: 'app-traveller-document',
  imports: [CredentialPipe, FormsModule, Ionic],
  templateUrl: './traveller-document.component.html',
  styleUrl: './traveller-document.component.css',
})
export class TravellerDocumentComponent {
  protected readonly form = inject<CorporateBookingForm>(CorporateBookingForm);

  readonly row = input.required<CombindInfo>();
  readonly look = input<BookLook>('default');
  /** The user books for himself alone. */
  readonly isself = input(false);
  /** The document stays: a ticket is being changed. */
  readonly isLocked = input(false);

  protected readonly document = computed<CredentialsEntity>(() => this.row().vmCredential ?? {});
  /** Who has no document yet goes by the name that the company knows. */
  protected readonly name = computed(() => this.document().Name || this.row().modal.passenger.Name);
  protected readonly number = computed(
    () => this.document().HideNumber || this.document().HideCredentialsNumber,
  );
}
