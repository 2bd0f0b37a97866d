import { inject, Injectable } from '@angular/core';
import { from, Observable, switchMap } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { ResponseEntity } from '~/core/api/response-entity';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { userLoad } from '~/core/load/user-load';

/** The travel company and the shop that individual users book through. */
export interface TouristIds {
  TouristTmcId?: string;
  TouristMmsId?: string;
}

/** Host pages and links spell the start-up parameters in several ways. */
const spellings: Record<keyof TouristIds, readonly string[]> = {
  TouristTmcId: [
    'TouristTmcId',
    'touristTmcId',
    'TouristTmcid',
    'TouristtmcId',
    'touristtmcId',
    'touristtmcid',
  ],
  TouristMmsId: [
    'TouristMmsId',
    'TouristmmsId',
    'Touristmmsid',
    'touristmmsId',
    'touristMmsid',
    'touristmmsid',
  ],
};

/**
 * Names the individual user's travel company and shop on every request. A start-up parameter wins
 * over what the backend knows of this app; requests go out with empty ids when neither names one.
 */
@Injectable({ providedIn: 'root' })
export class PublicService {
  private readonly api = inject(ApiService);
  private readonly tmcService = inject(TmcService);
  private readonly known = userLoad(async () => {
    const request = new RequestEntity();
    request.Method = 'TmcApiHomeUrl-Home-Tourist';
    request.Data = { AppId: await this.getLaunchUrlAppId() };
    request.IsRedirctLogin = false;
    request.IsRedirctNoAuthorize = false;
    return this.api.getPromiseData<TouristIds | null>(request);
  });
  /** Ids that a caller set; they last as long as the user. */
  private readonly given: TouristIds = {};

  constructor() {
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => {
        this.setTmcId(undefined);
        this.setMmsId(undefined);
      });
  }

  async getLaunchUrl(): Promise<TouristIds> {
    const known = await this.known.get().catch(() => null); // asked again by the next request
    return {
      TouristTmcId: this.getTouristTmcIdFromQuery() || known?.TouristTmcId,
      TouristMmsId: this.getTouristMmsIdFromQuery() || known?.TouristMmsId,
    };
  }

  getLaunchUrlAppId(): Promise<string> {
    return CoreHelper.getAppPkg();
  }

  getTouristTmcIdFromQuery(): string {
    return startedWith('TouristTmcId');
  }

  getTouristMmsIdFromQuery(): string {
    return startedWith('TouristMmsId');
  }

  getTouristTmcId(): Promise<string | undefined> {
    return this.find('TouristTmcId');
  }

  getTouristMmsId(): Promise<string | undefined> {
    return this.find('TouristMmsId');
  }

  getMmsId(): Promise<string | undefined> {
    return this.getTouristMmsId();
  }

  setTmcId(id: string | undefined): void {
    this.given.TouristTmcId = id;
  }

  setMmsId(id: string | undefined): void {
    this.given.TouristMmsId = id;
  }

  /** Whether the id is known; later requests carry it among the start-up parameters. */
  async checkTouristTmcIdMmsId(kind: 'touristTmcId' | 'touristMmsId'): Promise<boolean> {
    try {
      const isShop = kind === 'touristMmsId';
      const id = await (isShop ? this.getTouristMmsId() : this.getTouristTmcId());
      CoreHelper.getQueryParamers()[isShop ? 'MmsId' : 'TmcId'] = id ?? '';
      return !!id && id !== '0';
    } catch (error) {
      console.error(error);
      return false;
    }
  }

  async addTouristTmcMmsIds(request: RequestEntity): Promise<void> {
    for (const field of ['tmcId', 'TmcId', 'tmcid', 'TMCId']) delete request[field];
    request['TmcId'] = (await this.getTouristTmcId()) ?? '';
    await this.AddMmsId(request);
  }

  async AddMmsId(request: RequestEntity): Promise<void> {
    request['MmsId'] = (await this.getTouristMmsId()) ?? '';
  }

  async getPromiseData<T>(request: RequestEntity): Promise<T> {
    await this.addIdsWithData(request);
    return this.api.getPromiseData<T>(request);
  }

  async getPromise<T>(request: RequestEntity): Promise<ResponseEntity<T>> {
    await this.addIdsWithData(request);
    return this.api.getPromise<T>(request);
  }

  getResponse<T>(request: RequestEntity): Observable<ResponseEntity<T>> {
    return from(this.addTouristTmcMmsIds(request)).pipe(
      switchMap(() => this.api.getResponse<T>(request)),
    );
  }

  /** The order channel: who books, and in which kind of app. */
  getChannel(): Promise<string> {
    return this.tmcService.getChannel();
  }

  /** Shakes a field that the user has to mend. */
  generateAnimation(element: HTMLElement): void {
    this.tmcService.generateAnimation(element);
  }

  private async find(name: keyof TouristIds): Promise<string | undefined> {
    return this.given[name] ?? (startedWith(name) || (await this.getLaunchUrl())[name]);
  }

  /** The company's id stands in the request's data, too. */
  private async addIdsWithData(request: RequestEntity): Promise<void> {
    await this.addTouristTmcMmsIds(request);
    const { Data, TmcId } = request;
    if (Data && typeof Data === 'object' && !Array.isArray(Data)) request.Data = { ...Data, TmcId };
  }
}

function startedWith(name: keyof TouristIds): string {
  const started = CoreHelper.getQueryParamers();
  const spelling = spellings[name].find((key) => started[key]);
  return spelling ? String(started[spelling]) : '';
}
