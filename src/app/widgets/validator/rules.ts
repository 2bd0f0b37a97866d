/** One check of a field: a regular expression, or a range such as "1-99". */
export interface ValidateCheck {
  Pattern: string;
  /** Flags of the regular expression. */
  Options?: string;
  IsRange?: boolean;
  Message?: string;
}

/** What the server asks of one field. */
export interface ValidateRule {
  Name: string;
  Message?: string;
  Rules?: ValidateCheck[];
  IsEventValidate?: boolean;
  ShowMessageEvent?: string;
  HideMessageEvent?: string;
  ValidateEvent?: string;
}

export type SaveType = 'Add' | 'Modify';

/** The rules of one server record type. */
export interface RuleRecord {
  name: string;
  saveType: SaveType;
  rule?: ValidateRule[];
}
