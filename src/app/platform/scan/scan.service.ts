import { Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';

/** Reads codes by the phone's camera, and hands on what they hold. */
@Injectable({ providedIn: 'root' })
export class ScanService {
  private readonly results = new Subject<string>();

  getScanResultSource(): Observable<string> {
    return this.results;
  }

  setScanResultSource(text: string): void {
    this.results.next(text);
  }

  /** The text of the code before the camera. */
  scan(): Promise<string> {
    return Promise.reject(new Error('扫码功能暂未开放'));
  }
}
