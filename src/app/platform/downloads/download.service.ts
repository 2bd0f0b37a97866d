import { Injectable } from '@angular/core';

/** Downloads files for the user and shows how far they are. */
@Injectable({ providedIn: 'root' })
export class DownloadService {
  /** Starts a download, or finds the one of this address, and shows the list. */
  downloadFile(_url: string, _name: string): Promise<void> {
    return Promise.reject(new Error('Not built yet: downloadFile'));
  }
}
