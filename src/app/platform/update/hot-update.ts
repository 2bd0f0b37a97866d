import { withQuery } from '~/core/api/system-hosts';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { type AppFiles, join, logError } from './app-files';
import { leavesBundle, withBase } from './base-href';
import { bundleFolder, updateDirectoryName, updateZipFileName, www } from './update-names';
import type { OnTransfer, ServerVersionInfo } from './update-records';

const index = 'index.html';

/** Where the web view finds a version's start page. */
export const bundleAddress = (dataDirectory: string, version: string): string =>
  PluginHelper.convertFileSrc(join(dataDirectory, bundleIndex(version)));

/** The same without the web view's own host: where the bundle's files are taken from. */
export const basePath = (dataDirectory: string, version: string): string =>
  new URL(bundleAddress(dataDirectory, version), location.href).pathname;

/** The same, below the data directory. */
export const bundleIndex = (version: string): string =>
  `${updateDirectoryName}/${bundleFolder(version)}/${www}/${index}`;

/**
 * Puts a new bundle beside the running one and makes it the page that the app opens from the next
 * start on. Whatever fails before that leaves the app as it is.
 */
export async function installBundle(
  files: AppFiles,
  dataDirectory: string,
  { Version = '', DownloadUrl = '', Md5 = '' }: ServerVersionInfo,
  onProgress?: OnTransfer,
): Promise<string> {
  const archive = await downloadZipFile(files, DownloadUrl, Md5, onProgress);
  if (!(await checkHcpZipFileMd5(archive, Md5, onProgress))) {
    await files.removeFile(archive);
    throw '更新失败，文件已损坏';
  }

  const folder = join(updateDirectoryName, bundleFolder(Version));
  if (await files.checkDirExists(folder)) {
    await files.removeRecursively(updateDirectoryName, bundleFolder(Version));
  }
  if (!(await files.createDir(folder))) throw `${folder} 创建失败`;
  await PluginHelper.Zip.unzip({
    zipFileName: archive,
    outputDirectory: join(dataDirectory, folder),
    callback: ({ total, loaded }) => onProgress?.({ total, loaded, taskDesc: '正在解压文件...' }),
  }).catch((error) => {
    logError('The update was not unpacked:', error);
    throw '解压文件失败';
  });

  const address = bundleAddress(dataDirectory, Version);
  await changeIndexPageBaseHref(files, `${folder}/${www}`, basePath(dataDirectory, Version));
  await saveStartPage(address);
  return address;
}

export async function saveStartPage(address: string): Promise<void> {
  try {
    await PluginHelper.Hcp.saveHcpPath({ path: address });
  } catch (error) {
    logError('The new start page was not saved:', error);
    throw '热更失败';
  }
}

/** The address of the stored archive. */
async function downloadZipFile(
  files: AppFiles,
  url: string,
  md5: string,
  onProgress?: OnTransfer,
): Promise<string> {
  const fresh = withQuery(url, { v: Date.now() }); // no cache may answer with an older archive
  try {
    const result = await files.downLoadFile(
      fresh,
      updateDirectoryName,
      updateZipFileName,
      onProgress,
      md5,
    );
    if (result?.nativePath) return result.nativePath;
  } catch (error) {
    logError('The update was not downloaded:', error);
  }
  throw ' zipFile 不存在';
}

async function checkHcpZipFileMd5(
  path: string,
  md5: string,
  onProgress?: OnTransfer,
): Promise<boolean> {
  if (!md5) return false;
  const { hash } = await PluginHelper.Hcp.getHash({ path, onProgress }).catch((error) => {
    logError('The update was not hashed:', error);
    return { hash: '' };
  });
  return hash === md5;
}

async function changeIndexPageBaseHref(
  files: AppFiles,
  folder: string,
  base: string,
): Promise<void> {
  const html = await files.readFileAsString(join(folder, index));
  if (!html) throw new Error('indexhtml 文件不存在，热更失败');
  const changed = withBase(html, base);
  if (leavesBundle(changed, base)) throw '热更失败';
  if (changed === html) return;
  if (!(await files.writeContentToFile(folder, index, changed))) throw '热更失败';
}
