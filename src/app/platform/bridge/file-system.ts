/*
 * Reads, writes, lists and downloads files in the app's data folder. Most calls go to the bridge's
 * file system with a normalized path and the fixed folder; writing, deleting and the Android
 * download go to the app's own plugin. The check methods turn a rejection into false, while the
 * others let it through. Both downloads run inside listening(), which keeps a progress listener on
 * just as long as the call lasts.
 */
import type { Directory, Encoding } from '@capacitor/filesystem';
import type { OnProgress, StoredFile } from './own-plugins';
import type { PhonePlugins } from './phone-bridge';

/** The app's private data folder, to which every path is relative. */
const directory = 'DATA' as Directory;
/**
 * The enums are imported as types only, so their plain values are cast here and this module does
 * not load the plugin.
 */
const encoding = 'utf8' as Encoding;

/** Plugins answer with file addresses; the file system wants plain paths. */
export const normalizePath = (path: string): string => path.replace('file:///data', '/data');

/** Reads bytes as UTF-8 text. */
export const ab2str = (buffer: ArrayBuffer): Promise<string> => new Blob([buffer]).text();

/** Runs a call while a listener is on, and takes the listener off whatever comes of the call. */
export async function listening<T>(
  on: () => Promise<{ remove(): Promise<void> }> | undefined,
  call: () => Promise<T>,
): Promise<T> {
  // The listener is on before the call starts, so no early event is missed. When adding it fails,
  // the call is not made at all.
  const listener = await on();
  try {
    // The await is needed: a bare return would run the finally block, and take the listener off,
    // while the call is still going.
    return await call();
  } finally {
    await listener?.remove();
  }
}

const succeeds = (call: Promise<unknown>): Promise<boolean> =>
  call.then(
    () => true,
    () => false,
  );

/** The app's files, over the bridge's file system and the app's own plugin. */
export class PhoneFiles {
  constructor(
    private readonly plugins: () => Pick<PhonePlugins, 'Filesystem' | 'Hcp'>,
    private readonly isAndroidApp: () => boolean,
  ) {}

  removeRecursively({ path }: { path: string }): Promise<void> {
    return this.plugins().Filesystem.rmdir({
      path: normalizePath(path),
      directory,
      recursive: true,
    });
  }

  readFile({ filePath }: { filePath: string }): Promise<{ data: string | Blob }> {
    return this.plugins().Filesystem.readFile({
      path: normalizePath(filePath),
      directory,
      encoding,
    });
  }

  deleteFile({ filePath }: { filePath: string }): Promise<boolean> {
    // The path goes on as it is, since this plugin takes file addresses as well as paths below the
    // data folder.
    return succeeds(this.plugins().Hcp.deleteFile({ path: filePath }));
  }

  checkFile({ filePath }: { filePath: string }): Promise<boolean> {
    // True means that the file could be read as text; any failure, not just a missing file, gives
    // false.
    return succeeds(this.readFile({ filePath }));
  }

  async writeFile(options: {
    data: string | ArrayBuffer;
    filePath: string;
    onProgress?: (progress: StoredFile) => void;
  }): Promise<{ nativeFilePath?: string }> {
    const { filePath, onProgress } = options;
    // The plugin takes text only, so a buffer is decoded first and has to hold UTF-8 text.
    const data = typeof options.data === 'string' ? options.data : await ab2str(options.data);
    const { total, loaded, nativeFilePath } = await this.plugins().Hcp.writeFile({
      data,
      filePath,
    });
    // Progress is told once, after everything is written, and includes the file's place.
    onProgress?.({ total, loaded, nativeFilePath });
    return { nativeFilePath };
  }

  /** Android only; elsewhere nothing is downloaded and nothing comes back. */
  async downloadFile(options: {
    url: string;
    loacalFilePath: string;
    checkSum: string;
    onProgress?: OnProgress;
  }): Promise<StoredFile | undefined> {
    if (!this.isAndroidApp()) return undefined;
    const { url, loacalFilePath, checkSum, onProgress } = options;
    const { Hcp } = this.plugins();
    return listening(
      () =>
        Hcp.addListener('downloadapkprogressevt', ({ total, loaded }) =>
          onProgress?.({ total, loaded }),
        ),
      () => Hcp.downloadFile({ url, loacalFilePath, checkSum, onProgress: null }),
    );
  }

  /** The bridge's own download, for the phone whose plugin of ours has none. */
  async transfer(options: {
    url: string;
    path: string;
    onProgress?: OnProgress;
  }): Promise<{ path?: string }> {
    const { url, path, onProgress } = options;
    const { Filesystem } = this.plugins();
    return listening(
      () =>
        Filesystem.addListener('progress', (progress) => {
          // The event is shared by all downloads of the file system, so those with another address
          // are skipped. So are events without a known size: 512 bytes of 2048 are reported as
          // loaded 512 and total 2048, but 512 with a contentLength of 0 are not.
          const { bytes: loaded, contentLength: total } = progress;
          if (progress.url === url && total > 0) onProgress?.({ total, loaded });
        }),
      () =>
        Filesystem.downloadFile({
          url,
          path: normalizePath(path),
          directory,
          headers: { Ticket: '' },
          progress: true,
          recursive: true,
        }),
    );
  }

  async getDataDirectory(): Promise<string> {
    return (await this.plugins().Filesystem.getUri({ path: '/', directory })).uri;
  }

  async readdir({ path }: { path: string }): Promise<{ name: string }[]> {
    const { files } = await this.plugins().Filesystem.readdir({
      path: normalizePath(path),
      directory,
    });
    return files.map(({ name }) => ({ name }));
  }

  listDir(options: { path: string }): Promise<{ name: string }[]> {
    return this.readdir(options);
  }

  checkDir(options: { path: string }): Promise<boolean> {
    // An empty folder still counts as there, because listing it succeeds with no entries.
    return succeeds(this.readdir(options));
  }

  /**
   * Creates missing parent folders too. It resolves with true or rejects; it does not give false.
   */
  async createDir({ path }: { path: string }): Promise<true> {
    await this.plugins().Filesystem.mkdir({
      path: normalizePath(path),
      directory,
      recursive: true,
    });
    return true;
  }
}
