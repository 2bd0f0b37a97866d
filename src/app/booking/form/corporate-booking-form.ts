import { afterNextRender, inject, Injectable, Injector, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { isSameDocument, leadsAbroad } from '~/core/member/credential-checks';
import type { CredentialsEntity } from '~/core/records/people';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { BookingPickers } from './booking-pickers';
import { BookingRows, BookingSource } from './booking-rows';
import type {
  CombindInfo,
  CostCenterChange,
  IllegalReasonChange,
  OrganizationChange,
  OutNumberChoice,
} from './combind-info';
import { chargedBy, chosenInsurance } from './rules/chosen-items';
import { offeredDocuments, withListedType } from './rules/documents';
import { offeredNotices, withTicks } from './rules/notices';
import { formIn } from './rules/out-numbers';

/** The parts of a row that open and close. */
export type RowPart =
  'isShowInsurance' | 'isShowCredentialDetail' | 'isShowTravelDetail' | 'showFriendlyReminder';

/**
 * The form in which company users book: a row for each traveller and what is chosen for him. One for
 * every product; a screen provides its own. Rows are replaced, never changed: screens show `rows` and
 * write through `update` and the operations named after what the user does.
 */
@Injectable()
export class CorporateBookingForm<
  Entry extends TravellerEntry = TravellerEntry,
> extends BookingRows<Entry> {
  private readonly pickers = inject(BookingPickers);
  private readonly injector = inject(Injector);

  /** The user has gone to his documents: they are taken anew when he is back. */
  readonly isManagentCredentails = signal(false);

  readonly credentialCompareFn = isSameDocument;
  readonly hasInsurance = chosenInsurance;

  override async initCombindInfos(source: BookingSource<Entry>): Promise<void> {
    await super.initCombindInfos(source);
    await this.takeDocuments();
  }

  /**
   * Who books for himself and came without a document travels on his first one. A document that he has
   * corrected since he chose it counts as it is now. False when they could not be had; he then knows.
   */
  async takeDocuments(): Promise<boolean> {
    const isManaged = this.isManagentCredentails();
    this.isManagentCredentails.set(false);
    if (!(await this.hrService.isSelfBookType())) return true;
    for (const { id } of this.rows()) {
      const row = this.row(id)!;
      const { Id, Number } = row.vmCredential ?? {};
      if (Number && !isManaged) continue;
      if (isManaged) this.update(row, { credentialsRequested: false });
      if (!(await this.onModify(row))) return false;
      const documents = this.row(id)?.credentials ?? [];
      const chosen = documents.find((one) => Id && one.Id === Id) ?? (!Number && documents[0]);
      if (chosen) this.onSavecredential(chosen, row);
    }
    return true;
  }

  toggle(row: CombindInfo<Entry>, part: RowPart): void {
    this.update(row, { [part]: !this.row(row.id)?.[part] } as Partial<CombindInfo<Entry>>);
  }

  /** Notices go to the numbers and addresses that are ticked. */
  tickMobile(row: CombindInfo<Entry>, mobile: string, checked: boolean): void {
    const credentialStaffMobiles = row.credentialStaffMobiles.map((one) =>
      one.mobile === mobile ? { mobile, checked } : one,
    );
    this.update(row, { credentialStaffMobiles } as Partial<CombindInfo<Entry>>);
  }

  tickEmail(row: CombindInfo<Entry>, email: string, checked: boolean): void {
    const credentialStaffEmails = row.credentialStaffEmails.map((one) =>
      one.email === email ? { email, checked } : one,
    );
    this.update(row, { credentialStaffEmails } as Partial<CombindInfo<Entry>>);
  }

  /**
   * Loads the traveller's documents, once; false when there is nothing to choose from, as the user then
   * knows. What was typed while booking he puts right instead.
   */
  async onModify({ id }: CombindInfo<Entry>): Promise<boolean> {
    const row = this.row(id);
    const profile = this.source()?.profile;
    if (!row || !profile || row.credentialsRequested) return true;
    if (row.vmCredential?.isAdd) {
      const typed = await this.pickers.typedDocument(row.vmCredential, profile.droppedDocuments);
      if (!typed) return false;
      this.onSavecredential(typed, row);
      if (typed.Mobile !== row.vmCredential.Mobile) this.offerMobiles(row);
      return false;
    }
    const loaded = await this.documentsOf(row.modal).catch((failure: unknown) => {
      void CoreHelper.alert(failure);
      return undefined;
    });
    if (!loaded) return false;
    const credentials = offeredDocuments(row.credentials, loaded, profile);
    const isSelf = await this.hrService.isSelfBookType();
    this.update(row, {
      credentials,
      credentialsRequested: loaded.length > 0,
      isCanEditCrendentails: !!profile.isAbroad && isSelf && !credentials.some(leadsAbroad),
    });
    return true;
  }

  /** The same, then opens the choice. */
  async onChangeCredential(
    select: { open(): Promise<unknown> },
    row: CombindInfo<Entry>,
  ): Promise<void> {
    if (!(await this.onModify(row))) return;
    if (!this.row(row.id)?.credentials.length) return this.askForDocument();
    await new Promise<void>((read) => afterNextRender({ read }, { injector: this.injector }));
    await select.open();
  }

  /** Books the traveller with another document, under the account that he had. */
  onSavecredential(document: CredentialsEntity, { id }: CombindInfo<Entry>): void {
    const row = this.row(id);
    if (!row || !document) return;
    const Account = document.Account ?? row.vmCredential?.Account ?? row.modal.credential.Account;
    const credential = withListedType({ ...document, Account }, this.source()?.profile ?? {});
    const modal = { ...row.modal, credential };
    this.update(row, { vmCredential: credential, modal });
    this.source()?.changed?.(modal);
  }

  async onManagementCredentials(): Promise<void> {
    this.isManagentCredentails.set(true);
    await CoreHelper.open('member-credential-list');
  }

  async openApproverModal(row: CombindInfo<Entry>): Promise<void> {
    const appovalStaff = await this.pickers.approver();
    if (appovalStaff) this.update(this.approvedAt(row), { appovalStaff });
  }

  async searchOrganization(row: CombindInfo<Entry>): Promise<void> {
    if (row.isOtherOrganization && this.profile()?.isTypedFirst) return;
    const organization = await this.pickers.organization();
    if (organization) this.update(row, { organization, otherOrganizationName: '' });
  }

  async searchCostCenter(row: CombindInfo<Entry>): Promise<void> {
    if (row.isOtherCostCenter && this.profile()?.isTypedFirst) return;
    const costCenter = await this.pickers.costCenter();
    const typed = { otherCostCenterCode: '', otherCostCenterName: '' };
    if (costCenter) this.update(row, { costCenter, ...typed });
  }

  async onSelectIllegalReason(row: CombindInfo<Entry>): Promise<void> {
    if (row.isOtherIllegalReason && this.profile()?.isTypedFirst) return;
    const illegalReason = await this.pickers.illegalReason(this.illegalReasons());
    if (illegalReason) this.update(row, { illegalReason, otherIllegalReason: '' });
  }

  onOrganizationChange(change: OrganizationChange, row: CombindInfo<Entry>): void {
    this.update(row, change);
  }

  onCostCenterChange(change: CostCenterChange, row: CombindInfo<Entry>): void {
    this.update(row, change);
  }

  onIllegalReason(change: IllegalReasonChange, row: CombindInfo<Entry>): void {
    this.update(row, change);
  }

  /** A travel form also tells what the journey is charged to: on all rows that have its number. */
  onSelectTravelNumber(choice: OutNumberChoice, { id }: CombindInfo<Entry>): void {
    const row = this.row(id);
    if (!row) return;
    const { tmcOutNumberInfo, tmcOutNumberInfos, travelUrlInfo } = choice;
    const former = formIn(row.tmcOutNumberInfos, tmcOutNumberInfo);
    const isShared = this.profile()?.shared.tmcOutNumberInfos;
    const onForm = isShared
      ? this.rows().filter((one) => this.accountOf(one) === this.accountOf(row))
      : [row];
    this.update(row, { tmcOutNumberInfos });
    for (const one of onForm) {
      const own = this.start().find((start) => start.id === one.id)!;
      this.update(one, chargedBy(travelUrlInfo, former, one, own));
    }
  }

  /** The travellers of the row's account by their documents. */
  getGroupedTitle(row: CombindInfo<Entry>): string {
    return this.rows()
      .filter((one) => this.accountOf(one) === this.accountOf(row))
      .map(({ modal: { credential } }) => {
        const { Surname = '', Givenname = '', Number = '' } = credential;
        return `${Surname}${Givenname}(${Number})`;
      })
      .join('、');
  }

  /** After a typed mobile was put right; what the user has ticked and typed stays. */
  private offerMobiles({ id, credentialStaff, credentialStaffMobiles: known }: CombindInfo<Entry>) {
    const { modal } = this.row(id)!;
    const ticket = this.profile()?.ticketOf?.(modal);
    const offered = offeredNotices(modal, credentialStaff, ticket).credentialStaffMobiles;
    const credentialStaffMobiles = withTicks(offered, known);
    this.update({ id }, { credentialStaffMobiles } as Partial<CombindInfo<Entry>>);
  }

  /** The traveller has nothing to choose from. Only his own documents the user can complete from here. */
  private async askForDocument(): Promise<void> {
    const isAbroad = this.source()?.profile.isAbroad;
    await CoreHelper.alert(`请您先维护${isAbroad ? '护照或者港澳台通行证' : '证件信息'}`, true);
    if (await this.hrService.isSelfBookType()) await this.onManagementCredentials();
  }

  /** The account that outsiders are booked under is somebody else's. */
  private async documentsOf({
    passenger,
    credential,
    isNotWhitelist,
  }: Entry): Promise<CredentialsEntity[]> {
    const { Id = '', AccountId = '' } = passenger;
    if (credential.variables || (isNotWhitelist && !Id)) return [];
    if (isNotWhitelist) return (await this.tmcService.getPassengerCredentialsNoEm([Id]))[Id] ?? [];
    return (await this.tmcService.getPassengerCredentials([AccountId]))[AccountId] ?? [];
  }
}
