import { inject, Injectable } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { StaffDocuments } from '~/core/company/staff-documents';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { isNameRight, isSameDocument } from '~/core/member/credential-checks';
import { MemberService } from '~/core/member/member.service';
import { withNameParts } from '~/core/member/traveller-rules';
import type { CredentialsEntity } from '~/core/records/people';
import { DocumentRecord, withCountries } from '~/member/documents/document-record';
import { PendingTraveller } from './pending-travellers';
import { NewTraveller } from './traveller-products';

/** The documents behind the rows of the traveller picker. */
@Injectable({ providedIn: 'root' })
export class TravellerDocuments {
  private readonly memberService = inject(MemberService);
  private readonly tmcService = inject(TmcService);
  private readonly staffDocuments = inject(StaffDocuments);

  /** The document as its form wants it. */
  async forChange({
    credential,
    passenger,
    isNotWhitelist,
  }: NewTraveller): Promise<DocumentRecord> {
    const countries = await this.tmcService.getCountries().catch(() => []);
    return {
      ...withCountries(credential, countries),
      isModified: true,
      ...(!isNotWhitelist && { StaffId: passenger.Id }),
    };
  }

  /** Asks first; true when the document is gone. */
  async remove({ credential, passenger, isNotWhitelist }: NewTraveller): Promise<boolean> {
    if (!(await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip()))) return false;
    try {
      if (isNotWhitelist) await this.memberService.noEmRemoveCredentials(credential.Id!);
      else {
        const document: DocumentRecord = { ...credential, StaffId: passenger.Id };
        await this.memberService.removeCredentials(document);
      }
      return true;
    } catch (failure) {
      void CoreHelper.alert(failure);
      return false;
    }
  }

  /**
   * The staff list shows only a part of each document; a booking needs the whole. Nothing when one cannot
   * be had whose name the list does not tell; the user then knows why.
   */
  async complete(pending: readonly PendingTraveller[]): Promise<PendingTraveller[] | undefined> {
    try {
      return await Promise.all(
        pending.map(async (one) =>
          one.isNotWhitelist ? one : { ...one, credential: await this.wholeOf(one) },
        ),
      );
    } catch (failure) {
      void CoreHelper.alert(failure);
      return undefined;
    }
  }

  private async wholeOf({ credential, passenger }: PendingTraveller): Promise<CredentialsEntity> {
    const { AccountId = '' } = passenger;
    try {
      const known = await this.staffDocuments.getPassengerCredentials([AccountId]);
      return known[AccountId]?.find((one) => isSameDocument(one, credential)) ?? credential;
    } catch (failure) {
      // The row may have the name of the staff record, or that of a passport in one piece.
      const { Name = '', Surname, Givenname } = withNameParts(credential);
      if (Surname && Givenname && isNameRight(Name, credential)) return credential;
      throw failure;
    }
  }
}
