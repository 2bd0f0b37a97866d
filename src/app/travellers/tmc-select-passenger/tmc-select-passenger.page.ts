import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { readVariables } from '~/core/helper/variables';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { leadsAbroad } from '~/core/member/credential-checks';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { refusedDocuments } from '~/core/member/product-documents';
import { fullName, withNameParts } from '~/core/member/traveller-rules';
import { asMeant } from '~/core/member/typed-document';
import { Overlays } from '~/core/overlays';
import { FlightHotelTrainType } from '~/core/records/enums';
import { IdNumberHelper } from '~/core/records/id-number';
import type { CredentialsEntity } from '~/core/records/people';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { CredentialsComponent } from '~/member/documents/credentials/credentials.component';
import { addTraveller } from '~/travellers/picker/pending-travellers';
import { SelectPassengerBase } from '~/travellers/picker/select-passenger.base';
import { StaffRow, staffTraveller } from '~/travellers/picker/traveller-records';
import { SelectedPassengersComponent } from '~/travellers/selected-passengers/selected-passengers.component';
import { isMadeOutTo, type TravellerEntry } from '~/booking/traveller-entry';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { FlyInOutDirective } from '~/widgets/fly-in-out.directive';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { DocumentChoiceComponent } from './document-choice.component';
import { asBooked, documentsFor, newTyped, TypedDocument } from './staff-choice';

const { HotelInternational } = FlightHotelTrainType;

/** One traveller at a time: first the staff member, then the document that he travels on. */
@Component({
  selector: 'app-tmc-select-passenger',
  imports: [
    Ionic,
    BackButtonComponent,
    CredentialPipe,
    CredentialsComponent,
    DocumentChoiceComponent,
    FlyInOutDirective,
    LoadMoreComponent,
    OrComponent,
    RefresherComponent,
  ],
  templateUrl: './tmc-select-passenger.page.html',
  styleUrl: './tmc-select-passenger.page.css',
})
export class TmcSelectPassengerPage extends SelectPassengerBase {
  private readonly hrService = inject(HrService);
  private readonly tmcService = inject(TmcService);
  private readonly overlays = inject(Overlays);

  protected readonly refusedDocuments = refusedDocuments;
  protected readonly selectedPassenger = signal<StaffRow | undefined>(undefined);
  /** The staff member's documents are shown in place of the staff. */
  protected readonly isChoosingDocument = signal(false);
  protected readonly staffCredentails = signal<readonly CredentialsEntity[]>([]);
  protected readonly frqPassengerCredentials = signal<readonly CredentialsEntity[]>([]);
  /** Typed in place, by who may do so. */
  protected readonly vmNewCredential = signal<TypedDocument | undefined>(undefined);
  protected readonly selectedCredentialId = signal('');
  protected readonly selectedPassengerPolicy = computed(
    () => this.bookInfos().find(({ passenger }) => passenger.Policy)?.passenger.Policy,
  );
  protected readonly credentialsRemarks = [
    LanguageHelper.Flight.getPassengerTypeCustomerTip(),
    LanguageHelper.Flight.getPassengerTypeSupplierTip(),
    LanguageHelper.Flight.getPassengerTypeEmployeeTip(),
    LanguageHelper.Flight.getPassengerTypeOtherTip(),
  ];
  protected readonly waiting = Array.from({ length: 16 }, (_, row) => row);
  protected readonly variablesOf = readVariables;
  protected readonly loading = new SingleRun();
  protected readonly confirming = new SingleRun();

  private readonly form = viewChild(CredentialsComponent);

  protected override async doRefresh(keyword?: string): Promise<void> {
    this.forgetChoice();
    this.selectedPassenger.set(undefined);
    this.isChoosingDocument.set(false);
    await super.doRefresh(keyword);
  }

  protected async onSelect(row: StaffRow): Promise<void> {
    if (!this.isPolicyRefused(row)) await this.loading.run(() => this.loadDocuments(row));
  }

  /** A tap on the chosen document lets it go. */
  protected onSelectCredential(id = ''): void {
    this.selectedCredentialId.update((chosen) => (chosen === id ? '' : id));
  }

  protected changeNew(change: Partial<TypedDocument>): void {
    this.vmNewCredential.update((document) => document && { ...document, ...change });
  }

  /** Shows the booking's travellers, who can be removed there. */
  protected async onShow(): Promise<void> {
    await this.overlays.modal(SelectedPassengersComponent, {
      bookInfos$: this.product()?.travellers.getBookInfoSource(),
      removeitem: { next: (entry) => void this.remove(entry) },
    });
  }

  protected async onAddPassenger(): Promise<void> {
    await this.confirming.run(() => this.confirm());
  }

  override async canDeactivate(): Promise<boolean> {
    const isLeft = await super.canDeactivate();
    if (!isLeft || this.isCanDeactive() || !this.vmNewCredential()) return isLeft;
    void this.doRefresh(this.vmKeyword()); // from the documents back to the staff
    return false;
  }

  protected override isChanged(): boolean {
    const { Id, Number, Name, Surname } = this.vmNewCredential() ?? {};
    const isTyped = !!(Number || Name || Surname);
    return isTyped || (!!this.selectedCredentialId() && this.selectedCredentialId() !== Id);
  }

