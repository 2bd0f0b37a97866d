/*
 * Fits the packaged scanner and the camera's permissions to the app's own scanner interface. One
 * call of startScan opens the scanner and resolves with the scanned text, so the steps for
 * stopping, pausing, torch and background have nothing left to do and just resolve.
 */
import type { CapacitorBarcodeScannerOptions } from '@capacitor/barcode-scanner';
import type { BarcodeScannerPlugin } from './bridge-plugins';
import type { PackagedPlugins, PhonePlugins } from './phone-bridge';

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

/** The packaged scanner covers the app with a screen of its own, which has the torch and the way out. */
export const barcodeScanner = ({
  Camera,
  CapacitorBarcodeScanner,
  NativeSettings,
}: PackagedPlugins & Pick<PhonePlugins, 'Camera'>): BarcodeScannerPlugin => ({
  async prepare() {
    await Camera.requestPermissions({ permissions });
  },
  async startScan() {
    try {
      return { content: (await CapacitorBarcodeScanner.scanBarcode(options)).ScanResult };
    } catch (failure) {
      // Leaving the scanner is no error: the caller gets undefined. Other failures are passed on,
      // so the two can be told apart.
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
  // Without an argument the state is only read; with force the system may ask the user. Only
  // "granted" counts, so a state of "prompt" gives false.
  async checkPermission({ force = false } = {}) {
    const state = await (force
      ? Camera.requestPermissions({ permissions })
      : Camera.checkPermissions());
    return { granted: state.camera === 'granted' };
  },
  async openAppSettings() {
    await NativeSettings.open({ optionAndroid: 'application_details', optionIOS: 'app' });
  },
});
