// Plugins of the phone bridge whose native side alone is packaged with the app.

/** The camera preview lies behind the web view: hide its background to see it. */
export interface BarcodeScannerPlugin {
  prepare(): Promise<void>;
  /** Nothing at all when the user has left a scanner that covers the app. */
  startScan(): Promise<{ content?: string } | undefined>;
  stopScan(): Promise<void>;
  pauseScanning(): Promise<void>;
  resumeScanning(): Promise<void>;
  showBackground(): Promise<void>;
  hideBackground(): Promise<void>;
  enableTorch(): Promise<void>;
  disableTorch(): Promise<void>;
  /** `force` asks the user when he has not decided yet. */
  checkPermission(options?: { force?: boolean }): Promise<{ granted?: boolean }>;
  openAppSettings(): Promise<void>;
}

/** Key-value storage in the phone's own settings. */
export interface StoragePlugin {
  get(options: { key: string }): Promise<{ value: string | null }>;
  set(options: { key: string; value: string }): Promise<void>;
  remove(options: { key: string }): Promise<void>;
}

/** The phone's encrypted store, for what lets somebody in. */
export interface SecureStoragePlugin {
  /** Rejects when the key holds nothing. */
  get(options: { key: string }): Promise<{ value: string }>;
  set(options: { key: string; value: string }): Promise<unknown>;
  /** Rejects when the key holds nothing. */
  remove(options: { key: string }): Promise<unknown>;
}

/** Shows a stored document in whatever app the phone has for it. */
export interface FileViewerPlugin {
  openDocumentFromLocalPath(options: { path: string }): Promise<void>;
}

/** Speaks through the phone's own voice. */
export interface SpeechPlugin {
  speak(options: SpeechOptions): Promise<void>;
  stop(): Promise<unknown>;
  checkLanguage(): Promise<unknown>;
  /** Opens the system's installation of a voice. */
  openInstallTts(): Promise<unknown>;
}

export interface SpeechOptions {
  text: string;
  locale: string;
  rate: number;
}

/** The number on the app's icon. */
export interface BadgePlugin {
  clear(): Promise<void>;
}

export interface SettingsPlugin {
  /** Opens a page of the phone's settings. */
  open(options: { optionAndroid: string; optionIOS: string }): Promise<unknown>;
}
