import type {
  CapacitorBarcodeScannerOptions,
  CapacitorBarcodeScannerPlugin,
} from '@capacitor/barcode-scanner';
import { registerPlugin } from '@capacitor/core';
import type { BarcodeScannerPlugin, SettingsPlugin } from './bridge-plugins';

// Only the native sides: the package's browser side is large, and a browser never scans.
const scanner = registerPlugin<CapacitorBarcodeScannerPlugin>('CapacitorBarcodeScanner');
const settings = registerPlugin<SettingsPlugin>('NativeSettings');

const options = {
  hint: 17, // every kind of code
  scanInstructions: ' ',
  scanButton: false,
  scanText: ' ',
  cameraDirection: 1, // back
  scanOrientation: 3, // as the phone is held
} satisfies CapacitorBarcodeScannerOptions;

const cancelled = 'OS-PLUG-BARC-0006';

const nothing = async () => undefined;

const permissions = ['camera' as const];
const camera = async () => (await import('@capacitor/camera')).Camera;

/** The packaged scanner covers the app with a screen of its own, which has the torch and the way out. */
export const barcodeScanner: BarcodeScannerPlugin = {
  async prepare() {
    await (await camera()).requestPermissions({ permissions });
  },
  async startScan() {
    try {
      return { content: (await scanner.scanBarcode(options)).ScanResult };
    } catch (failure) {
      if ((failure as { code?: string }).code === cancelled) return undefined;
      throw failure;
    }
  },
  stopScan: nothing,
  pauseScanning: nothing,
  resumeScanning: nothing,
  showBackground: nothing,
  hideBackground: nothing,
  enableTorch: nothing,
  disableTorch: nothing,
  async checkPermission({ force = false } = {}) {
    const plugin = await camera();
    const state = await (force
      ? plugin.requestPermissions({ permissions })
      : plugin.checkPermissions());
    return { granted: state.camera === 'granted' };
  },
  async openAppSettings() {
    await settings.open({ optionAndroid: 'application_details', optionIOS: 'app' });
  },
};
