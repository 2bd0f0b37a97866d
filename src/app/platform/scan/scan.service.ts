import { Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';

/** Reads codes with the camera, and hands on what they hold. */
@Injectable({ providedIn: 'root' })
export class ScanService {
  private readonly results = new Subject<string>();

  getScanResultSource(): Observable<string> {
    return this.results;
  }

  setScanResultSource(text: string): void {
    this.results.next(text);
  }

  /** The text of the code; nothing when the user leaves the scanner. */
  readonly getScanResultAsync = (): Promise<string | undefined> =>
    Promise.reject(new Error('扫码功能尚未开放'));
}
