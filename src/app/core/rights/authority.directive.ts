import { Directive, effect, ElementRef, inject, input, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { scan } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { AuthorizeService } from './authorize.service';

export interface AuthorityOptions {
  /** Said when the element is tapped without the right. */
  alterTextWhenClick?: string;
  /** Greys the text instead of hiding the element. */
  isShadeText?: boolean;
  textColor?: string;
}

/** Shows an element only to users who hold a right; it keeps its look until that is known. */
@Directive({ selector: '[appAuthority]', host: { '(click)': 'explain()' } })
export class AuthorityDirective {
  readonly appAuthority = input.required<string>();
  readonly options = input<AuthorityOptions>();
  private readonly rights = inject(AuthorizeService);
  private readonly style = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.style;
  private readonly look = { display: this.style.display, color: this.style.color };

  constructor() {
    const users = toSignal(
      inject(IdentityService)
        .getUserChange()
        .pipe(scan((n) => n + 1, 0)),
    );
    effect((onCleanup) => {
      const key = this.appAuthority();
      users(); // the next user has rights of his own
      const asked = { isLatest: true };
      onCleanup(() => (asked.isLatest = false));
      if (key) untracked(() => void this.show(key, asked));
    });
  }

  protected async explain(): Promise<void> {
    const text = this.options()?.alterTextWhenClick;
    if (text && !(await this.hasRight(this.appAuthority()))) await CoreHelper.alert(text);
  }

  private async show(key: string, asked: { isLatest: boolean }): Promise<void> {
    const hasRight = await this.hasRight(key);
    if (!asked.isLatest) return;
    const { isShadeText, textColor = '' } = this.options() ?? {};
    if (hasRight) Object.assign(this.style, this.look);
    else if (isShadeText) this.style.color = textColor;
    else this.style.display = 'none';
  }

  /** Rights that cannot be loaded count as missing. */
  private async hasRight(key: string): Promise<boolean> {
    try {
      return await this.rights.checkAuthority(key);
    } catch (error) {
      if (error) console.error('authorizes ', error); // empty when another user is there by now
      return false;
    }
  }
}
