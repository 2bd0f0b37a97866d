/*
 * Turns a list of rules into live checks on form elements. LoadControl walks a node tree and
 * matches the names in an element's attribute to the rules; the element's type then decides how
 * its value is read and which event starts a check. Each match adds handlers to the element's
 * single Binding in Validations, the list that ValidateSubmit works through. A check reads the
 * value afresh, stops at the first failing handler, then sets the element's class and the text
 * beside it. InitializeControl has to come before ValidateSubmit, which answers true while nothing
 * is bound.
 */
import type { ValidateCheck, ValidateRule } from '../rules';
import { ControlValue, passes } from './checks';
import { ClassBase } from './class-base';
import { publish } from './library';

type Control = HTMLElement & { type?: string; value?: string };

/** A rule bound to its element. */
type BoundRule = ValidateRule & { Control: Control };

interface Handler {
  Handle: () => boolean;
  Message?: string;
}

/** What the validator holds for one element. */
export interface Binding {
  Control: Control;
  Handles: Handler[];
  Message: string;
  /** Shows the message, beside the element. */
  Content: HTMLElement;
}

export interface ValidatorConfig {
  StyleFile?: string;
  PropertyName?: string;
  IsShowMessage?: boolean;
  Style?: string;
}

/**
 * Read through value and checked on blur. An element whose type is neither here nor file nor
 * select-one, such as a div without a type, is taken as a container of checkboxes.
 */
const typedInputs = new Set(
  (
    'text number email url range date month week time datetime search datetime-local textarea ' +
    'password hidden'
  ).split(' '),
);

/** Checks form elements by a list of rules, marks them, and shows messages beside them. */
export class Validator {
  readonly Base = new ClassBase();
  readonly Validations: Binding[] = [];
  /** A style sheet to load; the app styles the classes itself. */
  readonly StyleFile: string = '';
  /** The attribute that names an element's rules. */
  readonly PropertyName: string = 'ValidateName';
  /** Whether the hint shows before the first check. */
  readonly IsShowMessage: boolean = true;

  constructor(config?: ValidatorConfig) {
    // Field initialisers run before the constructor body, so the defaults are in place before the
    // config is handed over.
    this.Base.LoadConfig(this, config);
  }

  Initialize(): void {
    if (this.StyleFile) this.Base.LoadCssFile(this.StyleFile);
  }

  /**
   * The container needs only childNodes, so a caller may pass a hand-picked list of elements. The
   * container itself is not matched against the rules, only what lies in it.
   */
  InitializeControl(
    rules: readonly ValidateRule[] | null | undefined,
    container: { readonly childNodes: Iterable<Node> } = document,
  ): void {
    if (rules) this.LoadControl(rules, container.childNodes);
  }

  /** Runs the element's checks up to the first that fails, and shows the outcome. */
  Validate(binding: Binding | null | undefined): boolean {
    if (!binding) return false;
    const failed = this.GetValidateHandle(binding);
    this.SetControlValidateStyle(binding.Control, !failed);
    this.Message(binding, failed);
    return !failed;
  }

  /** Checks every element, also after a failure. */
  ValidateSubmit(): boolean {
    // The map runs every check before the results are judged. Calling every on the bindings
    // directly would stop at the first failure and leave later elements unmarked.
    return this.Validations.map((binding) => this.Validate(binding)).every(Boolean);
  }

  /** A failure cancels what the click would do. */
  AddButtonClick(button: HTMLElement): void {
    // Returning false cancels the default action only from an onclick property, not from an added
    // listener. Setting it replaces an earlier onclick.
    button.onclick = () => this.ValidateSubmit();
  }

  GetValidateInfo(control: Element): Binding | null {
    return this.Validations.find((binding) => binding.Control === control) ?? null;
  }