  private forgetChoice(): void {
    this.staffCredentails.set([]);
    this.frqPassengerCredentials.set([]);
    this.vmNewCredential.set(undefined);
    this.selectedCredentialId.set('');
  }

  private async loadDocuments(row: StaffRow): Promise<void> {
    this.forgetChoice();
    const isNotWhiteList = !!row.isNotWhiteList || !!row.OrderPassengerId;
    this.selectedPassenger.set({ ...row, isNotWhiteList });
    const mayAdd = await this.canAddNotWhiteListCredential();
    const [documents, companions] = row.isNotWhiteList
      ? [[], []]
      : await Promise.all([
          this.search.documents(row),
          mayAdd ? this.search.companions(row) : Promise.resolve([]),
        ]);
    if (this.selectedPassenger()?.Id !== row.Id) return; // another search was started meanwhile
    const own = documentsFor(this.forType(), documents);
    if (!own.length && !mayAdd) {
      void CoreHelper.alert('所选乘客尚无可用证件信息');
      return;
    }
    this.staffCredentails.set(own);
    this.frqPassengerCredentials.set(companions.filter(({ Id }) => !own.some((o) => o.Id === Id)));
    if (mayAdd) {
      const document = newTyped(row, this.forType());
      this.vmNewCredential.set(document);
      this.isCanDeactive.set(false);
      if (!own.length) this.selectedCredentialId.set(document.Id!);
    }
    this.isChoosingDocument.set(true);
  }

  /** Whether the user may type a document in place, and sees whom the staff member travelled with. */
  private async canAddNotWhiteListCredential(): Promise<boolean> {
    if (await this.hrService.isSelfBookType()) return false;
    return this.tmcService.isAgent || this.hrService.isAllBookType();
  }

  private async remove(entry: TravellerEntry): Promise<void> {
    if (await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip())) {
      await this.product()?.travellers.remove(entry);
    }
  }

  private async confirm(): Promise<void> {
    const passenger = this.selectedPassenger();
    const product = this.product();
    const credential = await this.chosenDocument();
    if (!passenger || !product || !credential) return;
    const { isNotWhiteList: isNotWhitelist } = passenger;
    if (!addTraveller(product, { ...staffTraveller(passenger, credential), isNotWhitelist })) {
      void CoreHelper.alert(product.fullTip());
      return;
    }
    this.isCanDeactive.set(true);
    const isFull = this.bookInfos().length >= product.most;
    const isDone = await CoreHelper.alert('完成添加旅客', true, '完成', isFull ? '' : '继续添加');
    if (isDone || isFull) await this.leave();
    else await this.doRefresh();
  }

  /** Nothing when there is no document that can be booked with; the user then knows why. */
  private async chosenDocument(): Promise<CredentialsEntity | undefined> {
    const typed = this.vmNewCredential();
    const chosen = [
      ...this.staffCredentails(),
      ...this.frqPassengerCredentials(),
      ...(typed ? [typed] : []),
    ].find(({ Id }) => Id && Id === this.selectedCredentialId());
    if (!chosen) {
      void CoreHelper.ask(LanguageHelper.Flight.getMustSelectOneCredentialTip());
      return undefined;
    }
    if (this.forType() === HotelInternational && !leadsAbroad(chosen)) {
      await CoreHelper.alert('需要维护护照或者港澳台通行证', true);
      return undefined;
    }
    if (chosen === typed) return this.checkedNew(typed);
    if (!chosen.Number) {
      void CoreHelper.ask(LanguageHelper.getCredentialNumberEmptyTip());
      return undefined;
    }
    return { ...chosen, HideNumber: IdNumberHelper.hiddenNumberOf(chosen) };
  }

  private async checkedNew(typed: TypedDocument): Promise<CredentialsEntity | undefined> {
    const { Number, ...named } = asMeant(typed);
    const { AccountId } = this.selectedPassenger() ?? {};
    const isTaken = this.bookInfos().some(
      ({ isNotWhitelist, passenger, credential }) =>
        Number &&
        credential.Number === Number &&
        (isNotWhitelist ||
          passenger.AccountId !== AccountId ||
          nameOf(credential) !== nameOf(named)),
    );
    if (isTaken) {
      void CoreHelper.alert('输入的证件号和已选人员的证件号重复，请核实！');
      return undefined;
    }
    if (!(await this.form()?.saveAdd())) return undefined;
    const document = asBooked(this.vmNewCredential()!);
    const isGuest = await this.isGuest(document);
    return isGuest === null ? undefined : { ...document, isGuest };
  }

  /** Guests are typed on the rows of colleagues, too. Null when the user does not say whose it is. */
  private async isGuest(document: TypedDocument): Promise<boolean | null> {
    const { Name } = this.selectedPassenger() ?? {};
    if (document.isNotWhiteList) return true;
    const isOwn = isMadeOutTo(Name, document);
    if (isOwn !== undefined) return !isOwn;
    const question = `${nameOf(document)}与${Name}是同一人吗？`;
    return CoreHelper.alert(question, true, '另一位旅客', '是同一人');
  }
}

const nameOf = (document: CredentialsEntity): string => fullName(withNameParts(document));

export const TmcSelectPassengerQlvPageModule = screenRoutes(
  TmcSelectPassengerPage,
  AuthorizeGuard,
  HomeRoleGuard,
  StyleRouteGuard,
);
