import { Directive, input } from '@angular/core';

export interface AuthorityOptions {
  /** Said when the element is tapped without the right. */
  alterTextWhenClick?: string;
  /** Greys the text instead of hiding the element. */
  isShadeText?: boolean;
  textColor?: string;
}

/** Shows an element only to users who hold a right. */
@Directive({ selector: '[appAuthority]' })
export class AuthorityDirective {
  readonly appAuthority = input.required<string>();
  readonly options = input<AuthorityOptions>();
}