  LoadControl(rules: readonly ValidateRule[], nodes: Iterable<Node>): void {
    for (const node of nodes) {
      // Children are bound before their parent, which sets the order of Validations.
      this.LoadControl(rules, node.childNodes);
      const names = this.Base.GetAttribute(node as Element, this.PropertyName)?.split(',') ?? [];
      // Handlers follow the order of the rules, not of the attribute: with "B,A" and the rules A,
      // B, the checks of A come first. Names must match exactly, so "A, B" yields " B", which does
      // not match B.
      for (const rule of rules) {
        if (!rule?.Rules) continue; // says nothing to check
        for (const name of names) {
          if (name !== rule.Name) continue;
          // The default stands before the spread, so a rule's own IsEventValidate of false wins.
          const copy = { IsEventValidate: true, ...this.Base.Clone(rule) };
          this.AddControlRegularValidate({ ...copy, Control: node as Control });
        }
      }
    }
  }

  AddControlRegularValidate(rule: BoundRule): void {
    const type = rule.Control.type ?? '';
    // One range check makes the whole rule a size rule, and all its checks then receive sizes
    // instead of file names. Rules must be present here; LoadControl skips those without.
    if (type === 'file' && rule.Rules!.some((check) => check.IsRange))
      this.AddFileSizeValidate(rule);
    else if (type === 'file') this.AddFileRegularValidate(rule);
    else if (typedInputs.has(type)) this.AddInputRegularValidate(rule);
    else if (type === 'select-one') this.AddDrowDownListValidate(rule);
    else this.AddCheckBoxListValidate(rule);
  }

  AddFileSizeValidate(rule: BoundRule): void {
    this.AddRegularValidate(rule, 'change', () => {
      const sizes = this.Base.GetFileSize(rule.Control as HTMLInputElement);
      return sizes?.length ? sizes : 0;
    });
  }

  AddFileRegularValidate(rule: BoundRule): void {
    this.AddRegularValidate(rule, 'change', () =>
      [...((rule.Control as HTMLInputElement).files ?? [])].map((file) => file.name),
    );
  }

  /** An input may show a text of its own while it is empty. */
  AddInputRegularValidate(rule: BoundRule): void {
    const { Control } = rule;
    const shown = this.Base.GetAttribute(Control, 'ShowValue');
    // The text from ShowValue counts as empty. A \r\n pair is matched first and gives one "br", so
    // "a\r\nb" becomes "abrb", and a line break adds two characters to the length.
    this.AddRegularValidate(rule, 'blur', () =>
      Control.value === shown ? '' : (Control.value ?? '').replace(/\r\n|\r|\n/g, 'br'),
    );
    if (shown === null) return;
    this.Base.BindEvent(Control, 'focus', () => {
      if (Control.value !== shown) return;
      Control.classList.remove('ctrlshow');
      Control.value = '';
    });
    // It does not matter whether this runs before or after the check on blur, since the check
    // reads both the empty field and the shown text as empty.
    this.Base.BindEvent(Control, 'blur', () => {
      if (Control.value) return;
      Control.classList.add('ctrlshow');
      Control.value = shown;
    });
  }

  AddDrowDownListValidate(rule: BoundRule): void {
    const { Control } = rule;
    const shown = this.Base.GetAttribute(Control, 'ShowValue');
    // Unlike a typed input, a select passes its value on even when it equals ShowValue.
    this.AddRegularValidate(rule, 'change', () => Control.value ?? '');
    if (shown === null) return;
    this.Base.BindEvent(Control, 'change', () => {
      if (Control.value !== shown) Control.classList.remove('ctrlshow');
      else if (!shown) Control.classList.add('ctrlshow');
    });
  }

  AddCheckBoxListValidate(rule: BoundRule): void {
    const value = () => this.GetCheckBoxListValue(rule.Control);
    const binding = this.AddRegularValidate(rule, '', value);
    if (rule.ValidateEvent) this.BindControlValidateEvent(binding, rule.ValidateEvent);
    if (rule.IsEventValidate) this.BindCheckBoxListItemClick(binding);
  }

