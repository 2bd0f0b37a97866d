/** The wide letters and digits of Chinese keyboards are plain ones; pasted texts bring invisible characters. */
export const plainText = (text: string): string => text.normalize('NFKC').replace(/\p{Cf}/gu, '');

/** A number as the services take it: pasted ones come with blanks, dashes and the country's "+86". */
export const plainNumber = (text: string): string =>
  plainText(text)
    .replace(/[\s\p{Pd}]/gu, '')
    .replace(/^\+86/, '');

const isForNumbers = ({ type, inputMode }: HTMLInputElement): boolean =>
  type === 'tel' || inputMode === 'numeric';

/** Numbers are put in order while they are typed or pasted, before the field's limit cuts them off. */
export function keepNumbersPlain(): void {
  document.addEventListener('beforeinput', (event) => {
    const field = event.target;
    if (!event.data || !(field instanceof HTMLInputElement) || !isForNumbers(field)) return;
    const { value, maxLength } = field;
    const before = value.slice(0, field.selectionStart ?? value.length) + event.data;
    const text = before + value.slice(field.selectionEnd ?? value.length);
    const plain = plainNumber(text);
    if (plain === text) return;
    event.preventDefault();
    field.value = maxLength < 0 ? plain : plain.slice(0, maxLength);
    const caret = plainNumber(before).length;
    field.setSelectionRange(caret, caret);
    field.dispatchEvent(new Event('input', { bubbles: true }));
  });
}
