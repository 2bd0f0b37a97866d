/*
 * Checks single values against patterns and ranges first, then a `Validator` bound to real
 * controls. `bound` puts HTML into one shared element in the document, binds the rules to it and
 * returns helpers that act as the user would. The tests then send events and read the outcome from
 * class names, from the message element after a control, and from field values. The shared element
 * leaves the document after each test.
 */
import { afterEach, describe, expect, it } from 'vitest';
import type { ValidateCheck, ValidateRule } from '../rules';
import { ControlValue, passes } from './checks';
import { Validator } from './validator';

const page = document.createElement('div');

afterEach(() => page.remove());

/** A page bound to the rules; events are those of a user. */
function bound(html: string, rules: ValidateRule[], isShowMessage = false) {
  page.innerHTML = html;
  document.body.append(page);
  const validator = new Validator({ IsShowMessage: isShowMessage });
  validator.InitializeControl(rules, page);
  const control = (name: string) => page.querySelector<HTMLInputElement>(`[name=${name}]`)!;
  // Types a value, leaves the field, and gives back its class and the text of the element after
  // it. The tests' HTML has no element there, so it comes from the binding.
  const leave = (name: string, value: string) => {
    control(name).value = value;
    control(name).dispatchEvent(new Event('blur'));
    return [control(name).className.trim(), control(name).nextElementSibling!.textContent];
  };
  return { validator, control, leave };
}

/**
 * One character is enough to pass; an empty value fails.
 */
const required: ValidateCheck = { Pattern: '.' };
/**
 * The text expected in the message element once a field passes.
 */
const space = '\u00a0'.repeat(7);

describe('the checks of a rule', () => {
  const range: ValidateCheck = { Pattern: '1-99', IsRange: true };
  // "1,200" loses its separator and counts as 1200, above 1000. An empty text and an empty lower
  // bound both parse to NaN, which fails each comparison. An empty list is checked as an empty
  // text, and a pattern that `RegExp` refuses lets the value pass.
  const cases: [string, ValidateCheck, ControlValue, boolean][] = [
    ['below the range', range, '0', false],
    ['lowest', range, '1', true],
    ['highest', range, '99', true],
    ['above the range', range, '100', false],
    ['with decimals', range, '9.5', true],
    ['with separators', { Pattern: '1000', IsRange: true }, '1,200', true],
    ['empty in a range', range, '', false],
    ['no lower bound', { Pattern: '', IsRange: true }, '5', false],
    ['a file that is too large', range, [50, 200], false],
    ['ignoring case', { Pattern: '^abc$', Options: 'i' }, 'ABC', true],
    ['a file of a wrong kind', { Pattern: '\\.png$' }, ['a.png', 'b.exe'], false],
    ['no file', required, [], false],
    ['a pattern of another dialect', { Pattern: '(?i)^a(' }, 'b', true],
  ];
  it.each(cases)('%s', (_, check, value, isValid) => expect(passes(check, value)).toBe(isValid));
});

describe('Validator', () => {
  it('marks a field when it is left, with the message of the first failing check', () => {
    // The attribute names "Code" first, but the rules list has "Name" first. An empty value fails
    // both, and the message expected is that of "Name", so the order of the list decides.
    const { leave, control } = bound('<p><input name="a" validatename="Code,Name"></p>', [
      { Name: 'Name', Message: '请输入姓名', Rules: [required, { Pattern: '^\\D+$' }] },
      { Name: 'Nothing', Message: '没有检查' },
      { Name: 'Code', Message: '编码', Rules: [{ Pattern: '^.{2,}$', Message: '至少两个字' }] },
    ]);
    // The message element is there from the start, but hidden.
    expect(control('a').nextElementSibling!.getAttribute('style')).toContain('none');
    expect(leave('a', '')).toEqual(['validctrlerror', '请输入姓名']);
    // One character passes "Name" and fails "Code", whose check has a message of its own that goes
    // before the rule's.
    expect(leave('a', '张')).toEqual(['validctrlerror', '至少两个字']);
    expect(leave('a', '张三')).toEqual(['validctrlsucess', space]);
  });

  it('shows messages as text, and on the events that a rule names', () => {
    const { leave, control } = bound('<p><input name="a" validatename="A"></p>', [
      {
        Name: 'A',
        Message: '<b>提示</b>',
        Rules: [required],
        IsEventValidate: false,
        ShowMessageEvent: 'focus',
        HideMessageEvent: 'blur',
      },
    ]);
    const holder = control('a').nextElementSibling as HTMLElement;
    control('a').dispatchEvent(new Event('focus'));
    // The tags are part of the text; read as HTML, they would be missing from `textContent`.
    expect([holder.textContent, holder.style.display]).toEqual(['<b>提示</b>', '']);
    // The empty value would fail the check, but with `IsEventValidate` off leaving the field sets
    // no class.
    expect(leave('a', '')[0]).toBe('');
    expect(holder.style.display).toBe('none');
  });

  it('checks all fields of a form before it is sent', () => {
    // Rule "B" serves three kinds of control, each empty in its own way: an input that still holds
    // its `ShowValue` text, a select on its empty option, and a group with no checked box. Rule
    // "A" expects the line break of the text area as "br".
    const { validator, control } = bound(
      `<p><textarea name="a" validatename="A">一\n二</textarea></p>
       <p><input name="b" validatename="B" ShowValue="请输入" value="请输入"></p>
       <p><select name="c" validatename="B"><option value=""></option><option>1</option></select></p>
       <div id="meals" validatename="B"><i RealValue="M1"><input type="checkbox" value="1"></i></div>
       <button></button>`,
      [
        { Name: 'A', Rules: [{ Pattern: '^一br二$' }] },
        { Name: 'B', Message: '必填', Rules: [required] },
      ],
    );
    const marks = () => [...page.querySelectorAll('[validatename]')].map((one) => one.className);
    const button = page.querySelector('button')!;
    validator.AddButtonClick(button);
    // `dispatchEvent` gives false when a handler prevents the default action, which needs a
    // cancelable event. Here that means the form is held back.
    expect(button.dispatchEvent(new Event('click', { cancelable: true }))).toBe(false);
    expect(marks()).toEqual(['validctrlsucess', ...Array(3).fill('validctrlerror')]);

    control('b').value = '1';
    control('c').value = '1';
    page.querySelector<HTMLInputElement>('#meals input')!.click();
    // The value comes from `RealValue` on the element around the box, not from the box's own "1".
    expect(validator.GetCheckBoxListValue(page.querySelector('#meals')!)).toBe('M1');
    expect(validator.ValidateSubmit()).toBe(true);
  });

  it('empties a field that shows a text of its own when the user enters it', () => {
    const { control } = bound(
      '<p><input name="a" class="ctrlshow" validatename="A" ShowValue="请输入" value="请输入"></p>',
      [{ Name: 'A', Rules: [] }],
    );
    // The events run in this order on one field, so "blur" meets the field that "focus" emptied
    // and has to bring back both text and class.
    const seen = ['focus', 'blur'].map((event) => {
      control('a').dispatchEvent(new Event(event));
      return [control('a').value, control('a').classList.contains('ctrlshow')];
    });
    expect(seen).toEqual([
      ['', false],
      ['请输入', true],
    ]);
  });
});
