import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { type AppFiles, join } from './app-files';
import { leavesBundle } from './base-href';
import { basePath, bundleIndex, saveStartPage } from './hot-update';
import { bundleFolder, packageFile, updateDirectoryName, versionIn } from './update-names';
import { isPackageUpdate, sameLine } from './versions';

/** Which bundle this run has already asked the phone to open; gone when the app ends. */
const openedKey = 'opened-bundle';

/** The bundles that updates have put beside the packaged one: which runs, which opens next. */
export class Bundles {
  constructor(private readonly files: AppFiles) {}

  /** The version that an update has put in place; empty for the packaged bundle. */
  get saved(): string {
    return CoreHelper.getStorage(SmallKeys.hcpVersion, '');
  }

  set saved(version: string) {
    CoreHelper.setStorage(SmallKeys.hcpVersion, version);
  }

  /** A package of another line brings its own bundle; one of the old line would not fit it. */
  async forgetOutdated(): Promise<void> {
    const installed = await CoreHelper.getAppVersion();
    if (this.saved && installed && !sameLine(this.saved, installed)) await this.forget();
  }

  /** Opens the saved bundle when another one runs; at most once, or it could go round for ever. */
  async openSaved(): Promise<boolean> {
    const { saved } = this;
    if (!saved || saved === (await CoreHelper.getRunningVersion())) return false;
    if (sessionStorage.getItem(openedKey) === saved) return false;
    const page = await this.files.readFileAsString(bundleIndex(saved));
    const directory = await PluginHelper.Filesystem.getDataDirectory();
    // With a new package iOS may move the app's folder: the bundle looks for its files in the old one.
    if (!page || leavesBundle(page, basePath(directory, saved))) {
      await this.forget();
      return false;
    }
    sessionStorage.setItem(openedKey, saved);
    await PluginHelper.Hcp.openHcpPage({ path: '' });
    return true;
  }

  /** Leaves the running bundle, the one to open next and packages still to be installed. */
  async tidy(): Promise<void> {
    const installed = await CoreHelper.getAppVersion();
    const kept = [await CoreHelper.getRunningVersion(), this.saved].map(bundleFolder);
    const directory = await PluginHelper.Filesystem.getDataDirectory();
    const folder = join(directory, updateDirectoryName);
    for (const { name } of await this.files.listDirFiles(updateDirectoryName)) {
      const version = versionIn(name);
      const isWanted = name === packageFile(version) && isPackageUpdate(version, installed);
      if (isWanted || kept.includes(name)) continue;
      if (name.includes('.')) await this.files.removeFile(join(folder, name));
      else await this.files.removeRecursively(updateDirectoryName, name);
    }
  }

  private async forget(): Promise<void> {
    this.saved = '';
    await saveStartPage('').catch(() => undefined);
  }
}
