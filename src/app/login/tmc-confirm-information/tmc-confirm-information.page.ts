/*
 * Leads a staff member through two steps whose state lives in the staff record: IsModifyPassword
 * for the password, IsConfirmInfo for the documents. Each entry loads the identity first and the
 * staff record after it, then sends an agent home, lists the documents or leaves the password step
 * standing. Both confirmations change the record through HrService and load it again, and the
 * fresh flags decide whether the user goes home or on to the documents.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { HrService } from '~/core/company/hr.service';
import { Places } from '~/core/company/places';
import { CoreHelper } from '~/core/helper/core-helper';
import { passwordProblem } from '~/core/helper/password-problem';
import { IdentityService } from '~/core/identity/identity.service';
import { Ionic } from '~/core/ionic';
import { PagedList } from '~/core/load/paged-list';
import { SingleRun } from '~/core/load/single-run';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { MemberService } from '~/core/member/member.service';
import type { IdentityEntity, StaffEntity } from '~/core/records/people';
import { screenRoutes } from '~/core/routes/screens';
import { entered, type Entering } from '~/core/screen/entered';
import { type DocumentRecord, withCountries } from '~/member/documents/document-record';
import { DocumentScreen } from '~/member/documents/document-screen';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { LoginService } from '../login.service';
import { RememberedLogin } from '../remembered-login';

/**
 * What new staff have to do before they book: replace the initial password, then confirm the identity
 * documents that others have typed in. Agents have no documents to confirm.
 */
@Component({
  selector: 'app-tmc-confirm-information',
  imports: [CredentialPipe, FormsModule, Ionic, LoadMoreComponent],
  templateUrl: './tmc-confirm-information.page.html',
  styles: `
    ion-input {
      --padding-start: 14px;
      margin: var(--app-space-12) 0;
      border: 1px solid var(--ion-border-color);
      border-radius: var(--app-radius-m);
    }
  `,
})
export class TmcConfirmInformationPage {
  private readonly apiService = inject(ApiService);
  private readonly identityService = inject(IdentityService);
  private readonly hrService = inject(HrService);
  private readonly memberService = inject(MemberService);
  private readonly documentScreen = inject(DocumentScreen);
  private readonly places = inject(Places);
  private readonly loginService = inject(LoginService);
  private readonly remembered = inject(RememberedLogin);

  /**
   * Both confirmations go through this one instance.
   */
  private readonly run = new SingleRun();
  private readonly identity = signal<IdentityEntity | null>(null);

  protected readonly accountName = CoreHelper.getStorage(SmallKeys.loginName, '');
  protected readonly password = signal('');
  protected readonly err = signal('');
  protected readonly staff = signal<StaffEntity | undefined>(undefined);
  /**
   * The fetch takes no page and returns the whole list at once, hence the endless page size.
   */
  protected readonly credentials = new PagedList<DocumentRecord>({
    pageSize: Infinity,
    fetch: () => this.loadDocuments(),
  });
  protected readonly isAgent = computed(() => !!this.identity()?.Numbers?.AgentId);
  /**
   * False until the staff record is there, and false while the password is still to be replaced:
   * the documents come second.
   */
  protected readonly areDocumentsDue = computed(
    () => !this.isAgent() && !!this.staff()?.IsModifyPassword && !this.staff()?.IsConfirmInfo,
  );

  constructor() {
    // Runs on returning too, so documents changed on another screen are loaded afresh.
    entered((_query, why) => void this.check(why));
  }

  protected async confirmPassword(): Promise<void> {
    await this.run.run(() => this.modifyPassword());
  }

  /** Confirms all documents at once. */
  protected async confirmCredentials(): Promise<void> {
    await this.run.run(async () => {
      try {
        await this.hrService.comfirmInfoModifyCredentials();
      } catch {
        void CoreHelper.alert(LanguageHelper.getComfirmInfoModifyCredentialsFailureTip());
        return;
      }
      // isAllDone reads the staff signal, which still holds the old flags until this is done.
      await this.loadStaff();
      if (!this.isAllDone()) return;
      const message = LanguageHelper.getComfirmInfoModifyCredentialsSuccessTip();
      // Home only if the alert resolves to true; otherwise the user stays here.
      if (await CoreHelper.alert(message, true)) await CoreHelper.goRoot('');
    });
  }

  /** Others have typed them in: whatever is wrong has to be mended or to go before they are confirmed. */
  protected async maintainCredentials(): Promise<void> {
    await CoreHelper.open('member-credential-list');
  }

  protected async addCredentials(): Promise<void> {
    await this.documentScreen.open({ addNew: true });
  }

  protected onLogin(): void {
    void this.loginService.logout();
  }

