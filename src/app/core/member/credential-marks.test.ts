/*
 * Types into a small form and waits for the marks, messages and credential fields that
 * `listenInputChange` sets. The credential is an identity card, so both the number check and the
 * Chinese name rule apply. The steps build on one another: a number must be marked wrong before
 * the next focus can empty it.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { expect, it, vi } from 'vitest';
import { Ionic } from '~/core/ionic';
import { CredentialsType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import { listenInputChange } from './credential-marks';

@Component({
  imports: [Ionic, FormsModule],
  template: `<form>
    <ion-input aria-label="姓" name="Surname" placeholder="请输入姓" />
    <ion-input aria-label="号码" name="Number" [(ngModel)]="credential.Number" />
  </form>`,
})
class DocumentForm {
  readonly credential: CredentialsEntity = { Type: CredentialsType.IdCard };

  constructor() {
    listenInputChange(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement, this.credential);
  }
}

it('marks a wrong number and name, and fills the birthday, while the user types', async () => {
  const fixture = TestBed.createComponent(DocumentForm);
  // `focus()` and `blur()` have no effect on elements outside the document, and the checks wait
  // for their events.
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const form: HTMLElement = fixture.nativeElement;
  const { credential } = fixture.componentInstance;
  const input = (name: string) => form.querySelector<HTMLInputElement>(`input[name=${name}]`)!;
  await vi.waitUntil(() => input('Number'));
  const type = (name: string, value: string) => {
    input(name).focus();
    input(name).value = value;
    input(name).dispatchEvent(new Event('input', { bubbles: true }));
    input(name).blur();
  };
  const message = (name: string) => input(name).parentElement!.querySelector('.validerrormess');

  type('Number', '110105194912310021');
  await vi.waitFor(() => expect(message('Number')?.textContent).toBe('请填写正确的18位身份证号码'));
  // Focus empties a number marked wrong and sends an input event, through which `ngModel` writes
  // the empty text to the credential at once.
  input('Number').focus();
  expect(credential.Number).toBe('');

  type('Number', '11010519491231002X');
  await vi.waitFor(() => expect(message('Number')).toBeNull());
  // Characters 7 to 14, 19491231, give the date; the 17th, 2, is even, which stands for a woman.
  await vi.waitFor(() => expect(credential).toMatchObject({ Birthday: '1949-12-31', Gender: 'F' }));

  // The expected message is the input's own placeholder.
  type('Surname', 'LI');
  await vi.waitFor(() => expect(message('Surname')?.textContent).toBe('请输入姓'));
  type('Surname', '李');
  await vi.waitFor(() => expect(message('Surname')).toBeNull());
});
