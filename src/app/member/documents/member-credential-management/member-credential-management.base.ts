/*
 * Runs the editing of one document, whether opened by address or as a modal. Both ways end in
 * take, which either edits a given document or starts a new one. The form works on
 * modifyCredential, while credentials keeps the opened state that decides whether leaving needs a
 * question. Saving lets the form check first, then sends the record, clears the marks in both
 * signals and only then leaves.
 */
import { computed, Directive, inject, input, OnInit, signal, viewChild } from '@angular/core';
import { Params } from '@angular/router';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { typeOf } from '~/core/member/credential-checks';
import { MemberService } from '~/core/member/member.service';
import { CredentialsType } from '~/core/records/enums';
import { CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { entered } from '~/core/screen/entered';
import { askBeforeModalLeaves } from '~/core/screen/modal-leave';
import { screenExit } from '~/core/screen/screen-exit';
import { stillHere } from '~/core/screen/still-here';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CredentialsComponent } from '../credentials/credentials.component';
import { DocumentLayouts, withType } from '../document-layout';
import { DocumentRecord, newDocument } from '../document-record';
import { DocumentRequest, DocumentScreen } from '../document-screen';
import { DocumentTexts } from '../document-texts';

/** Adds or changes one document of the user, of a staff member or of a traveller outside the company. */
@Directive({
  host: {
    '(window:keyboardWillShow)': 'isKeyBoardShow.set(true)',
    '(window:keyboardWillHide)': 'isKeyBoardShow.set(false)',
  },
})
export abstract class MemberCredentialManagementBase implements OnInit, CanComponentDeactivate {
  private readonly memberService = inject(MemberService);
  private readonly documentScreen = inject(DocumentScreen);

  /** Given when the screen is a modal; as a screen it reads its address. */
  readonly request = input<DocumentRequest>();

  protected abstract readonly langOpt: DocumentTexts;

  protected readonly modifyCredential = signal<DocumentRecord | undefined>(undefined);
  /** The document as it was opened. */
  protected readonly credentials = signal<readonly DocumentRecord[]>([]);
  /**
   * Decides the layout, the service methods that save, and which property an opened document's
   * type is read from.
   */
  protected readonly noEmFlag = signal(false);
  protected readonly isKeyBoardShow = signal(false);
  protected readonly saving = new SingleRun();
  protected readonly layout = computed(() =>
    this.noEmFlag() ? DocumentLayouts.outsider : DocumentLayouts.staff,
  );
  /**
   * False without a document and again after a save, which clears both marks.
   */
  protected readonly isOpen = computed(() => {
    const { isAdd, isModified } = this.modifyCredential() ?? {};
    return !!isAdd || !!isModified;
  });

  /**
   * Set from the address alone, so a modal always goes back after saving.
   */
  private readonly isFromConformCredentials = signal(false);
  private readonly form = viewChild(CredentialsComponent);
  private readonly backButton = viewChild.required(BackButtonComponent);
  private readonly isModal = computed(() => typeof this.request() === 'object');
  /** Closes this very modal: by the end of a save the user may have left it for the one below. */
  private readonly close = screenExit(this.isModal);

  constructor() {
    askBeforeModalLeaves(() => this.canDeactivate());
    entered((query, why) => {
      // Coming back to the screen does not read the address again, which would replace what has
      // been typed.
      if (why !== 'returned' && !this.isModal()) void this.read(query);
    });
  }

  /**
   * Inputs have no value yet in the constructor, so a modal's request is taken here.
   */
  ngOnInit(): void {
    const request = this.request();
    if (typeof request === 'object') void this.take(request);
  }

  async canDeactivate(): Promise<boolean> {
    const isChanged = this.credentials().some(({ isAdd, isModified }) => isAdd || isModified);
    return !isChanged || CoreHelper.ask(LanguageHelper.getModifyUnSavedTip());
  }

  /** A modal asks for itself; a screen is asked by its route. */
  protected readonly back = async (event?: Event): Promise<void> => {
    if (!this.isModal()) await this.backButton().popToPrePage(event);
    else if (await this.canDeactivate()) await this.close();
  };

