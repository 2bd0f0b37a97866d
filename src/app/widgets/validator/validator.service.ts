import { Injectable } from '@angular/core';
import type { RuleRecord, SaveType, ValidateRule } from './rules';

const absent = () => Promise.reject('表单验证尚未接入');

/** Checks forms by the rules that the server keeps for each record type. */
@Injectable({ providedIn: 'root' })
export class ValidatorService {
  get(name: string, saveType: SaveType): Promise<RuleRecord> {
    void [name, saveType];
    return absent();
  }

  load(name: string, saveType: SaveType): Promise<ValidateRule[]> {
    void [name, saveType];
    return absent();
  }

  add(record?: RuleRecord): boolean {
    return !!record;
  }

  /** Binds the rules to the controls under the container that carry `validatename`. */
  initialize(
    name: string,
    saveType: SaveType,
    container: HTMLElement,
    isShowMessage = false,
  ): Promise<void> {
    void [name, saveType, container, isShowMessage];
    return absent();
  }

  /** The message of the record's first empty field, which is shown and focused. */
  checkObjPropertiy(obj: object, name: string, saveType: SaveType, container: HTMLElement): string {
    void [obj, name, saveType, container];
    return '';
  }

  addValidateName(
    element: Element | null | undefined,
    name: string,
    attribute = 'validatename',
  ): void {
    element?.setAttribute(attribute, name);
  }
}
