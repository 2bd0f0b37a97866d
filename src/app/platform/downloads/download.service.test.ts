/*
 * Checks how stored files are named and how often an address is fetched. The file service is
 * replaced by one whose promises the test settles by hand, so it can look at the list in the
 * middle of a download; the list's window is a mock.
 */
import { TestBed } from '@angular/core/testing';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { FileService } from '~/platform/update/file.service';
import type { OnTransfer } from '~/platform/update/update-records';
import { getFileNameWithExt } from './download-item';
import { DownloadService } from './download.service';

// The query is cut off before the extension is sought, so "v=1.2" does not count. An address
// without a dot lends its whole last part, and folders in a name are dropped.
it.each([
  ['/files/a.b.pdf?v=1.2', 'invoice', 'invoice.pdf'],
  ['/download', 'invoice', 'invoice.download'],
  ['/x', 'report.final.pdf', 'report.pdf'],
  ['/x', '../../update/app.apk', 'app.apk'],
])('%s called %s is stored as %s', (url, name, file) => {
  expect(getFileNameWithExt(url, name)).toBe(file);
});

it('a file is fetched once, and again only after it failed', async () => {
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  const modal = vi.fn(async () => undefined);
  const fetches: {
    progress: OnTransfer;
    store: (file?: object) => void;
    fail: (text: string) => void;
  }[] = [];
  // The promise stays open until the test calls store or fail; the index in fetches is the order
  // in which downloads were started.
  const downloadFile = (_url: string, _name: string, progress: OnTransfer) =>
    new Promise((store, fail) => fetches.push({ progress, store, fail }));
  TestBed.configureTestingModule({
    providers: [
      { provide: Overlays, useValue: { modal } },
      { provide: FileService, useValue: { downloadFile } },
    ],
  });
  const service = TestBed.inject(DownloadService);
  const ask = () => service.downloadFile('https://a/x.pdf', 'x');

  await Promise.all([ask(), ask()]);
  expect(modal).toHaveBeenCalledTimes(2);
  fetches[0]!.progress({ loaded: 995, total: 1000 });
  // A report without a total must leave the progress at 995 / 1000 = 0.995.
  fetches[0]!.progress({ loaded: 996, total: 0 });
  expect(service.downloadItems()).toMatchObject([{ progress: 0.995, isCompleted: false }]);
  fetches[0]!.fail('连接中断');
  // The service does not hand out the promise of the running download, so the test has to wait for
  // the alert instead.
  await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('连接中断'));

  await ask();
  fetches[1]!.store(undefined); // the phone has stored nothing
  await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('下载失败'));

  await ask();
  fetches[2]!.store({ nativePath: '/files/x.pdf' });
  await vi.waitFor(() =>
    expect(service.downloadItems()).toMatchObject([
      { isCompleted: true, filePath: '/files/x.pdf' },
    ]),
  );
  await ask();
  // One first fetch and one after each of the two failures make three; the request after the
  // success adds none.
  expect(fetches).toHaveLength(3);
});
