/** Someone beside the travellers who may see the order and hears of it. */
export interface AddContactEntity {
  /** Names the contact in the list; the same person may stand in it twice. */
  readonly accountId?: string;
  readonly name?: string;
  readonly mobile?: string;
  readonly email?: string;
  readonly notifyLanguage?: NotifyLanguage;
}

/** A contact as the order carries it. */
export interface BookLinkmanEntity {
  Id?: string;
  Name?: string;
  Mobile?: string;
  Email?: string;
  MessageLang: string;
}

/** In what language notices go out; empty for none. */
export type NotifyLanguage = '' | 'cn' | 'en';

export const notifyLanguages: readonly { value: NotifyLanguage; label: string }[] = [
  { value: '', label: '不发' },
  { value: 'cn', label: '中文' },
  { value: 'en', label: '英文' },
];

/** The first one is the translation's word for it. */
export const englishNotifyLanguages: typeof notifyLanguages = [
  { value: '', label: 'No hair' },
  { value: 'cn', label: '中文' },
  { value: 'en', label: 'English' },
];

export const linkmanOf = (contact: AddContactEntity): BookLinkmanEntity => ({
  Id: contact.accountId,
  Name: contact.name,
  ...(contact.mobile && { Mobile: contact.mobile }),
  ...(contact.email && { Email: contact.email }),
  MessageLang: contact.notifyLanguage ?? '',
});
