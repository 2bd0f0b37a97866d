import { Injectable } from '@angular/core';

/** The state of the app's frame: messages, titles, hand-overs between windows. */
@Injectable({ providedIn: 'root' })
export class AppService {
  /** The order channel: who books, and in which kind of app. */
  getChannel(): Promise<string> {
    return Promise.reject(new Error('Not built yet: getChannel'));
  }
}
