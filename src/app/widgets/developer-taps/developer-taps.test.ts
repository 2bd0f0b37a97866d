import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CoreHelper } from '~/core/helper/core-helper';
import { DeveloperTapsDirective } from './developer-taps.directive';

@Component({ imports: [DeveloperTapsDirective], template: `<b appDeveloperTaps></b>` })
class Header {}

it('offers the developer options from the eleventh tap on', async () => {
  const toast = vi.spyOn(CoreHelper, 'toast').mockResolvedValue(null);
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(false);
  const fixture = TestBed.createComponent(Header);
  await fixture.whenStable();
  const tap = () => fixture.nativeElement.querySelector('b').click();
  for (let i = 0; i < 10; i++) tap();
  expect(toast.mock.calls.map(([text]) => /\d/.exec(String(text))![0]).join('')).toBe('3210');
  expect(alert).not.toHaveBeenCalled();
  tap();
  tap();
  expect(alert).toHaveBeenCalledTimes(2);
  toast.mockRestore();
  alert.mockRestore();
});
