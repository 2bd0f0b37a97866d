import { inject, Injectable, injectAsync } from '@angular/core';
import type { Params } from '@angular/router';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';
import { CoreHelper } from '~/core/helper/core-helper';
import { forEachUser } from '~/core/identity/current-identity';
import { documentFor } from '~/core/member/product-documents';
import { FlightHotelTrainType } from '~/core/records/enums';
import type { CredentialsEntity, StaffEntity } from '~/core/records/people';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { Company } from './company';
import { needsTravelForm } from './company-rules';
import { HrService } from './hr.service';
import { StaffDocuments } from './staff-documents';
import { daysOfForm, type FormDays } from './travel-form-days';
import { getTravelFormNumberFromQueryParamers } from './travel-form-number';
import { addCredential } from './travel-form-travellers';

const products = {
  flight: FlightHotelTrainType.Flight,
  hotel: FlightHotelTrainType.Hotel,
  train: FlightHotelTrainType.Train,
};
export type TravelFormTag = keyof typeof products;

export interface TravelFormResult {
  tag: TravelFormTag;
  /** Searches need a travel form. */
  hasSearchTravelFormId?: boolean;
  /** What the user chose; missing when he left. */
  result?: TravelUrlInfo[];
}

/** Whose travel forms are wanted; without any value those of the logged-in staff member. */
export interface TravelNumberRequest {
  staffNumber?: string | null;
  staffOutNumber?: string | null;
  name?: string | null;
  AccountId?: string;
  outNumberName?: string;
}

export type TravelType = 'Flight' | 'Hotel' | 'Train' | null;

/** The travel forms of one staff member, or why there are none. */
export interface TravelNumberAnswer {
  Data: TravelUrlInfo[] | null;
  Message?: string;
}

/** Approved travel applications, which a company may require before its staff book. */
@Injectable({ providedIn: 'root' })
export class TravelForms {
  private readonly api = inject(ApiService);
  private readonly company = inject(Company);
  private readonly hrService = inject(HrService);
  private readonly documents = inject(StaffDocuments);
  private readonly chooser = injectAsync(() =>
    import('./travel-form-chooser').then(({ TravelFormChooser }) => TravelFormChooser),
  );

  /** The forms that were loaded for the user: a booking names its own by the id alone. */
  private readonly known = new Map<string, TravelUrlInfo>();

  /** Whether the question for a travel form may still come; true again with the next booking. */
  isShowTravelWin = true;

  constructor() {
    forEachUser(() => this.known.clear());
  }

  /** What a journey hands on to the stay after it: the travel form, and when it ends or goes on. */
  afterJourney(
    { travelFormId, travelNumber }: Pick<StaffEntity, 'travelFormId' | 'travelNumber'> = {},
    goesOn?: string,
  ): Params {
    return { travelFormId, travelNumber, endDate: goesOn ?? this.daysOf(travelFormId)?.last };
  }

  /** Where they are not known, nothing. */
  private daysOf(travelFormId?: string): FormDays | undefined {
    const form = this.known.get(String(travelFormId));
    return form && daysOfForm(form);
  }

  private remember(forms: readonly TravelUrlInfo[]): void {
    for (const form of forms) {
      if (form.TravelFormId) this.known.set(String(form.TravelFormId), form);
    }
  }

  /** The travel forms of one staff member, with the number that he goes by. */
  readonly getStaffTravelNumber = async ({
    isShowLoading: IsShowLoading,
    ...request
  }: TravelNumberRequest & { travelType: TravelType; isShowLoading?: boolean }): Promise<{
    key: string;
    value: TravelNumberAnswer;
  }> => {
    const { staffNumber, outNumberName = 'TravelNumber' } = request;
    const own = staffNumber ? undefined : await this.hrService.getStaffAsync();
    const key = staffNumber || own?.StaffNumber || '';
    const data = { ...request, staffNumber: key, outNumberName };
    const Data = await this.api.getPromiseData<TravelUrlInfo[] | null>(
      requestFor(Methods.travelNumbers, data, { IsShowLoading }),
    );
    this.remember(Data ?? []);
    return { key, value: { Data } };
  };

