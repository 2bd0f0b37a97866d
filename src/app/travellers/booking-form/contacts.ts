/** Somebody who may see an order and gets its notices. */
export interface AddContactEntity {
  accountId?: string;
  name?: string;
  mobile?: string;
  email?: string;
  /** "cn", "en", or empty for none. */
  notifyLanguage?: string;
}
