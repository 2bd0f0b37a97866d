import { Injectable } from '@angular/core';
import { Observable, throwError } from 'rxjs';
import { RequestEntity } from './request-entity';

/** Sends backend calls to another domain, for developers; kept in memory only. */
export interface DebugDomain {
  name?: string;
  value: string;
  hasTestPrefix?: boolean;
  enableHttps?: boolean;
}

/** Finds a call's address, signs it and posts it. Screens and services call `ApiService`. */
@Injectable({ providedIn: 'root' })
export class ApiCoreService {
  curDebugDomain?: DebugDomain;

  /** Sends `Data` as the raw body, for uploads. */
  postBodyData<T>(
    _url: string,
    _request: RequestEntity,
    _contentType = 'image/jpeg',
    _fileName = '',
  ): Observable<T> {
    return throwError(() => new Error('Not built yet: postBodyData'));
  }
}
