import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp, createOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { IdNumberHelper } from '~/core/records/id-number';
import type { CredentialsEntity } from '~/core/records/people';
import type { CombindInfo } from '~/booking/form/combind-info';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import type { BookLook } from './book-look';

addIcons({ chevronDown, chevronUp, createOutline });

/**
 * Who travels, and the document that he travels on; it can be changed for another one. What it holds
 * stands before the name.
 */
@Component({
  selector: 'app-traveller-document',
  imports: [CredentialPipe, FormsModule, Ionic, NgTemplateOutlet],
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
  /** What the button for another document reads. */
  readonly editText = input('修改');
  /** A tap on the name opens and closes what belongs to it; missing where nothing does. */
  readonly isOpen = input<boolean>();
  readonly isOpenChange = output<boolean>();

  protected readonly document = computed<CredentialsEntity>(() => this.row().vmCredential ?? {});
  /** Who has no document yet goes by the name that the company knows. */
  protected readonly name = computed(() => this.document().Name || this.row().modal.passenger.Name);
  protected readonly number = computed(() => IdNumberHelper.hiddenNumberOf(this.document()));
}
