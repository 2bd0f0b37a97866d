import { CoreHelper } from '~/core/helper/core-helper';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { type AppFiles, join } from './app-files';
import { packageFile, updateDirectoryName } from './update-names';
import type { OnTransfer } from './update-records';

interface WantedPackage {
  version: string;
  url: string;
  md5: string;
}

/** The path of the checked package, or null. A complete one from an earlier try is taken again. */
export async function downloadApk(
  files: AppFiles,
  dataDirectory: string,
  { version, url, md5 }: WantedPackage,
  onProgress?: OnTransfer,
): Promise<string | null> {
  const folder = join(dataDirectory, updateDirectoryName);
  const path = join(folder, packageFile(version));
  const isIntact = (file: string) =>
    checkApkMd5(file, md5, ({ total, loaded }) =>
      onProgress?.({ total, loaded, taskDesc: '正在校验下载的app，请稍后' }),
    );

  onProgress?.({ total: 100, loaded: 20, taskDesc: '正在初始化应用...' });
  if ((await files.checkPathOrFileExists(path)) && (await isIntact(path))) {
    onProgress?.({ total: 100, loaded: 100, taskDesc: '应用初始化完成...' });
    return path;
  }

  // Bundles lie in the same folder, and one of them may be running.
  for (const { name } of await files.listDirFiles(updateDirectoryName)) {
    if (name.endsWith('.apk')) await files.removeFile(join(folder, name));
  }
  const stored = await files.downLoadFile(url, folder, packageFile(version), onProgress);
  if (!stored?.nativePath) return null;
  return (await isIntact(stored.nativePath)) ? stored.nativePath : null;
}

/** Whether a package is the one that the server means; one without a hash never is. */
export async function checkApkMd5(
  path: string,
  md5: string,
  onProgress?: OnTransfer,
): Promise<boolean> {
  if (!CoreHelper.isApp()) return true;
  const { hash } = await PluginHelper.Hcp.getHash({
    path,
    onProgress: ({ total, loaded }) =>
      onProgress?.({ total, loaded, taskDesc: '正在校验，请稍后' }),
  });
  return !!md5 && hash === md5;
}
