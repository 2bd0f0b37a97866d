import { inject, Injectable } from '@angular/core';
import { dayText, getDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import { typeOf } from '~/core/member/credential-checks';
import { MemberService } from '~/core/member/member.service';
import { PublicResourceService } from '~/core/public/public-resources';
import { DocumentRecord, withCountries } from './document-record';

/** The documents of the logged-in user, ready for the form. */
@Injectable({ providedIn: 'root' })
export class OwnDocuments {
  private readonly identityService = inject(IdentityService);
  private readonly memberService = inject(MemberService);
  private readonly resources = inject(PublicResourceService);

  /** By type; countries without a name when those cannot be had. */
  async load(): Promise<DocumentRecord[]> {
    const identity = await this.identityService.getIdentityAsync().catch(() => null);
    if (!identity?.Id) return [];
    const documents = await this.memberService.loadCredentials(identity.Id);
    const countries = await this.resources.getCountriesForAll().catch(() => []);
    return documents
      .map((document): DocumentRecord => ({
        ...withCountries(document, countries),
        isModified: false,
        Birthday: dayOf(document.Birthday),
        ExpirationDate: dayOf(document.ExpirationDate),
      }))
      .sort((one, other) => typeOf(one) - typeOf(other));
  }
}

/** A date with a time part as YYYY/MM/DD; anything else stays as it is. */
function dayOf(date?: string): string | undefined {
  if (date?.startsWith('0001')) return ''; // the server has none
  return date?.includes('T') ? dayText(getDate(date)).replaceAll('-', '/') : date;
}
