import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { AccountDevicePage } from './account-device.page';

it('a device leaves the list only when the server has removed it', async () => {
  const refuse = vi.fn(() => {
    throw '该设备正在使用';
  });
  const api = new FakeApi({
    'ApiPasswordUrl-Device-List': [{ Id: '1', Name: 'iPhone' }],
    'ApiPasswordUrl-Device-Remove': refuse,
  });
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  TestBed.configureTestingModule({ providers: api.providers });
  TestBed.inject(IdentityService).setIdentity({ Id: '7', Ticket: 't' });
  const page: HTMLElement = TestBed.createComponent(AccountDevicePage).nativeElement;
  const tap = (text: string) =>
    [...page.querySelectorAll('ion-button')].find((one) => one.textContent.includes(text))!.click();
  await vi.waitFor(() => expect(page.textContent).toContain('iPhone'));

  const remove = async () => {
    await vi.waitFor(() => tap('管理'));
    const group = await vi.waitFor(() => page.querySelector('ion-radio')!.parentElement!);
    group
      .closest('ion-radio-group')!
      .dispatchEvent(new CustomEvent('ionChange', { detail: { value: '1' } }));
    tap('删除');
  };
  await remove();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('该设备正在使用'));
  expect(page.textContent).toContain('iPhone');
  api.replies['ApiPasswordUrl-Device-Remove'] = null;
  await remove();
  await vi.waitFor(() => expect(page.textContent).not.toContain('iPhone'));
  alert.mockRestore();
});
