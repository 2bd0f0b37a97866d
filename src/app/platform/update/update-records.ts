/** The version service's answer for one app package and platform. */
export interface ServerVersionInfo {
  Version?: string;
  EnabledHcpUpdate?: boolean;
  EnabledAppUpdate?: boolean;
  /** The user may decline the update. */
  Ignore?: boolean;
  UpdateDescriptions?: string[];
  /** The archive of the screen bundle, and its hash. */
  DownloadUrl?: string;
  Md5?: string;
  /** The app package, and its hash. */
  ApkDownloadUrl?: string;
  ApkMd5?: string;
  /** Keep urging the user while an update is due. */
  ForceIntervalAppUpdateCheck?: boolean;
  IsShowThirdPartyLogin?: boolean;
  isShowVConsole?: boolean;
}

export interface TransferProgress {
  total?: number;
  loaded?: number;
  taskDesc?: string;
  nativePath?: string;
  hcpUpdateComplete?: boolean;
  url?: string;
}

export type OnTransfer = (progress: TransferProgress) => void;

export interface DownloadResult {
  hcpUpdateComplete: true;
  /** The full address of the stored file; empty in a browser, which keeps its downloads itself. */
  nativePath: string;
  total?: number;
  loaded?: number;
  url?: string;
}

export interface HcpCheckResult {
  isHcpCanUpdate: boolean;
  ignore?: boolean;
  updateDescriptions?: string[];
}

export interface AppUpdateCheckResult {
  isCanUpdate: boolean;
  ignore: boolean;
  updateDescriptions?: string[];
}

export interface VersionCheckResult {
  updateUrl: string;
  canUpdate: boolean;
  checkVersionDue: number;
  forceIntervalCheck: boolean;
}
