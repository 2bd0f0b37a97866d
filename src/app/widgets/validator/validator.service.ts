import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { SharedLoad } from '~/core/load/shared-load';
import { addValidateName, checkedControls, controlNamed, focusControl } from './controls';
import type { RuleRecord, SaveType, ValidateRule } from './rules';

/** Checks forms by the rules that the server keeps for each record type. They last for the run. */
@Injectable({ providedIn: 'root' })
export class ValidatorService {
  readonly addValidateName = addValidateName;
  private readonly api = inject(ApiService);
  private readonly records: RuleRecord[] = [];
  private readonly loads = new SharedLoad(
    async (name: string, saveType: SaveType) => {
      const record = { name, saveType, rule: await this.load(name, saveType) };
      this.add(record);
      return record;
    },
    { keep: false },
  );

  /** The rules of a record type; an empty list is asked for again. */
  async get(name: string, saveType: SaveType): Promise<RuleRecord> {
    const held = this.held(name, saveType);
    return held?.rule?.length ? held : this.loads.get(name, saveType);
  }

  load(name: string, saveType: SaveType): Promise<ValidateRule[]> {
    const request = new RequestEntity();
    request.Method = 'ApiHomeUrl-Home-GetValidateRule';
    request.Data = { Name: name, SaveType: saveType };
    request.IsShowLoading = true;
    return this.api.getPromiseData(request);
  }

  /** Holds the rules in place of those held for the same record type; false without any. */
  add(record?: RuleRecord): boolean {
    if (!record) return false;
    const held = this.held(record.name, record.saveType);
    if (held) held.rule = record.rule;
    else this.records.push(record);
    return true;
  }

  /**
   * Binds the rules to the controls under the container that carry `validatename`. A form stays
   * usable without them: the server checks again.
   */
  async initialize(
    name: string,
    saveType: SaveType,
    container: HTMLElement,
    isShowMessage = false,
  ): Promise<void> {
    try {
      const [{ rule }, { Validator }] = await Promise.all([
        this.get(name, saveType),
        import('./quillon/validator'),
      ]);
      const validator = new Validator({ IsShowMessage: isShowMessage, Style: '' });
      validator.Initialize();
      validator.InitializeControl(rule, { childNodes: await checkedControls(container) });
    } catch (error) {
      console.error(error);
    }
  }

  /**
   * The message of the record's first empty field, whose control is shown and focused. A field
   * without a rule hides the empty ones after it.
   */
  checkObjPropertiy(obj: object, name: string, saveType: SaveType, container: HTMLElement): string {
    const rules = this.held(name, saveType)?.rule;
    const empty = rules?.length && Object.entries(obj).find(([, value]) => !value);
    if (!empty) return '';
    const [field] = empty;
    const control = controlNamed(container, field);
    control?.scrollIntoView({ block: 'center', behavior: 'smooth' });
    const message = rules.find((rule) => rule.Name === field)?.Message;
    if (!message) return '';
    setTimeout(() => focusControl(controlNamed(container, field)), 120);
    return message;
  }

  private held(name: string, saveType: SaveType): RuleRecord | undefined {
    return this.records.find((record) => record.name === name && record.saveType === saveType);
  }
}
