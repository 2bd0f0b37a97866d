import { ChangeDetectorRef, Directive, ElementRef, inject, input } from '@angular/core';
import type { CredentialsEntity } from '~/core/records/people';
import { checkInput } from './credential-marks';

/**
 * Checks the names and the number of an identity document while the user fills the form around
 * them, and fills birthday and gender from the number.
 */
@Directive({
  selector: '[appCredentialForm]',
  host: {
    '(focusin)': 'check($event)',
    '(input)': 'check($event)',
    '(focusout)': 'check($event)',
  },
})
export class CredentialFormDirective {
  readonly appCredentialForm = input.required<CredentialsEntity>();
  private readonly form = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly screen = inject(ChangeDetectorRef);

  protected async check(event: Event): Promise<void> {
    await checkInput(event, this.form, this.appCredentialForm());
    this.screen.markForCheck();
  }
}
