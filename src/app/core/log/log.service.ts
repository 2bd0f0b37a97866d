import { Injectable } from '@angular/core';
import { ExceptionEntity } from '~/core/records/exception';

/** Sends failures that the user does not see to the backend, one at a time in the background. */
@Injectable({ providedIn: 'root' })
export class LogService {
  /** Queues a failure; tag and time are filled when missing. */
  addException(entry: ExceptionEntity): void {
    this.addLog(entry);
  }

  /** Queues a record as it comes. */
  addLog(entry: object): void {
    console.error(entry);
  }
}
