/*
 * Drives the `beforeinput` listener through one real field, and checks the value left in it as
 * well as the `input` event that a form would hear.
 */
import { keepNumbersPlain } from './number-fields';

it('a number that is pasted or typed fits its field without blanks, dashes and "+86"', () => {
  keepNumbersPlain();
  const field = document.createElement('input');
  field.maxLength = 11;
  document.body.append(field);
  const told = vi.fn();
  field.addEventListener('input', () => told(field.value));
  const insert = (text: string) => {
    field.focus();
    // As the browser does when the user types or pastes.
    const event = new InputEvent('beforeinput', { data: text, bubbles: true, cancelable: true });
    // False means that the listener has cancelled the insertion and written the value itself.
    // Otherwise the text goes in here, and the field's own limit of 11 cuts it, as in the "text"
    // case.
    if (field.dispatchEvent(event)) document.execCommand('insertText', false, text);
  };
  const cases: [type: string, texts: string[], value: string][] = [
    ['tel', ['138 0000 0001'], '13800000001'],
    ['tel', ['+8613800000001'], '13800000001'],
    ['tel', ['\u202d+86 138-0000-0001\u202c'], '13800000001'],
    ['tel', ['+', '8', '6', '1', '3'], '13'],
    ['tel', ['１３８００'], '13800'],
    ['tel', ['+852 6123 4567'], '+8526123456'],
    ['text', ['138 0000 0001'], '138 0000 00'],
  ];
  for (const [type, texts, value] of cases) {
    Object.assign(field, { type, value: '' });
    texts.forEach(insert);
    expect(field.value).toBe(value);
    expect(told).toHaveBeenLastCalledWith(value);
  }

  Object.assign(field, { type: 'tel', value: '1380001' });
  field.setSelectionRange(3, 3);
  // "138" and "00 -0" before the caret shrink to "138000", so the caret lands at 6, ahead of
  // "0001".
  insert('00 -0');
  expect([field.value, field.selectionStart]).toEqual(['1380000001', 6]);
  field.remove();
});
