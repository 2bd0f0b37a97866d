import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { AuthorityDirective } from './authority.directive';
import { AuthorizeService } from './authorize.service';

@Component({
  imports: [AuthorityDirective],
  template: `
    <b appAuthority="held" style="display: flex"></b>
    <b appAuthority="missing"></b>
    <b
      appAuthority="missing"
      [options]="{ isShadeText: true, textColor: 'gray', alterTextWhenClick: '没有权限' }"
    ></b>
  `,
})
class Entries {}

it('shows what the user has the right to, with one request for each user', async () => {
  const api = new FakeApi({ 'HrApiUrl-Authorize-Load': ['held'] });
  TestBed.configureTestingModule({ providers: api.providers });
  const fixture = TestBed.createComponent(Entries);
  const entries = [...fixture.nativeElement.children] as HTMLElement[];
  await fixture.whenStable();
  await vi.waitFor(() =>
    expect(entries.map(({ style }) => [style.display, style.color])).toEqual([
      ['flex', ''],
      ['none', ''],
      ['', 'gray'],
    ]),
  );

  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  entries[2]!.click();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('没有权限'));
  alert.mockRestore();
  expect(api.requests).toHaveLength(1);

  api.replies['HrApiUrl-Authorize-Load'] = ['missing'];
  TestBed.inject(IdentityService).setIdentity({ Id: '2', Ticket: 't' });
  await vi.waitFor(() =>
    expect(entries.map(({ style }) => style.display)).toEqual(['none', '', '']),
  );
  expect(await TestBed.inject(AuthorizeService).checkAuthority('held')).toBe(false);
  expect(api.requests).toHaveLength(2);
});
