// How the files of updates are named, below the app's data directory.

export const updateDirectoryName = 'update';
export const downloadFileDirName = 'downloadFileDir';
export const updateZipFileName = 'update.zip';
/** The one folder in a bundle's archive. */
export const www = 'www';

const underscored = (version: string): string => version.replaceAll('.', '_');

export const bundleFolder = (version: string): string => `${www}_${underscored(version)}`;
export const packageFile = (version: string): string => `${underscored(version)}.apk`;

/** The version that an address or file name carries: 3.6.12 for "…/www_3_6_12/www/index.html". */
export const versionIn = (text: string): string =>
  /\d+_\d+_\d+/.exec(text)?.[0].replaceAll('_', '.') ?? '';
