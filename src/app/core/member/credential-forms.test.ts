/*
 * Checks what the user is asked or told before a document is saved, and whether saving may go on.
 * The real service runs on a fake API whose reply for the rules each test can replace, while a spy
 * stands in for the alert and answers yes.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { CredentialsType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import { MemberService } from './member.service';

describe('the checks before a document is saved', () => {
  const ruleMethod = 'ApiHomeUrl-Home-GetValidateRule';
  const form = document.createElement('form');
  const alert = vi.spyOn(CoreHelper, 'alert');
  let api: FakeApi;
  let service: MemberService;

  beforeEach(() => {
    alert.mockReset().mockResolvedValue(true);
    // The rule is named 'surname' and the input 'Surname': the rule is found whatever the case of
    // its name.
    form.innerHTML = '<input ValidateName="Surname">';
    // An element can take the focus only while it is in the document.
    document.body.append(form);
    api = new FakeApi({ [ruleMethod]: [{ Name: 'surname', Message: '请输入姓', Rules: [] }] });
    TestBed.configureTestingModule({ providers: api.providers });
    service = TestBed.inject(MemberService);
  });

  afterEach(() => form.remove());

  it('names the missing field and leads to it', async () => {
    expect(await service.validateCredential({ Type: CredentialsType.Passport }, form)).toBe(false);
    expect(alert).toHaveBeenCalledWith('请输入姓', true);
    // The focus moves 300 ms after the alert is closed, and `validateCredential` does not wait for
    // it.
    await vi.waitFor(() => expect(document.activeElement).toBe(form.firstChild));
  });

  it('leaves the check to the server when it has no rules', async () => {
    api.replies[ruleMethod] = null;
    expect(await service.validateCredential({}, form)).toBe(true);
    expect(alert).toHaveBeenCalledWith('验证规则不存在');
  });

  it('shows why the rules are missing, and still checks', async () => {
    api.replies[ruleMethod] = () => Promise.reject('系统繁忙');
    expect(await service.validateCredential({}, form)).toBe(false);
    // After the failure the check goes on with an empty list of rules. The missing surname then
    // has no message to show, so the result is false with no second alert.
    expect(alert.mock.calls).toEqual([['系统繁忙']]);
  });

  it('asks whether name and number are right, in capitals', async () => {
    // There is no `Name` here, so the question joins surname and given name with a slash.
    const credential: CredentialsEntity = { Surname: 'li', Givenname: 'yutong', Number: 'e1x' };
    expect(await service.confirmTipMessage(credential)).toBe(true);
    const question = '请确认您的证件姓名：LI/YUTONG, 证件号码：E1X';
    expect(alert).toHaveBeenCalledWith(question, true, '确定', '取消');
  });
});
