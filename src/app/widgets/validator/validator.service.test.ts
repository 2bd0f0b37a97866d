/*
 * Tests ValidatorService against a FakeApi that builds its messages from the SaveType asked for,
 * so a text such as "Modify Name" shows which list of rules was used. Each test gets a new api and
 * service, because rules already held would answer without a request. Some tests then replace the
 * reply to give an empty list or a rejection.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { Ionic } from '~/core/ionic';
import { ValidatorService } from './validator.service';

const method = 'ApiHomeUrl-Home-GetValidateRule';

@Component({
  imports: [Ionic],
  template: `
    <ion-input aria-label="姓名" validatename="Name" />
    <ion-textarea aria-label="备注" validatename="Remark" />
    <input validatename="Code" />
  `,
})
class Form {}

describe('ValidatorService', () => {
  let api: FakeApi;
  let service: ValidatorService;

  beforeEach(() => {
    api = new FakeApi({
      [method]: ({ SaveType }: { SaveType: string }) =>
        ['Name', 'Remark', 'Code'].map((Name) => ({
          Name,
          Message: `${SaveType} ${Name}`,
          Rules: [{ Pattern: '.' }],
        })),
    });
    TestBed.configureTestingModule({ providers: api.providers });
    service = TestBed.inject(ValidatorService);
  });

  it('asks once for each record type and way of saving, and again for empty rules', async () => {
    const get = (type: 'Add' | 'Modify') => service.get('Diary', type);
    // All three start before a reply arrives. The two for Add share one load, which makes two
    // requests; the later Add is answered from what is held.
    const [add, same, modify] = await Promise.all([get('Add'), get('Add'), get('Modify')]);
    expect(add).toBe(same);
    expect([add.rule![0]!.Message, modify.rule![0]!.Message]).toEqual(['Add Name', 'Modify Name']);
    await get('Add');
    expect(api.requests).toHaveLength(2);
    api.replies[method] = [];
    await service.get('Task', 'Add');
    await service.get('Task', 'Add');
    expect(api.requests).toHaveLength(4);
  });

  it('binds the rules to plain controls and to those inside the kit', async () => {
    const fixture = TestBed.createComponent(Form);
    const form: HTMLElement = fixture.nativeElement;
    document.body.append(form);
    await fixture.whenStable();
    await service.initialize('Diary', 'Add', form);
    // The second blur writes to the same holder, so three messages are expected, not six.
    for (const control of form.querySelectorAll('input,textarea')) {
      control.dispatchEvent(new Event('blur'));
      control.dispatchEvent(new Event('blur'));
    }
    const messages = [...form.querySelectorAll('.validerrormess')].map((one) => one.textContent);
    expect(messages).toEqual(['Add Name', 'Add Remark', 'Add Code']);
  });

  it('leaves the form usable when the rules cannot be had', async () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    api.replies[method] = () => Promise.reject('系统繁忙');
    await service.initialize('Diary', 'Add', document.createElement('form'));
    expect(log).toHaveBeenCalledWith('系统繁忙');
    log.mockRestore();
  });

  it('leads to the first empty field alone', async () => {
    const form = document.createElement('form');
    form.innerHTML = '<input validatename="Name"><input validatename="Code">';
    // An element takes focus only while it is in the document.
    document.body.append(form);
    const check = (record: object) => service.checkObjPropertiy(record, 'Diary', 'Add', form);
    // No rules are held yet, so even an empty Name gives no message.
    expect(check({ Name: '' })).toBe('');
    await service.get('Diary', 'Add');
    // Name is filled and 0 counts as empty, so Code is found before Remark.
    expect(check({ Name: 'x', Code: 0, Remark: '' })).toBe('Add Code');
    // The focus is set by a timer after the message is returned.
    await vi.waitFor(() => expect(document.activeElement).toBe(form.lastChild));
    expect(check({ Other: '', Name: '' })).toBe('');
    expect(check({ Name: 'x' })).toBe('');
    form.remove();
  });
});
