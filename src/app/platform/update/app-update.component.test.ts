import { TestBed } from '@angular/core/testing';
import { CoreHelper } from '~/core/helper/core-helper';
import { LogService } from '~/core/log/log.service';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { AppUpdateComponent } from './app-update.component';
import { FileService } from './file.service';
import type { OnTransfer } from './update-records';

const nothing = {
  checkAppUpdate: async () => ({ isCanUpdate: false, ignore: true }),
  checkHcpUpdate: async () => ({ isHcpCanUpdate: false }),
  checkIfVersionUpdated: async () => ({ canUpdate: false, forceIntervalCheck: false }),
};

function show(files: object): HTMLElement {
  TestBed.configureTestingModule({
    providers: [
      { provide: FileService, useValue: { ...nothing, ...files } },
      { provide: LogService, useValue: { addException: () => undefined } },
    ],
  });
  return TestBed.createComponent(AppUpdateComponent).nativeElement;
}

const question = () => vi.waitUntil(() => document.querySelector('ion-alert:not(.overlay-hidden)'));

const tap = async (name: string) => {
  await question();
  const buttons = [...document.querySelectorAll<HTMLElement>('ion-alert button')];
  buttons.find((button) => button.textContent?.trim() === name)!.click();
};

afterEach(async () => {
  vi.useRealTimers();
  await CoreHelper.dismissAlertLayer();
});

test('an update question that something else closes is asked again, not taken for a no', async () => {
  const phone = playPhone('android');
  const updateApk = vi.fn().mockResolvedValue(null);
  show({ checkAppUpdate: async () => ({ isCanUpdate: true, ignore: false }), updateApk });
  await question();
  await CoreHelper.dismissAlertLayer();
  await tap('更新');
  await vi.waitFor(() => expect(updateApk).toHaveBeenCalled());
  expect(phone.calls).not.toContainEqual(expect.objectContaining({ method: 'exitApp' }));
  await vi.waitFor(() => expect(document.body.textContent).toContain('更新失败')); // no package came
});

test.each([
  ['更新', true],
  ['忽略', false],
])('after "%s" a failed update that may be refused says so: %s', async (answer, isTold) => {
  playPhone('android');
  const alert = vi.spyOn(CoreHelper, 'alert');
  const hcpUpdate = vi.fn().mockRejectedValue('解压文件失败');
  const host = show({
    checkHcpUpdate: async () => ({ isHcpCanUpdate: true, ignore: true }),
    hcpUpdate,
  });
  await tap(answer);
  await vi.waitFor(() => expect(hcpUpdate).toHaveBeenCalled());
  await vi.waitFor(() => expect(host.textContent).toBe(''));
  expect(alert.mock.calls.some(([text]) => text === '更新失败')).toBe(isTold);
  alert.mockRestore();
});

test('the progress covers the screen without ever showing what is no number', async () => {
  playPhone('android');
  const run = Promise.withResolvers<string>();
  let report: OnTransfer = () => undefined;
  const host = show({
    checkHcpUpdate: async () => ({ isHcpCanUpdate: true, ignore: false }),
    hcpUpdate: (onProgress: OnTransfer) => ((report = onProgress), run.promise),
  });
  await vi.waitFor(() => expect(host.textContent).toContain('正在初始化...'));
  report({ loaded: 3, total: 8 });
  await vi.waitFor(() => expect(host.textContent).toContain('37.50%'));
  report({ loaded: 3, total: 0 });
  await vi.waitFor(() => expect(host.textContent?.trim()).toBe('正在初始化...'));
  run.resolve('ok');
  await vi.waitFor(() => expect(host.textContent).toBe(''));
});

test('the reminder covers the screens while an update is due, and no longer', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  const phone = playPhone('android');
  const updateUrl = 'https://example.com/app';
  const checkIfVersionUpdated = vi
    .fn(nothing.checkIfVersionUpdated)
    .mockResolvedValueOnce({ canUpdate: true, forceIntervalCheck: true, updateUrl } as never);
  const host = show({ checkIfVersionUpdated });
  await vi.advanceTimersByTimeAsync(10_000);
  await tap('确定');
  const opened = { plugin: 'Browser', method: 'open', options: { url: updateUrl } };
  await vi.waitFor(() => expect(phone.calls).toContainEqual(opened));
  expect(host.textContent).toContain('请您及时更新app');
  await vi.advanceTimersByTimeAsync(10_000);
  await vi.waitFor(() => expect(host.textContent).toBe(''));
});