  /** Answers by staff number; one that fails says why. */
  readonly getStaffsTravelNumbers = async (
    requests: TravelNumberRequest[],
    travelType: TravelType,
    isShowLoading = true,
  ): Promise<Record<string, TravelNumberAnswer>> => {
    const answers = await Promise.all(
      requests.map(async (request): Promise<[string, TravelNumberAnswer]> => {
        try {
          const { key, value } = await this.getStaffTravelNumber({
            ...request,
            travelType,
            isShowLoading,
          });
          return [key, value];
        } catch (failure) {
          const Message = CoreHelper.reasonOf(failure);
          return [request.staffNumber ?? '', { Data: null, Message }];
        }
      }),
    );
    return Object.fromEntries(answers.reverse()); // of two answers for one number the first stays
  };

  readonly isSearchHasTravelFormId = async (): Promise<boolean> =>
    !this.company.isAgent() && needsTravelForm(await this.company.getTmc());

  /**
   * Whether the user has to choose a travel form before the search; nothing when he left the question
   * unanswered.
   */
  readonly checkIfShouldAddTravelNumberPassenger = async (
    bookInfos: readonly { passenger?: StaffEntity }[],
  ): Promise<boolean | undefined> => {
    if (this.company.isAgent() || !this.isShowTravelWin) return false;
    const isChosen = bookInfos.some(
      ({ passenger }) => passenger?.travelFormId || passenger?.travelNumber,
    );
    if (isChosen || !(await this.isSearchHasTravelFormId())) return false;
    if (getTravelFormNumberFromQueryParamers()) return true; // the app was started with one
    const answer = await CoreHelper.alert(
      '根据差旅要求，出差预订需要先填写出差申请单，审批流程走完后才可预订',
      true,
      '选择申请单预订',
      '继续查询',
    );
    return answer === null ? undefined : (this.isShowTravelWin = answer);
  };

  /**
   * Nothing is chosen when the forms cannot be had, of which the user hears: he may try again. When the
   * app was started with a form there is no question: `mapping` tells what is chosen.
   */
  readonly selectAndAddTravelForm = async (
    tag: TravelFormTag,
    mapping: (forms: TravelUrlInfo[]) => TravelUrlInfo[] = (forms) => forms,
  ): Promise<TravelFormResult> => {
    const answer: TravelFormResult = { tag };
    try {
      answer.hasSearchTravelFormId = await this.isSearchHasTravelFormId();
      if (!answer.hasSearchTravelFormId) return answer;
      const own = await this.getStaffTravelNumber({ travelType: null, isShowLoading: true });
      const forms = mapping(own.value.Data ?? []);
      if (getTravelFormNumberFromQueryParamers()) {
        await this.checkAndInitPassengerCredential(forms, products[tag]);
        return { ...answer, result: forms };
      }
      const { result } = await this.checkAndProcessSearchHasTravelFormId(tag, forms);
      return result ? { ...answer, result } : answer;
    } catch (failure) {
      void CoreHelper.alert(failure);
      return answer;
    }
  };

  readonly checkAndProcessSearchHasTravelFormId = async (
    tag: TravelFormTag,
    travelItems: TravelUrlInfo[],
  ): Promise<TravelFormResult> => {
    const hasSearchTravelFormId = await this.isSearchHasTravelFormId();
    if (!hasSearchTravelFormId) return { tag, hasSearchTravelFormId };
    const maxSelectCount = tag === 'hotel' ? 1 : Infinity;
    const tip = tag === 'hotel' ? `目前酒店预订最多只能添加${maxSelectCount}人` : '';
    await this.checkAndInitPassengerCredential(travelItems, products[tag]);
    const chooser = await this.chooser();
    const result = await chooser.choose({ travelItems, maxSelectCount, tip });
    this.remember(result ?? []); // he may have scanned another one
    return { tag, hasSearchTravelFormId, ...(result && { result }) };
  };

  /** Fills in the documents of the forms' travellers, such as the product takes. */
  readonly checkAndInitPassengerCredential = async (
    forms: TravelUrlInfo[],
    product?: FlightHotelTrainType,
  ): Promise<void> => {
    const travellers = forms
      .flatMap(({ Passengers = [], EndDate }) => Passengers.map((one) => ({ one, EndDate })))
      .filter(({ one }) => !one.Number && one.AccountId);
    const fill = async ({ one, EndDate }: (typeof travellers)[number]) => {
      const id = one.AccountId!;
      // Who cannot be looked up keeps nobody else from travelling.
      const found = await this.documents
        .getPassengerCredentials([id], true)
        .catch((): Record<string, CredentialsEntity[]> => ({}));
      addCredential(one, documentFor(product, found[id] ?? [], EndDate));
    };
    await Promise.all(travellers.map(fill));
  };
}
