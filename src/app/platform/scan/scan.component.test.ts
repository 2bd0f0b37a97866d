/*
 * Walks one scan button through its life inside WeChat: hidden until the SDK is ready, sending a
 * visitor without identity to the login, opening the result for a known user, and reporting a
 * failed scan. The steps build on each other, as identity and readiness carry over from one to the
 * next.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { IdentityService } from '~/core/identity/identity.service';
import type { IdentityEntity } from '~/core/records/people';
import { WechatHelper } from '~/platform/hosts/wechat-helper';
import { ScanComponent } from './scan.component';

it('scans with WeChat once that is ready, for somebody who is logged in', async () => {
  const { host } = hostInfo;
  hostInfo.host = 'wechat';
  // This source is static and outlives the test, so it is set to false here and again at the end.
  WechatHelper.isReadyFinishSource.next(false);
  const identity = new BehaviorSubject<IdentityEntity | null>(null);
  const identityService = { getIdentitySource: () => identity };
  TestBed.configureTestingModule({
    providers: [{ provide: IdentityService, useValue: identityService }],
  });
  vi.spyOn(WechatHelper, 'ready').mockResolvedValue(true);
  const scan = vi.spyOn(WechatHelper, 'scan').mockResolvedValue('https://a.example/?q=a%26b');
  const go = vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
  const fixture = TestBed.createComponent(ScanComponent);
  fixture.componentRef.setInput('isAutoCloseScanPage', true);
  const emitted = vi.fn();
  fixture.componentInstance.scanResult.subscribe(emitted);
  const button = () => fixture.nativeElement.querySelector('ion-button') as HTMLElement | null;

  await fixture.whenStable();
  expect(button()).toBeNull();
  WechatHelper.isReadyFinishSource.next(true);
  await fixture.whenStable();
  button()!.click();
  await vi.waitFor(() => expect(go.mock.lastCall![0]).toBe('login'));
  expect(scan).not.toHaveBeenCalled();

  // Both Id and Ticket are needed; with either missing, the click would lead to the login again.
  identity.next({ Id: '1', Ticket: 't' } as IdentityEntity);
  button()!.click();
  // The text is encoded once more as a whole, so its "%26" turns into "%2526".
  const scanResult = 'https%3A%2F%2Fa.example%2F%3Fq%3Da%2526b';
  await vi.waitFor(() =>
    expect(go).toHaveBeenLastCalledWith('scan-result', { queryParams: { scanResult } }),
  );
  // Although isAutoCloseScanPage is set, nothing is emitted: that output serves only the installed
  // app's branch.
  expect(emitted).not.toHaveBeenCalled();

  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  scan.mockRejectedValue('扫码失败，请重试');
  button()!.click();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('扫码失败，请重试'));
  WechatHelper.isReadyFinishSource.next(false);
  hostInfo.host = host;
});
