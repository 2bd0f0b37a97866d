import { TestBed } from '@angular/core/testing';
import { ApiService } from '~/core/api/api.service';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { FileService } from './file.service';
import type { ServerVersionInfo } from './update-records';

test.each([
  // server, installed, updated bundle; bundle due, package due
  ['1.0.2', '1.0.0', '', true, false],
  ['1.0.2', '1.0.0', '1.0.2', false, false],
  ['1.0.3', '1.0.0', '1.0.2', true, false],
  ['1.1.0', '1.0.0', '1.0.2', false, true],
  ['1.0.0', '1.1.0', '', false, false],
])('server %s, installed %s, bundle %s', async (Version, version, saved, hot, appPackage) => {
  playPhone('android', { version, files: { 'update/www_1_0_2/www/index.html': '<html>' } });
  localStorage.clear();
  const files = fileService({
    Version,
    EnabledAppUpdate: true,
    EnabledHcpUpdate: true,
    DownloadUrl: 'data:,',
  });
  files.setHcpVersionToLoacal(saved);
  expect(await files.checkHcpUpdate()).toMatchObject({ isHcpCanUpdate: hot });
  expect(await files.checkAppUpdate()).toMatchObject({ isCanUpdate: appPackage });
  expect(await files.checkIfVersionUpdated()).toMatchObject({ canUpdate: hot || appPackage });
});

test('without a version there is nothing to remind of', async () => {
  playPhone('android');
  const files = fileService({ ForceIntervalAppUpdateCheck: true });
  expect(await files.checkIfVersionUpdated()).toMatchObject({ canUpdate: false });
});

test('two updates at once install one bundle', async () => {
  localStorage.clear();
  const phone = playPhone('android', {
    outcomes: {
      'Hcp.getHash': { value: { hash: 'm' } },
      'Zip.unzip': { value: {} },
      'Filesystem.readFile': { value: { data: '<base href="/">' } },
    },
  });
  const info = { Version: '1.0.2', EnabledHcpUpdate: true, DownloadUrl: 'data:,1', Md5: 'm' };
  const files = fileService(info);
  const results = await Promise.all([files.hcpUpdate(), files.hcpUpdate()]);
  expect(results).toEqual([expect.stringContaining('www_1_0_2/www/index.html'), 'ok']);
  expect(phone.calls.filter(({ method }) => method === 'unzip')).toHaveLength(1);
});

const fileService = (info: ServerVersionInfo = {}) => {
  const useValue = { getPromiseData: async () => JSON.stringify(info) };
  TestBed.configureTestingModule({ providers: [{ provide: ApiService, useValue }] });
  return TestBed.inject(FileService);
};

test.each(['android', 'ios'] as const)('on %s files of one name stay apart', async (system) => {
  const phone = playPhone(system);
  const files = fileService();
  const stored = async (url: string, name: string) => {
    const result = await files.downloadFile(url, name);
    return phone.disk.read(result!.nativePath)[0];
  };
  expect(await stored('data:,1', 'invoice.pdf')).toBe('1'.charCodeAt(0));
  expect(await stored('data:,2', 'invoice.pdf')).toBe('2'.charCodeAt(0));
  expect(await stored('data:,3', '../../update/1_1_0.apk')).toBe('3'.charCodeAt(0));
  expect(phone.disk.list('update')).toEqual([]);
});

test('a download that failed is no file, and a stored one is not fetched again', async () => {
  const phone = playPhone('android', { freeBytes: 0 });
  const files = fileService();
  await expect(files.downloadFile('data:,1', 'a.txt')).rejects.toBe('下载失败');
  phone.change({ freeBytes: 9 });
  const first = await files.downloadFile('data:,1', 'a.txt');
  expect(await files.downloadFile('data:,1', 'a.txt')).toMatchObject({
    nativePath: first!.nativePath,
    hcpUpdateComplete: true,
  });
  expect(phone.calls.filter(({ method }) => method === 'downloadFile')).toHaveLength(2);
});

test('a browser keeps the file itself, and a missing one is an error', async () => {
  const saved = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => undefined);
  const files = fileService();
  expect(await files.downloadFile(import.meta.url, 'test.js')).toMatchObject({ nativePath: '' });
  expect(saved).toHaveBeenCalledTimes(1);
  await expect(files.downloadFile('/missing/file', 'file')).rejects.toContain('404');
  await expect(files.downloadFile('javascript:alert(1)', 'file')).rejects.toContain('地址无效');
  expect(saved).toHaveBeenCalledTimes(1);
  saved.mockRestore();
});
