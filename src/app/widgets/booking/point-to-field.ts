import type { Injector } from '@angular/core';
import { shake } from '~/core/helper/shake';
import { onceDrawn } from '~/core/screen/once-drawn';

/** A field of a form that is repeated for each traveller: `[mobileid="<the row's id>"]`. */
export interface FieldMarker {
  attribute: string;
  id: string;
}

/**
 * Leads the user to a field: brings it to the middle of the screen, shakes it and puts the focus
 * there. It stays marked until something is filled in. Waits until what has just been unfolded is
 * drawn.
 */
export async function pointToField(
  { attribute, id }: FieldMarker,
  content: HTMLIonContentElement,
  injector: Injector,
): Promise<void> {
  await new Promise<void>((resolve) => onceDrawn(injector, resolve));
  const field = content.querySelector<HTMLElement>(`[${attribute}="${CSS.escape(id)}"]`);
  if (!field) return;
  const view = content.getBoundingClientRect();
  const { top, height } = field.getBoundingClientRect();
  await content.scrollByPoint(0, top + height / 2 - (view.top + view.height / 2), 100);
  const control = leadTo(field);
  if (control) markUntilFilled(field, control);
}

/** Shakes a field that stands in sight already, and puts the focus there. */
export function leadTo(field: HTMLElement): HTMLElement | undefined {
  shake(field);
  const control = controlIn(field);
  control?.focus();
  return control;
}

const controls = 'input:not([type=hidden]), textarea, button, [tabindex="0"]';

/** What takes the focus, in its order; those of the kit have theirs inside. */
const controlsIn = (root: ParentNode): HTMLElement[] =>
  [...root.querySelectorAll<HTMLElement>('*')].flatMap((element) => {
    const own = element.matches(controls) ? [element] : [];
    return element.shadowRoot ? [...own, ...controlsIn(element.shadowRoot)] : own;
  });

/** The first control; of several texts the first that is still missing. */
function controlIn(field: HTMLElement): HTMLElement | undefined {
  if (field.matches(controls)) return field;
  const all = [...(field.shadowRoot ? controlsIn(field.shadowRoot) : []), ...controlsIn(field)];
  const [first] = all;
  const texts = all.filter((one): one is HTMLInputElement => one.matches('input, textarea'));
  const isFilled = first === texts[0] && !!texts[0]?.value;
  return (isFilled && texts.find(({ value }) => !value)) || first;
}

function markUntilFilled(field: HTMLElement, control: HTMLElement): void {
  const row =
    control.closest('.ui-row') ?? field.closest('.ui-row') ?? field.querySelector('.ui-row');
  if (control.ariaInvalid === 'true') return; // its form marks what is wrong by itself
  const isMarked = row?.classList.contains('is-wrong');
  const mark = (isWrong: boolean) => {
    control.ariaInvalid = isWrong ? 'true' : null;
    if (!isMarked) row?.classList.toggle('is-wrong', isWrong);
  };
  const end = () => {
    mark(false);
    choice.disconnect();
  };
  const choice = new MutationObserver(end); // what is chosen elsewhere appears as text
  choice.observe(field, { childList: true, characterData: true, subtree: true });
  for (const event of ['input', 'ionChange']) field.addEventListener(event, end, { once: true });
  mark(true);
}
