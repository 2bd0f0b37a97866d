/*
 * Holds what the contact form needs around a CodeBinding: the contact, the code and the current
 * step live in that passed-in object, while this class adds just the texts, the field type and
 * whether the user has chosen to change the contact. Requests to send or use a code leave as
 * outputs, so the parent decides what follows.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { phonePortraitOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { CodeButtonComponent } from '~/widgets/code-button/code-button.component';
import { CodeFieldDirective } from '~/widgets/code-button/code-field.directive';
import type { CodeBinding } from '../code-binding';

addIcons({ phonePortraitOutline });

export type ContactTexts = Record<
  'newContact' | 'contact' | 'prefix' | 'change' | 'code' | 'sendCode' | 'unit' | 'bind' | 'next',
  string
> & { codeHint?: string };

/** The contact that is bound to the account, and the code that proves it. */
@Component({
  selector: 'app-contact-form',
  imports: [CodeButtonComponent, CodeFieldDirective, FormsModule, Ionic],
  templateUrl: './contact-form.component.html',
  styleUrl: './contact-form.component.css',
})
export class ContactFormComponent {
  readonly binding = input.required<CodeBinding>();
  readonly texts = input.required<ContactTexts>();
  readonly type = input<'tel' | 'email'>('tel');
  readonly canSend = input.required<boolean>();
  readonly sendCode = output<void>();
  /** Uses the code: the button, or leaving the field. */
  readonly send = output<void>();

  protected readonly isChange = signal(false);
  /**
   * A verified contact whose step is not "bind" makes isModiy false, so the code stays hidden
   * until isChange is set.
   */
  protected readonly isCodeShown = computed(() => this.binding().isModiy() || this.isChange());

  /**
   * An empty code emits nothing, so merely passing through the field starts no request.
   */
  protected leaveCode(): void {
    if (this.binding().code()) this.send.emit();
  }
}
