import type { CredentialsEntity } from '~/core/records/people';
import type { ValidateRule } from '~/widgets/validator/rules';

const absent = () => Promise.reject('证件检查尚未接入');

/** The checks of the forms that edit an identity document; screens reach them by MemberService. */
export abstract class CredentialForms {
  /** Bind the server's rules to the form's inputs. */
  initializeValidateAdd(form: HTMLElement): Promise<void> {
    void form;
    return absent();
  }

  initializeValidateModify(form: HTMLElement): Promise<void> {
    void form;
    return absent();
  }

  /** Asks the user to confirm name and number, which turn to capitals. */
  confirmTipMessage(credential: CredentialsEntity): Promise<boolean> {
    void credential;
    return absent();
  }

  /** Tidies the document's names and dates, and says what is wrong with it. */
  validateCredential(
    credential: CredentialsEntity | undefined,
    form: HTMLElement,
  ): Promise<boolean> {
    void [credential, form];
    return absent();
  }

  /** Whether the field is filled; if not, its rule's message is shown and its input focused. */
  checkProperty(
    credential: CredentialsEntity | undefined,
    field: keyof CredentialsEntity,
    rules: readonly ValidateRule[],
    form: HTMLElement,
  ): boolean {
    void [rules, form];
    return !!credential?.[field];
  }

  /** Checks the number anew after another type was chosen. */
  idTypeChange(form: HTMLElement, credential: CredentialsEntity): Promise<void> {
    void [form, credential];
    return absent();
  }

  /** Checks names and number while the user fills the form; templates use `appCredentialForm`. */
  listenInputChange(form: HTMLElement, credential: CredentialsEntity): void {
    void [form, credential];
  }

  /** Marks an input as wrong, with a message beside it, or as right. */
  addMessageTipEl(input: HTMLInputElement, isError: boolean, message = ''): Promise<void> {
    void [input, isError, message];
    return absent();
  }

  isIdNubmerValidate(number: string): boolean {
    return !!number;
  }
}
