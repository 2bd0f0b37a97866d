import { Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, map, Observable, skip, throwError } from 'rxjs';
import { ResponseEntity } from '~/core/api/response-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityEntity } from '~/core/records/people';

/** Knows who is logged in. */
@Injectable({ providedIn: 'root' })
export class IdentityService {
  private readonly identitySource = new BehaviorSubject<IdentityEntity | null>({
    Ticket: CoreHelper.getTicket(),
  });

  /** The current identity at once, then every change; a renewed ticket counts as one. */
  getIdentitySource(): Observable<IdentityEntity | null> {
    return this.identitySource;
  }

  /**
   * Emits when somebody else is logged in, or the same person with other numbers (another company).
   * What was loaded for the former user is forgotten here, not at a renewed ticket.
   */
  getUserChange(): Observable<void> {
    const user = (identity: IdentityEntity | null) =>
      JSON.stringify([identity?.Id ?? '', identity?.Numbers ?? {}]);
    return this.identitySource.pipe(
      map(user),
      distinctUntilChanged(),
      skip(1),
      map(() => undefined),
    );
  }

  getStatus(): Observable<boolean> {
    return this.identitySource.pipe(map((identity) => !!identity?.Ticket && !!identity.Id));
  }

  async getIdentityAsync(): Promise<IdentityEntity | null> {
    return this.identitySource.value;
  }

  /** Asks the server whom a ticket belongs to, and sets that identity; null on any failure. */
  checkTicketAsync(_ticket = '', _isShowLoading = true): Promise<IdentityEntity | null> {
    return Promise.reject(new Error('Not built yet: checkTicketAsync'));
  }

  /** The address of the message socket, asked for at the given address; null without one. */
  getWebSocketUrl(_url: string): Observable<ResponseEntity<{ Url?: string }> | null> {
    return throwError(() => new Error('Not built yet: getWebSocketUrl'));
  }

  /** Asks, now and every two minutes, whether the account has logged in elsewhere. */
  identityCheck(_flag?: boolean): Promise<void> {
    return Promise.reject(new Error('Not built yet: identityCheck'));
  }

  setIdentity(identity: IdentityEntity | null): void {
    if (identity?.Ticket) CoreHelper.setTicket(identity.Ticket);
    this.identitySource.next(identity);
  }

  removeIdentity(): void {
    CoreHelper.setTicket('');
    this.setIdentity({ ...this.identitySource.value, Ticket: null, Id: null });
  }
}
