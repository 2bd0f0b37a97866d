import { type DestroyRef, inject, Injectable } from '@angular/core';
import { ChosenTravellers } from '~/booking/individual/chosen-travellers';
import { HrService } from '~/core/company/hr.service';
import { IdentityService } from '~/core/identity/identity.service';
import { userLoad } from '~/core/load/user-load';
import { FrequentTravellers } from '~/core/member/frequent-travellers';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { MemberService } from '~/core/member/member.service';
import { readCountry, withNumberData, withType } from '~/core/member/traveller-rules';
import { PublicResourceService } from '~/core/public/public-resources';
import { CredentialsType, PassengerType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';

/** Makes who books a train the first traveller of it, on the document that he keeps. */
@Injectable({ providedIn: 'root' })
export class OwnTraveller {
  private readonly hrService = inject(HrService);
  private readonly identityService = inject(IdentityService);
  private readonly member = inject(MemberService);
  private readonly frequent = inject(FrequentTravellers);
  private readonly resources = inject(PublicResourceService);
  private readonly chosen = ChosenTravellers.of('train');
  /** Ends with the user: nobody is added to the travellers of the next one. */
  private readonly finding = userLoad((id: string) => this.find(id), { keep: false });

  /** Nothing happens without a document, or once the user has chosen somebody or left the screen. */
  async choose(screen: DestroyRef): Promise<void> {
    const { Id } = (await this.identityService.getIdentityAsync()) ?? {};
    if (!Id || this.chosen.all.length) return;
    const own = await this.finding.get(Id);
    if (!own || screen.destroyed) return;
    const traveller = own.Id ? own : await this.frequent.save(own);
    if (!this.chosen.all.length && !screen.destroyed) this.chosen.set([traveller]);
  }

  /** Without an `Id` he is not among his travellers yet. */
  private async find(accountId: string): Promise<FrequentPassengerEntity | undefined> {
    const [staff, kept, documents] = await Promise.all([
      this.hrService.getStaffAsync().catch(() => undefined),
      this.frequent.load(true),
      this.member.getCredentials(accountId),
    ]);
    const number = staff?.Number || staff?.StaffOutNumber;
    const own = documents.find(
      (one) => (number && one.Number === number) || one.Type === CredentialsType.IdCard,
    );
    // Kept twice, he still needs one ticket.
    return own && (kept.find((one) => one.Number === own.Number) ?? this.asTraveller(own));
  }

  private async asTraveller(document: CredentialsEntity): Promise<FrequentPassengerEntity> {
    const countries = await this.resources.getCountriesForAll().catch(() => []);
    const { Surname, Givenname, Number, Mobile, Gender, Birthday, ExpirationDate } =
      withNumberData(document);
    const country = readCountry(document.Country, countries);
    const issuing = readCountry(document.IssueCountry || document.Country, countries);
    return {
      ...withType(document.Type!),
      PassengerType: PassengerType.Adult,
      ...{ Surname, Givenname, Number, Mobile, Gender, Birthday, ExpirationDate },
      ...{ Country: country.Name, CountryCode: country.Code },
      ...{ IssueCountry: issuing.Name, IssueCountryCode: issuing.Code },
    };
  }
}
