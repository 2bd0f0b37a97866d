/*
 * Checks the account name for a password recovery and opens the next page with the ways to prove
 * who the user is. A passed slide puts the name into a subject, whose single subscription sends
 * the request and hands the reply to `proceed`. Subclasses supply only the texts.
 */
import { Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, Subject, switchMap } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import type { ResponseEntity } from '~/core/api/response-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { recoveryStep, type ValidType } from '../password-recovery';

/** The first step to a new password: names the account, after a check that a human asks. */
@Directive()
export abstract class PasswordCheckBase {
  protected abstract readonly langOpt: {
    title: string;
    label: string;
    placeholder: string;
    next: string;
  };

  private readonly apiService = inject(ApiService);
  /** Names to check, each in place of the one before; an empty one ends that. */
  private readonly checks = new Subject<string>();

  protected readonly name = signal('');
  protected readonly message = signal('');
  protected readonly isShowImageCode = signal(false);

  constructor() {
    // A newer name, or the empty one, makes switchMap drop the request still under way. EMPTY ends
    // just that inner stream, so later names are still checked.
    this.checks
      .pipe(
        switchMap((Name) => (Name ? this.check(Name) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((reply) => this.proceed(reply));
  }

  protected onName(name: string): void {
    this.name.set(name);
    this.message.set('');
  }

  protected onSlideEvent(isPassed: boolean): void {
    this.message.set('');
    if (isPassed) this.checks.next(this.name().trim());
  }

  protected onClosed(): void {
    this.isShowImageCode.set(false);
    // Stops a pending check, whose reply would otherwise still open the next page after the user
    // closed the slide.
    this.checks.next('');
  }

  /**
   * Failures are caught on the single request; caught after switchMap, the first one would end the
   * subscription and no later slide would do anything.
   */
  private check(Name: string) {
    return this.apiService
      .getResponse<{ ValidTypes?: ValidType[] }>(recoveryStep('Check', { Name }))
      .pipe(
        catchError((failure) => {
          void CoreHelper.alert(failure);
          return EMPTY;
        }),
      );
  }

  private proceed(reply: ResponseEntity<{ ValidTypes?: ValidType[] }>): void {
    this.isShowImageCode.set(false);
    if (!reply.Status) this.message.set(CoreHelper.reasonOf(reply));
    else if (reply.Data) {
      // The list travels in the address as JSON text, which PasswordValidPage parses again; a
      // missing list becomes "[]".
      const ValidTypes = JSON.stringify(reply.Data.ValidTypes ?? []);
      const queryParams = { Name: this.name().trim(), ValidTypes };
      void CoreHelper.open('password-valid', queryParams);
    }
  }
}