  protected dayOf(time: string | undefined): string {
    // '2020-03-01T00:00:00' gives '2020-03-01'; a text without a T stays whole, and a missing time
    // gives an empty one.
    return time?.split('T')[0] ?? '';
  }

  /**
   * The order matters: isAgent and loadDocuments both read the identity, so it has to be set
   * before either is used.
   */
  private async check(why: Entering): Promise<void> {
    this.err.set('');
    this.identity.set(await this.identityService.getIdentityAsync());
    if (!(await this.loadStaff())) return;
    if (this.isAgent()) await this.checkAgent();
    else if (this.areDocumentsDue()) await this.checkIfHasCredentials(why !== 'returned');
  }

  /** An agent without an initial password has none to replace. */
  private async checkAgent(): Promise<void> {
    const staff = this.staff();
    // Changes the record itself and not the signal, which does not notify anyone of it; the next
    // line reads the same object and sees the new value.
    if (staff && !staff.Password) staff.IsModifyPassword = true; // for all who hold this record
    if (staff?.IsModifyPassword) await CoreHelper.goRoot('');
  }

  /** False when the record cannot be had; the screen then says why. */
  private async loadStaff(): Promise<boolean> {
    // A failure leaves the staff record loaded before in place, so callers have to stop on false.
    try {
      this.staff.set(await this.hrService.getStaffAsync(true));
      return true;
    } catch (failure) {
      this.err.set(CoreHelper.reasonOf(failure));
      return false;
    }
  }

  /** Shows the documents. Who has none is sent to enter them, but not again when he comes back. */
  private async checkIfHasCredentials(isSent = true): Promise<void> {
    const { credentials } = this;
    await credentials.reload();
    // An empty list counts as having no documents only when the list carries no message. After a
    // return the user stays here even with none.
    if (credentials.items().length || credentials.message() || !isSent) return;
    await CoreHelper.alert('请维护证件', true);
    await this.addCredentials();
  }

  private async loadDocuments(): Promise<DocumentRecord[]> {
    const documents = await this.memberService.loadCredentials(this.identity()?.Id ?? '');
    // Countries are fetched only if there is a document to add them to.
    const countries = documents.length ? await this.places.getCountries() : [];
    return documents.map((document) => withCountries(document, countries));
  }

  private async modifyPassword(): Promise<void> {
    const password = this.password();
    this.err.set('');
    // An empty field gets the prompt to enter a password; passwordProblem judges only what was
    // typed.
    const problem = password ? passwordProblem(password) : LanguageHelper.getEnterPasswordTip();
    if (problem) {
      void CoreHelper.alert(problem);
      return;
    }
    // Taken from the loaded record, not asked of the user. It is kept here because the comparison
    // with the remembered password below needs the value from before the reload.
    const OldPassword = this.staff()?.Password ?? '';
    const data = { OldPassword, NewPassword: password, SurePassword: password };
    const method = 'ApiPasswordUrl-Password-Modify';
    try {
      await this.apiService.getPromiseData(requestFor(method, data, { IsShowLoading: true }));
    } catch (failure) {
      this.err.set(CoreHelper.reasonOf(failure));
      void CoreHelper.alert(this.err());
      return;
    }
    // Only after the server has accepted the new password, or the login screen would fill in one
    // that does not work. A failure in there is caught and does not stop the steps below.
    await this.remembered.changePassword(password, (old) => old === OldPassword);
    // A failure becomes a text instead of ending the method: the password is already changed, so
    // the record has to be loaded again either way.
    const problemLeft = await this.hrService.comfirmInfoModifyPassword().then(
      () => '',
      (failure) =>
        CoreHelper.reasonOf(failure, LanguageHelper.getComfirmInfoModifyPasswordFailureTip()),
    );
    if (!problemLeft)
      await CoreHelper.alert(LanguageHelper.getComfirmInfoModifyPasswordSuccessTip());
    if (!(await this.loadStaff())) return;
    // Set after the reload, and the user stays on this screen. Had the reload failed, its own
    // reason would stand instead.
    if (problemLeft) this.err.set(problemLeft);
    else await this.goOn();
  }

  /** After the new password: home, or to the documents. */
  private async goOn(): Promise<void> {
    // An agent goes home whatever the flags say. For others with the password done but the
    // documents not, the list is loaded, and whoever has none is sent to enter them.
    if (this.isAgent() || this.isAllDone()) await CoreHelper.goRoot('');
    else if (this.areDocumentsDue()) await this.checkIfHasCredentials();
  }

  private isAllDone(): boolean {
    // False as well while no staff record is loaded.
    return !!this.staff()?.IsModifyPassword && !!this.staff()?.IsConfirmInfo;
  }
}

export const TmcConfirmInformationPageModule = screenRoutes(TmcConfirmInformationPage);
