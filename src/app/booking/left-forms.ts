import { inject, Injectable } from '@angular/core';
import { IdentityService } from '~/core/identity/identity.service';

/**
 * What was typed into the booking forms that the user has left, one for each product: he may have had
 * to log in anew, or gone back a step. Forgotten with him.
 */
@Injectable({ providedIn: 'root' })
export class LeftForms {
  private readonly forms = new Map<unknown, unknown>();

  constructor() {
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => this.forms.clear());
  }

  keep(product: unknown, form: unknown): void {
    this.forms.set(product, form);
  }

  of<Form>(product: unknown): Form | undefined {
    return this.forms.get(product) as Form | undefined;
  }

  forget(product: unknown): void {
    this.forms.delete(product);
  }
}
