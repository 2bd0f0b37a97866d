import { afterNextRender, type Injector } from '@angular/core';
import { shake } from '~/core/helper/shake';

/** A field of a form that is repeated for each traveller: `[mobileid="<the row's id>"]`. */
export interface FieldMarker {
  attribute: string;
  id: string;
}

/**
 * Leads the user to a field: brings it to the middle of the screen and shakes it. Waits until what
 * has just been unfolded is drawn.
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
}
