import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { checkmarkCircleOutline, chevronDown } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { LangService } from '~/core/language/lang.service';
import { isSameDocument } from '~/core/member/credential-checks';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { IdNumberHelper } from '~/core/records/id-number';
import type { CredentialsEntity } from '~/core/records/people';
import { ShowtipDirective } from '~/widgets/showtip/showtip.directive';

addIcons({ checkmarkCircleOutline, chevronDown });

/** The document that a traveller is booked with: another can be chosen, its name put right. */
@Component({
  selector: 'app-book-credential-comp',
  imports: [CredentialPipe, Ionic, ShowtipDirective],
  templateUrl: './book-credential.component.html',
  styleUrl: './book-credential.component.css',
})
export class BookCredentialComponent {
  private readonly langService = inject(LangService);

  readonly credential = input<CredentialsEntity>();
  readonly credentials = input<readonly CredentialsEntity[]>([]);
  readonly canEdit = input(true);
  /** The user books for himself: he can add a document. */
  readonly isself = input(true);
  /** The traveller stands outside the staff list: his document stays as it is. */
  readonly isNotWihte = input<boolean | undefined>(false);
  readonly canEditNumber = input(false);
  readonly canEditSurname = input(false);
  readonly canEditName = input(false);
  /** The document after every change. */
  readonly savecredential = output<CredentialsEntity>();
  /** Editing has begun: all documents of the traveller are wanted. */
  readonly modify = output<void>();
  /** The user leaves to maintain his documents. */
  readonly managementCredentials = output<void>();

  protected readonly isEditable = computed(() => this.canEdit() && !this.isNotWihte());
  protected readonly isModified = signal(false);
  protected readonly shown = linkedSignal(this.credential);
  protected readonly compareFn = isSameDocument;

  protected readonly texts = {
    title: '证件信息:',
    maintain: '维护证件',
    modify: '修改',
    save: '保存',
    type: '证件类型:',
    number: '证件号码:',
    surname: '姓:',
    givenname: '名:',
  };
  protected readonly numberField: 'HideNumber' | 'Number' = 'HideNumber';

  onModify(): void {
    if (!this.isEditable()) return;
    this.isModified.update((isModified) => !isModified);
    if (this.isModified()) this.modify.emit();
  }

  onSave(): void {
    const document = this.shown();
    if (document) this.savecredential.emit(document);
  }

  async openSelect(select: { open(): Promise<unknown> }): Promise<void> {
    if (!this.isEditable()) await CoreHelper.alert('请先点击修改');
    else if (!this.credentials().length) await CoreHelper.alert('请您先维护证件信息');
    else await select.open();
  }

  onMaintainCredentials(): void {
    this.managementCredentials.emit();
    void this.addCredential();
  }

  async addCredential(): Promise<void> {
    if (!this.isEditable()) return;
    await CoreHelper.go(this.documentScreen(), { queryParams: { addNew: true } });
  }

  protected documentScreen(): string {
    return `member-credential-management${this.langService.isEn ? '_en' : ''}`;
  }

  protected finish(): void {
    this.onSave();
    this.onModify();
  }

  protected choose(document: CredentialsEntity): void {
    this.shown.set(document);
    this.onSave();
  }

  /** The whole number is typed; what others see of it follows. */
  protected changeNumber(Number: string): void {
    this.change({ Number, HideNumber: IdNumberHelper.getHideNumber(Number) });
  }

  protected change(change: Partial<CredentialsEntity>): void {
    this.shown.update((document) => ({ ...document, ...change }));
    this.onSave();
  }
}
