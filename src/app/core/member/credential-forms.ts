import { inject } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import type { CredentialsEntity } from '~/core/records/people';
import { controlNamed, focusControl } from '~/widgets/validator/controls';
import type { SaveType, ValidateRule } from '~/widgets/validator/rules';
import { ValidatorService } from '~/widgets/validator/validator.service';
import {
  fillEndlessDate,
  findFault,
  getBirthByIdNumber,
  getFormatedDate,
  isIdNubmerValidate,
} from './credential-checks';
import {
  addMessageTipEl,
  changeBirthByIdNumber,
  changeName,
  idNumberTip,
  idTypeChange,
  listenInputChange,
} from './credential-marks';

const recordType = 'Torvane.Domain.Entities.Member.CredentialsEntity';

/** The checks of the forms that edit an identity document; screens reach them by MemberService. */
export abstract class CredentialForms {
  private readonly validator = inject(ValidatorService);

  readonly addMessageTipEl = addMessageTipEl;
  readonly changeBirthByIdNumber = changeBirthByIdNumber;
  readonly changeName = changeName;
  readonly getBirthByIdNumber = getBirthByIdNumber;
  readonly getFormatedDate = getFormatedDate;
  readonly idNumberTip = idNumberTip;
  readonly idTypeChange = idTypeChange;
  readonly isIdNubmerValidate = isIdNubmerValidate;
  readonly listenInputChange = listenInputChange;

  /** Binds the server's rules for a new document to the form's inputs. */
  initializeValidateAdd(form: HTMLElement): Promise<void> {
    return this.validator.initialize(recordType, 'Add', form);
  }

  initializeValidateModify(form: HTMLElement): Promise<void> {
    return this.validator.initialize(recordType, 'Modify', form);
  }

  /** The server's rules for a document; none when they cannot be had, as it checks again. */
  async getValidateRules(saveType: SaveType): Promise<readonly ValidateRule[]> {
    try {
      return (await this.validator.get(recordType, saveType)).rule ?? [];
    } catch (error) {
      console.error(error);
      return [];
    }
  }

  /** Asks the user to confirm name and number, which turn to capitals. */
  async confirmTipMessage(credential: CredentialsEntity): Promise<boolean> {
    for (const field of ['Name', 'Surname', 'Givenname', 'Number'] as const)
      if (credential[field]) credential[field] = credential[field].toUpperCase();
    const { Name, Surname, Givenname, Number } = credential;
    const name = Surname ? `${Surname}/${Givenname ?? ''}` : (Name ?? '');
    const answer = await CoreHelper.alert(
      `请确认您的证件姓名：${name}, 证件号码：${Number ?? ''}`,
      true,
      LanguageHelper.getConfirmTip(),
      LanguageHelper.getCancelTip(),
    );
    return !!answer;
  }

  /** Tidies the document's names and dates, and tells the user the first thing wrong with it. */
  async validateCredential(
    credential: CredentialsEntity | undefined,
    form: HTMLElement,
  ): Promise<boolean> {
    if (!credential) return false;
    fillEndlessDate(credential);
    const rules = await this.rules();
    if (!rules) {
      await CoreHelper.alert(LanguageHelper.getValidateRulesEmptyTip());
      return true; // the server checks again
    }
    const fault = findFault(credential);
    if (!fault) return true;
    if ('missing' in fault) return this.checkProperty(credential, fault.missing, rules, form);
    void CoreHelper.alert(fault.message);
    return false;
  }

  /** Whether the field is filled; if not, its rule's message is shown and its input focused. */
  checkProperty(
    credential: CredentialsEntity | undefined,
    field: keyof CredentialsEntity,
    rules: readonly ValidateRule[],
    form: HTMLElement,
  ): boolean {
    if (credential?.[field]) return true;
    const rule = rules.find(({ Name }) => Name.toLowerCase() === field.toLowerCase());
    if (credential && rule) void this.showMissing(rule.Message, controlNamed(form, field));
    return false;
  }

  private async showMissing(
    message: string | undefined,
    control: ReturnType<typeof controlNamed>,
  ): Promise<void> {
    await CoreHelper.alert(message, true);
    setTimeout(() => focusControl(control), 300);
  }

  private async rules(): Promise<readonly ValidateRule[] | undefined> {
    try {
      return (await this.validator.get(recordType, 'Add')).rule;
    } catch (error) {
      await CoreHelper.alert(error);
      return [];
    }
  }
}
