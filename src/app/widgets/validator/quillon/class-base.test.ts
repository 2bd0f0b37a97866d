/*
 * Runs one `ClassBase` against literal texts and small forms. The form tests parse HTML into a
 * detached form, read it or fill it, and compare what comes back. Reading is checked as a record
 * and as posted fields side by side, because the two treat disabled controls, spaces and lists
 * differently. The remaining cases cover copies, marked elements and text replacement.
 */
import { describe, expect, it } from 'vitest';
import { ClassBase } from './class-base';

const base = new ClassBase();

function form(html: string): HTMLElement {
  const element = document.createElement('form');
  element.innerHTML = html;
  return element;
}

describe('ClassBase', () => {
  it('reads back what it wrote', () => {
    // Covers what the writer treats specially: escapes in texts, an exponent (`1e+21`), a date,
    // and names outside `[\w$]`, which have to be quoted.
    const value = {
      text: '他说 "好"\n\\',
      list: [1, -2.5, 1e21, true, null, []],
      at: new Date(1e12),
      'a-b': { 出发: '' },
    };
    expect(base.Serialize(['a', 'b'])).toBe('["a","b"]');
    expect(base.Deserialize(base.Serialize(value))).toEqual(value);
    // A raw line break inside a text is no valid JSON; the reader escapes it before parsing.
    expect(base.Deserialize('[{a:"line\nbreak"}, new Date(5)]')).toEqual([
      { a: 'line\nbreak' },
      new Date(5),
    ]);
  });

  // The texts fail at different points: no value, no closing bracket, no colon, an unknown word,
  // something after the value, and an escape that JSON lacks.
  it.each(['', '[1', '{a}', 'alert(1)', '[1] 2', '"\\x"', 'function(){}'])(
    'gives an empty list for %j, and runs nothing',
    (text) => expect(base.Deserialize(text)).toEqual([]),
  );

  it('takes the values of a form as a record and as fields', () => {
    // "Meal" gives "A,-": A is checked, B names a value for being unchecked, and C adds nothing.
    // "None" has no checked radio, so it is missing from both results.
    const controls = form(`
      <input name="Name" value=" 张三 "><input name="Off" value="x" disabled>
      <input name="Way" ismul="true" value="1"><input name="Way" ismul="true" value="2">
      <input name="Way" ismul="true" value="3" disabled>
      <input type="radio" name="Sex" value="M"><input type="radio" name="Sex" value="F" checked>
      <input type="radio" name="None" value="1">
      <input type="checkbox" name="Agree"><input type="checkbox" name="Meal" value="A" checked>
      <input type="checkbox" name="Meal" value="B" uncheckvalue="-"><input type="checkbox" name="Meal" value="C">
      <select name="Days" multiple><option selected>1</option><option selected>2</option><option>3</option></select>`);
    const chosen = { Sex: 'F', Agree: 'false', Meal: 'A,-' };
    expect(base.GetDto(controls)).toEqual({
      Name: ' 张三 ',
      Way: '1,2',
      Days: ['1', '2'],
      ...chosen,
    });
    // Fields are trimmed and lists joined. "Way" also takes in its disabled third control here,
    // which the record leaves out.
    expect(Object.fromEntries(base.GetForm(controls))).toEqual({
      Name: '张三',
      Way: '1,2,3',
      Days: '1,2',
      ...chosen,
    });
  });

  it('fills a form from a record and from fields', () => {
    const controls = form(`
      <input name="Way" ismul="true"><input name="Way" ismul="true"><input name="Way" ismul="true" value="left">
      <input type="radio" name="Sex" value="1"><input type="radio" name="Sex" value="2">
      <input type="checkbox" name="Agree"><input name="Count" ShowValue="请输入">
      <select name="Days" multiple><option>1</option><option>2</option></select><input type="file" name="File">`);
    // "Way" has two pieces for three controls, so the last keeps "left". The zero brings up the
    // `ShowValue` text, "File" is skipped, and "Other" has no control.
    const record = { Way: '7,8', Sex: 2, Agree: true, Count: 0, Days: ['2'], File: 'x', Other: 1 };
    const filled = {
      Way: '7,8,left',
      Sex: '2',
      Agree: 'true',
      Count: '请输入',
      Days: ['2'],
      File: '',
    };
    base.SetDto(controls, record);
    expect(base.GetDto(controls)).toEqual(filled);
    // The other radio is chosen this time, so the second check shows that `SetForm` changed the
    // form.
    const fields = Object.entries({ ...record, Sex: '1' }).map(([name, value]) => ({
      name,
      value,
    }));
    base.SetForm(controls, fields);
    expect(base.GetDto(controls)).toEqual({ ...filled, Sex: '1' });
  });

  it('copies records to their depth', () => {
    const rule = { Message: null, Rules: [{ Pattern: '1' }] };
    const copy = base.Clone(rule);
    copy.Rules[0]!.Pattern = '2';
    expect([rule.Rules[0]!.Pattern, copy.Message]).toEqual(['1', null]);
  });

  it('finds marked elements, and loads no style sheet without an address', () => {
    const owner: Record<string, unknown> = {};
    const page = form('<p instance="text"><b Instance="bold"></b></p>');
    base.LoadInstances(owner, page);
    // The `b` is found inside the `p`, so marked elements are searched as well.
    expect(owner).toEqual({ text: page.firstChild, bold: page.querySelector('b') });
    expect(page.querySelector('[instance]')).toBeNull();
    expect(base.LoadCssFile('').isConnected).toBe(false);
    expect(base.ReplaceAll('1.2.3', '.', '-')).toBe('1-2-3');
  });
});
