import { Injectable } from '@angular/core';

/** Reads codes with the camera. */
@Injectable({ providedIn: 'root' })
export class ScanService {
  /** The text of the code; nothing when the user leaves the scanner. */
  readonly getScanResultAsync = (): Promise<string | undefined> =>
    Promise.reject(new Error('扫码功能尚未开放'));
}
