import { afterNextRender, type Injector } from '@angular/core';
import { shake } from '~/core/helper/shake';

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
  await new Promise<void>((resolve) => afterNextRender(() => resolve(), { injector }));
  const field = content.querySelector<HTMLElement>(`[${attribute}="${CSS.escape(id)}"]`);
  if (!field) return;
  const view = content.getBoundingClientRect();
  const { top, height } = field.getBoundingClientRect();
  await content.scrollByPoint(0, top + height / 2 - (view.top + view.height / 2), 100);
  shake(field);
  const control = controlIn(field);
  if (!control) return;
  control.focus({ preventScroll: true });
  markUntilFilled(field, control);
}

/** The first that takes the focus; those of the kit have theirs inside. */
function controlIn(element: Element): HTMLElement | undefined {
  if (element.matches('input:not([type=hidden]), textarea, button, [tabindex="0"]'))
    return element as HTMLElement;
  for (const child of [...(element.shadowRoot?.children ?? []), ...element.children]) {
    const control = controlIn(child);
    if (control) return control;
  }
  return undefined;
}

function markUntilFilled(field: HTMLElement, control: HTMLElement): void {
  const row = field.closest('.ui-row') ?? field.querySelector('.ui-row');
  const mark = (isWrong: boolean) => {
    control.ariaInvalid = isWrong ? 'true' : null;
    row?.classList.toggle('is-wrong', isWrong);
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