  /**
   * Inputs are looked up once, at binding. One added later starts no check, though its value
   * counts when another does.
   */
  BindCheckBoxListItemClick(binding: Binding): void {
    for (const input of binding.Control.querySelectorAll('input'))
      this.Base.BindEvent(input, 'click', () => this.Validate(binding));
  }

  GetCheckBoxListValue(control: Element): string {
    // An attribute on the parent goes before the input's own value: two ticked boxes, one with
    // RealValue "3" and one with value "5", give "3,5".
    return [...control.querySelectorAll<HTMLInputElement>('input:checked')]
      .map((input) => this.Base.GetAttribute(input.parentElement!, 'RealValue') ?? input.value)
      .join(',');
  }

  AddRegularValidate(rule: BoundRule, event: string, value: () => ControlValue): Binding {
    const binding = this.AddValidateInfo(rule, rule.IsEventValidate ? event : '');
    for (const check of rule.Rules!)
      binding.Handles.push(this.GetRegularValidateHandler(check, value));
    return binding;
  }

  AddValidateInfo(rule: BoundRule, event: string): Binding {
    const binding = this.PushValidateInfo(rule);
    // Taken from the binding, not the rule: a second rule on the same element shows the first
    // rule's message in its events.
    const { Control, Content, Message } = binding;
    if (rule.ShowMessageEvent)
      this.Base.BindEvent(Control, rule.ShowMessageEvent, () => {
        Content.className = 'validshowmess';
        show(Content, Message);
      });
    if (rule.HideMessageEvent)
      this.Base.BindEvent(Control, rule.HideMessageEvent, () => show(Content, Message, false));
    if (event) this.BindControlValidateEvent(binding, event);
    return binding;
  }

  BindControlValidateEvent(binding: Binding, event: string): void {
    this.Base.BindEvent(binding.Control, event, () => this.Validate(binding));
  }

  /** The element's binding; a new one takes the message of its first rule. */
  PushValidateInfo(rule: BoundRule): Binding {
    const held = this.GetValidateInfo(rule.Control);
    if (held) return held;
    const Message = rule.Message ?? '';
    const Content = this.GetMessageType(rule.Control, Message);
    const binding = { Control: rule.Control, Handles: [], Message, Content };
    this.Validations.push(binding);
    return binding;
  }

  /** The holder of the element's message; one that showed no result yet serves again. */
  GetMessageType(control: Element, message: string): HTMLElement {
    // The control must already have a parent element, as the holder becomes its last child.
    const parent = control.parentElement!;
    const unused = [...parent.children].find((one) => one.className === 'validshowmess');
    if (unused) return unused as HTMLElement;
    const holder = document.createElement('span');
    holder.className = 'validshowmess';
    show(holder, message, this.IsShowMessage);
    parent.append(holder);
    return holder;
  }

  GetRegularValidateHandler(check: ValidateCheck, value: () => ControlValue): Handler {
    return { Handle: () => passes(check, value()), Message: check.Message };
  }

  GetValidateHandle(binding: Binding): Handler | undefined {
    return binding.Handles.find((handler) => !handler.Handle());
  }

  SetControlValidateStyle(control: Element, isValid: boolean): void {
    // Both classes go first, so that a repeated check never leaves the two side by side.
    control.classList.remove('validctrlerror', 'validctrlsucess');
    control.classList.add(isValid ? 'validctrlsucess' : 'validctrlerror');
  }

  Message(binding: Binding, failed?: Handler): void {
    binding.Content.className = failed ? 'validerrormess' : 'validsucessmess';
    // An empty handler message also falls back to the binding's. Success shows seven non-breaking
    // spaces, as ordinary ones would collapse.
    show(binding.Content, failed ? failed.Message || binding.Message : '\u00a0'.repeat(7));
  }
}

function show(holder: HTMLElement, text: string, isVisible = true): void {
  holder.textContent = text;
  holder.style.display = isVisible ? '' : 'none';
}

publish({ Validator });