  /**
   * A failed check or request ends in the alert. The marks are cleared only after the reply, so
   * the document stays open and can be saved again.
   */
  protected async save(): Promise<void> {
    try {
      await this.saving.run(() => this.checkAndSave());
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  private async read(query: Params): Promise<void> {
    const { StaffId, Type, data } = query;
    // Values in an address are text: only 'true' counts as on.
    const isOn = (name: string) => query[name] === 'true';
    const document = this.documentScreen.given(data);
    if (!document && !isOn('addNew') && !this.modifyCredential()) {
      // Replacing the address keeps this empty screen out of the history, so going back does not
      // land on it again.
      await CoreHelper.go('member-credential-list', { replaceUrl: true }); // to choose one
      return;
    }
    this.isFromConformCredentials.set(isOn('fromConformCredentials'));
    // A missing Type becomes NaN, then undefined, and take falls back to an ID card; '2' becomes
    // 2, a passport. noEmFlag is passed on only when the address has it, so otherwise the current
    // setting stays.
    await this.take({
      addNew: isOn('addNew'),
      StaffId,
      Type: Number(Type) || undefined,
      ...('noEmFlag' in query && { noEmFlag: isOn('noEmFlag') }),
      data: document,
    });
  }

  private async take(request: DocumentRequest): Promise<void> {
    const { addNew, Type = CredentialsType.IdCard, StaffId, noEmFlag, data } = request;
    // Must come first: edit reads this flag, and the layout for a new document depends on it.
    if (noEmFlag !== undefined) this.noEmFlag.set(noEmFlag);
    // A given document wins over addNew. A new one replaces a document already being edited only
    // if the user agrees.
    if (data) this.edit(data);
    else if (addNew && (!this.modifyCredential() || (await CoreHelper.ask('放弃当前修改？')))) {
      const document = newDocument({ ...(StaffId && { StaffId }) });
      this.modifyCredential.set(withType(document, Type, this.layout()));
    }
  }

  private edit(data: DocumentRecord): void {
    // Records of outside travellers may carry their type in CredentialsType; send writes it back
    // there.
    const Type = this.noEmFlag() ? (data.CredentialsType ?? data.Type) : data.Type;
    const isPassport = typeOf({ Type }) === CredentialsType.Passport;
    // A server that keeps all it gets returns the marks of the form, too.
    const document = { ...data, Type, isAdd: false, isPassPortEnglish: isPassport };
    this.modifyCredential.set(document);
    // Both signals hold the same object, so a change must put a new object into modifyCredential;
    // altering it in place would alter the opened state, too.
    this.credentials.set([document]);
  }

  private async checkAndSave(): Promise<void> {
    // Read before the save, because the mark is gone by the time it decides where to go.
    const isNew = this.modifyCredential()?.isAdd;
    const isRight = await (isNew ? this.form()?.saveAdd() : this.form()?.saveModify());
    // Also stops here when no form is shown, as the optional call then gives undefined.
    if (!isRight) return;
    const isHere = stillHere();
    // Read only now, so that anything the form changed during its check is sent.
    const document = this.modifyCredential()!;
    const reply = await this.send(document);
    const message = (reply as { Message?: string } | null)?.Message;
    if (!isNew && message) void CoreHelper.alert(message);
    const saved = { ...document, isAdd: false, isModified: false };
    this.modifyCredential.set(saved);
    // Must happen before back, whose question about unsaved changes looks at these marks.
    this.credentials.set([saved]);
    if (!isNew || !this.isFromConformCredentials()) await this.back();
    else if (isHere()) await CoreHelper.goRoot(CoreHelper.getRoutePath(''));
  }

  private send(document: DocumentRecord): Promise<unknown> {
    const { memberService } = this;
    if (this.noEmFlag()) {
      const record = { ...document, CredentialsType: document.Type };
      return document.isAdd
        ? memberService.noEmAddCredentials(record)
        : memberService.noEmModifyCredentials(record);
    }
    return document.isAdd
      ? memberService.addCredentials(document)
      : memberService.modifyCredentials(document);
  }
}
