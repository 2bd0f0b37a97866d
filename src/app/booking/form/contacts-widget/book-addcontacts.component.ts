import { Component, inject, input, output, Type } from '@angular/core';
import { addIcons } from 'ionicons';
import { addOutline, chevronForward, trashOutline } from 'ionicons/icons';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import type { SelectItem } from '~/core/company/company.records';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { Overlays } from '~/core/overlays';
import { AddContactsModal } from '~/booking/form/addcontacts-modal/addcontacts-modal.component';
import { AddContactEntity, notifyLanguages } from '~/booking/form/contacts';
import { contactOf } from '~/booking/form/rules/chosen-items';

addIcons({ addOutline, chevronForward, trashOutline });

/** The fields of a contact, and what their controls say. */
export type ContactLabels = Readonly<
  Record<'name' | 'mobile' | 'email' | 'notice' | 'placeholder' | 'ok', string>
>;

/** Colleagues beside the travellers who may see an order and are told of it. */
@Component({
  selector: 'app-book-addcontacts-comp',
  imports: [Ionic],
  templateUrl: './book-addcontacts.component.html',
  styleUrl: './book-addcontacts.component.css',
})
export class BookAddcontactsComponent {
  private readonly overlays = inject(Overlays);

  /** On the button, and above the search that it opens. */
  readonly buttonText = input('添加联系人');
  readonly contacts = input<readonly AddContactEntity[]>();
  /** The whole list after every change. */
  readonly contactsChange = output<readonly AddContactEntity[]>();

  protected readonly modal: Type<AddContactsModal> = AddContactsModal;
  protected readonly heading: string = '';
  /** Ends the names of the fields. */
  protected readonly colon: string = ':';
  protected readonly labels: ContactLabels = {
    name: '旅客名称',
    mobile: '手机号',
    email: '邮箱',
    notice: '通知语言',
    placeholder: '请输入',
    ok: '确定',
  };
  protected readonly languages = notifyLanguages;

  async onAddContacts(): Promise<void> {
    const item = await this.overlays.modal<AddContactsModal, SelectItem>(
      this.modal,
      { title: this.buttonText() },
      { backdropDismiss: false },
    );
    const contact = item && contactOf(item);
    if (contact) this.contactsChange.emit([...(this.contacts() ?? []), contact]);
  }

  /** Takes the person out of the list, however often he stands in it. */
  async remove({ accountId }: AddContactEntity): Promise<void> {
    const isSure = await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip());
    const list = this.contacts() ?? [];
    this.contactsChange.emit(isSure ? list.filter((one) => one.accountId !== accountId) : list);
  }

  onChange(contact: AddContactEntity, change: AddContactEntity): void {
    const list = this.contacts() ?? [];
    this.contactsChange.emit(list.map((one) => (one === contact ? { ...one, ...change } : one)));
  }
}
