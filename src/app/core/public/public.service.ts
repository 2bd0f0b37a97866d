import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { ResponseEntity } from '~/core/api/response-entity';

/** The travel company and the shop that individual users book through. */
export interface TouristIds {
  TouristTmcId?: string;
  TouristMmsId?: string;
}

const absent = () => Promise.reject('个人用户服务尚未接入');

/** Names the individual user's travel company and shop on every request. */
@Injectable({ providedIn: 'root' })
export class PublicService {
  private readonly api = inject(ApiService);

  getLaunchUrl(): Promise<TouristIds> {
    return absent();
  }

  getLaunchUrlAppId(): Promise<string> {
    return absent();
  }

  getTouristTmcIdFromQuery(): string {
    return '';
  }

  getTouristMmsIdFromQuery(): string {
    return '';
  }

  getTouristTmcId(): Promise<string | undefined> {
    return absent();
  }

  getTouristMmsId(): Promise<string | undefined> {
    return absent();
  }

  getMmsId(): Promise<string | undefined> {
    return this.getTouristMmsId();
  }

  /** Whether the id is known; puts it into the start-up parameters for later requests. */
  checkTouristTmcIdMmsId(kind: 'touristTmcId' | 'touristMmsId'): Promise<boolean> {
    void kind;
    return absent();
  }

  addTouristTmcMmsIds(request: RequestEntity): Promise<void> {
    void request;
    return absent();
  }

  AddMmsId(request: RequestEntity): Promise<void> {
    void request;
    return absent();
  }

  getPromiseData<T>(request: RequestEntity): Promise<T> {
    return this.api.getPromiseData<T>(request);
  }

  getPromise<T>(request: RequestEntity): Promise<ResponseEntity<T>> {
    return this.api.getPromise<T>(request);
  }

  getResponse<T>(request: RequestEntity): Observable<ResponseEntity<T>> {
    return this.api.getResponse<T>(request);
  }

  /** The order channel: who books, and in which kind of app. */
  getChannel(): Promise<string> {
    return absent();
  }

  /** Shakes a field that the user has to mend. */
  generateAnimation(element: HTMLElement): void {
    void element;
  }
}
