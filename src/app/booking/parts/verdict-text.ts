import type { BookLook } from './book-look';

/**
 * What the travel policy says of a traveller's choice. The English layout shows the broken rules alone,
 * the product's own style nothing without words.
 */
export function verdictText(
  { Rules, Descriptions }: { Rules?: string[] | null; Descriptions?: string[] | null },
  look: BookLook,
): string {
  const rules = (Rules ?? []).join(';');
  if (look === 'en') return rules;
  const words = (Descriptions ?? []).join('，') || (look === 'default' && rules && '超标');
  return words ? [words, rules].filter(Boolean).join('：') : '';
}
