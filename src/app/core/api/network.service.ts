import { Injectable } from '@angular/core';

/** What the web view knows of the connection; the keys stand in the error log. */
export type ConnectionFacts = Record<string, unknown>;

/** Whether there is a network, and the help for a user who has none. */
@Injectable({ providedIn: 'root' })
export class NetworkService {
  isNetworkOnline?: boolean;

  getNetWorkConnection(): ConnectionFacts {
    return {};
  }

  /** Explains a missing network, once at a time and only when a test confirms it. */
  promptNetworkTip(): Promise<void> {
    return Promise.reject(new Error('Not built yet: promptNetworkTip'));
  }
}
