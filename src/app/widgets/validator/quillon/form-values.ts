/**
 * Moves values between the named controls of a container and records or form fields. The readers
 * collect controls in document order, take plain ones singly, and treat radios and check boxes as
 * groups that share a name. The writers look up the controls for each name and leave it to
 * `setValue` to pick a way by the first control's type. No state is kept, so each call sees the
 * controls as they are then.
 */
type Control = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

export interface FormField {
  name: string;
  value: unknown;
}

const controlsOf = (container: ParentNode): Control[] =>
  [...container.querySelectorAll<Control>('input,select,textarea')].filter(({ name }) => name);

/**
 * Looks at the control's own attribute; one inside a disabled fieldset still counts as enabled.
 */
const isEnabled = (control: Control) => !control.hasAttribute('disabled');
const isChoice = (control: Control) => control.type === 'radio' || control.type === 'checkbox';
/** The name holds several values, one per control. */
const isMultiple = (control: Control) => control.getAttribute('ismul') === 'true';
/** A check box that was given no value stands for yes or no. */
const isYesNo = (control: Control) => control.type === 'checkbox' && control.value === 'on';

function valueOf(control: Control): string | string[] {
  return control instanceof HTMLSelectElement && control.multiple
    ? [...control.selectedOptions].map((option) => option.value)
    : control.value;
}

/**
 * The list of a multiple select becomes one text joined by commas, such as "1,2".
 */
const trimmed = (control: Control) => String(valueOf(control)).trim();

/**
 * Disabled radios count too if the caller passes them in.
 */
const checkedRadio = (controls: Control[]) =>
  controls.find((control) => control.type === 'radio' && (control as HTMLInputElement).checked);

/** The values of a name's check boxes; an unchecked one counts when it names a value for that. */
function checkedValues(controls: Control[]): string {
  const values: unknown[] = [];
  for (const control of controls) {
    // Callers pass all boxes of a name, so the disabled ones are dropped here.
    if (!(control instanceof HTMLInputElement) || !isEnabled(control)) continue;
    const unchecked = control.getAttribute('uncheckvalue');
    // Comes first because such a box tells its state either way: true or false, whatever its
    // `uncheckvalue`.
    if (isYesNo(control)) values.push(control.checked);
    else if (control.checked) values.push(trimmed(control));
    else if (unchecked !== null) values.push(unchecked);
  }
  return values.join(',');
}

/** The record of the container's named controls. */
export function getDto(container: ParentNode): Record<string, unknown> {
  const all = controlsOf(container);
  const enabled = all.filter(isEnabled);
  const named = (name: string, controls = all) => controls.filter((one) => one.name === name);
  const dto: Record<string, unknown> = {};

  // Of several enabled controls with one name and no `ismul`, the last one wins.
  for (const control of enabled.filter((one) => !isChoice(one)))
    dto[control.name] = isMultiple(control)
      ? named(control.name, enabled).map(trimmed).join(',')
      : valueOf(control);
  // Without a checked radio this loop adds no entry, whereas check boxes below give at least an
  // empty text.
  for (const { name } of enabled.filter(({ type }) => type === 'radio')) {
    const radio = checkedRadio(named(name));
    if (radio) dto[name] = trimmed(radio);
  }
  for (const { name } of enabled.filter(({ type }) => type === 'checkbox'))
    dto[name] = checkedValues(named(name));
  return dto;
}

/** The same as fields to post; every control without `ismul` gives a field of its own. */
export function getForm(container: ParentNode): FormData {
  const all = controlsOf(container);
  const enabled = all.filter(isEnabled);
  // Includes disabled controls: one enabled `ismul` control is enough to post the values of all
  // that share its name.
  const named = (name: string) => all.filter((one) => one.name === name);
  // A set, because `append` would add a group's field again for each of its controls, where a
  // record just overwrites the entry.
  const namesOf = (controls: Control[]) => new Set(controls.map(({ name }) => name));
  const form = new FormData();

  const typed = enabled.filter((one) => !isChoice(one));
  for (const control of typed)
    if (!isMultiple(control)) form.append(control.name, trimmed(control));
  for (const name of namesOf(typed.filter(isMultiple)))
    form.append(name, named(name).map(trimmed).join(','));
  for (const name of namesOf(enabled.filter(({ type }) => type === 'radio'))) {
    const radio = checkedRadio(named(name));
    if (radio) form.append(name, trimmed(radio));
  }
  for (const name of namesOf(enabled.filter(({ type }) => type === 'checkbox')))
    form.append(name, checkedValues(named(name)));
  return form;
}

export function setDto(container: ParentNode, record: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(record)) {
    const controls = controlsOf(container).filter((one) => one.name === name);
    // With a radio first, a text input of the same name stays untouched.
    const radios = controls.filter(({ type }) => type === 'radio');
    setValue(controls, radios, value);
  }
}

/** As `setDto`, but a radio's name checks inputs of any type. */
export function setForm(container: ParentNode, fields: readonly FormField[]): void {
  for (const { name, value } of fields) {
    const controls = controlsOf(container).filter((one) => one.name === name);
    setValue(controls, controls, value);
  }
}

function setValue(controls: Control[], radios: Control[], value: unknown): void {
  const first = controls[0];
  // Null and undefined become an empty text, and a list is joined by commas.
  const text = Array.isArray(value) ? value.join(',') : String(value ?? '');
  // Reads the attribute, not the property: a select, a textarea or an input without a type gives
  // null and is filled as text below. Undefined means that no control has this name.
  switch (first?.getAttribute('type')) {
    case 'radio':
      for (const radio of radios) check(radio, isValue(radio, value));
      return;
    case 'checkbox': {
      // Splitting an empty text would give one empty piece, which would check a box whose value is
      // empty.
      const chosen = text ? text.split(',') : [];
      for (const box of controls)
        check(box, chosen.includes(box.value) || (isYesNo(box) && chosen.includes('true')));
      return;
    }
    // Browsers throw when a script sets a file input to a text that is not empty.
    case 'file':
    case undefined:
      return;
  }
  const placeholder = first!.getAttribute('ShowValue');
  // Zero and false count as no value here, but an empty list does not.
  if (placeholder !== null && !value) controls.forEach((control) => fill(control, placeholder));
  else if (isMultiple(first!))
    text.split(',').forEach((piece, i) => controls[i] && fill(controls[i], piece));
  else controls.forEach((control) => fill(control, Array.isArray(value) ? value : text));
}

function fill(control: Control, value: string | unknown[]): void {
  if (control instanceof HTMLSelectElement && control.multiple) {
    // A text is one choice: "1,2" selects an option of just that value, while the list ["1", "2"]
    // selects two.
    const chosen = [value].flat().map(String);
    for (const option of control.options) option.selected = chosen.includes(option.value);
  } else control.value = String(value);
}

function check(control: Control, checked: boolean): void {
  // `setForm` can pass selects and text areas, which have nothing to check.
  if (control instanceof HTMLInputElement) control.checked = checked;
}

/**
 * Numbers compare by amount, so 2 matches "2" and "2.0". The blank test is needed because
 * `Number('')` is 0, and 0 would check an empty radio.
 */
const isValue = (control: Control, value: unknown): boolean =>
  typeof value === 'number'
    ? !!control.value.trim() && Number(control.value) === value
    : control.value === value;
