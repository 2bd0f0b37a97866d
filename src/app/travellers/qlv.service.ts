import { inject, Injectable } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { SecureStore } from '~/core/helper/secure-store';
import { currentIdentity } from '~/core/identity/current-identity';
import type { FlightHotelTrainType } from '~/core/records/enums';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { StorageService } from '~/core/storage/storage.service';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { CalendarOptions, DayModel } from '~/pickers/calendar/day-model';
import { codeFor, toggleTraveller, TravelCodePassenger } from './travel-form/travel-codes';
import { withName } from './travel-form/travel-form-trips';

export type { TravelCodePassenger };

interface TravelFormCache {
  travelformId?: string;
  /** Who was told of the form; nobody else finds its travellers here. */
  user: string;
  travelCodePassengers: Map<string, TravelCodePassenger[]>;
}

/** What the login remembers. */
export interface RememberedLogin {
  name?: string;
  password?: string;
  isRemember?: boolean;
}

/** What the screens of the product's own style share: travellers of travel forms, the remembered login. */
@Injectable({ providedIn: 'root' })
export class QlvService {
  private readonly calendarService = inject(CalendarService);
  private readonly storage = inject(StorageService);
  private readonly identity = currentIdentity();

  /** The travellers of each travel form by their travel code. */
  canSelectTravelPassengers?: TravelFormCache[];

  /** Takes in the forms' travellers, and completes each form's dates and places. */
  initTrips(travelForms?: TravelUrlInfo[] | null): void {
    const cache = (this.canSelectTravelPassengers ??= []);
    for (const form of travelForms ?? []) {
      let entry = this.cached(form.TravelFormId);
      if (!entry) {
        const { TravelFormId: travelformId } = form;
        entry = { travelformId, user: this.user(), travelCodePassengers: new Map() };
        cache.push(entry);
      }
      if (!form.Extensions) continue;
      addByCode(entry.travelCodePassengers, form);
      const contents = (tag: string) =>
        form.Extensions!.filter(({ Tag }) => Tag === tag).map(({ Content }) => Content ?? '');
      form.StartDate = contents('StartDate')[0];
      form.EndDate = contents('EndDate')[0];
      form.Trips = [...new Set(contents('Address'))];
    }
  }

  /** Fresh copies, nobody chosen yet. Who has two codes on the form is there twice. */
  getTravelFormPassengers(
    travelFormId: string,
    forType: FlightHotelTrainType,
  ): TravelCodePassenger[] {
    return [...(this.cached(travelFormId)?.travelCodePassengers.values() ?? [])]
      .flat()
      .map((one) => ({ ...one, travelCode: codeFor(forType, one.travelCode) }));
  }

  /** Chooses a traveller or lets him go; sets `isSelected` and `disabled` on every one of the list. */
  onSelectCanSelectPassenger(
    passengers?: TravelCodePassenger[],
    passenger?: TravelCodePassenger,
  ): void {
    if (passengers && passenger) toggleTraveller(passengers, passenger);
  }

  // The remembered login

  getCachKey(name: string): string {
    return `key_for_qlv_cache${name}`;
  }

  async isRememberPassword(): Promise<boolean> {
    const flag = await this.storage.get<unknown>(this.getCachKey('is_remember_password'));
    return [true, 1, '1'].includes(flag as boolean);
  }

  /** The password goes into the phone's protected store; a browser has none and forgets it. */
  async onRememberPassword(entry?: RememberedLogin): Promise<void> {
    await this.storage.set(this.getCachKey('is_remember_password'), entry?.isRemember);
    if (!entry?.name || !SecureStore.available()) return;
    await SecureStore.set(this.getCachKey(entry.name), entry.password ?? '');
  }

  async cacheLatestLoginUser(name: string): Promise<void> {
    await this.storage.set(this.getCachKey('getLatestLoginUsers'), name);
  }

  async getLatestLoginUsers(): Promise<{
    name: string;
    password: string;
    isRememberPassword: boolean;
  }> {
    const name = (await this.storage.get<string>(this.getCachKey('getLatestLoginUsers'))) ?? '';
    return {
      name,
      password: name && (await this.password(this.getCachKey(name))),
      isRememberPassword: await this.isRememberPassword(),
    };
  }

  // Openers

  /** Nothing when the calendar is closed from outside. */
  openCalendarQlv(options: CalendarOptions): Promise<DayModel[] | undefined> {
    return this.calendarService.openCalendarQlv(options);
  }

  openPrivacyPage(): void {
    void CoreHelper.openPrivacyPage({
      isOpenAsModal: true,
      title: '隐私政策',
      isEnableCheckIfCanBack: false,
    });
  }

  private cached(id: string | undefined): TravelFormCache | undefined {
    const user = this.user();
    return this.canSelectTravelPassengers?.find(
      (entry) => entry.user === user && isSame(entry.travelformId, id),
    );
  }

  private user(): string {
    const { Id, Numbers } = this.identity() ?? {};
    return JSON.stringify([Id, Numbers]);
  }

  /** Older versions kept the password in the plain store: it moves, or is lost in a browser. */
  private async password(key: string): Promise<string> {
    const plain = await this.storage.get<string>(key);
    if (plain) {
      if (SecureStore.available()) await SecureStore.set(key, plain);
      await this.storage.set(key, undefined);
    }
    return SecureStore.available() ? ((await SecureStore.get(key)) ?? '') : '';
  }
}

/** Ids arrive as text or number. */
const isSame = (a: unknown, b: unknown): boolean => String(a) === String(b);

function addByCode(byCode: Map<string, TravelCodePassenger[]>, form: TravelUrlInfo): void {
  const { TravelFormId: travelFormId, TravelNumber: travelNumber } = form;
  for (const { Tag, Number, Content: travelCode } of form.Extensions ?? []) {
    // Without a document nobody can be told from the others.
    const traveller = Number && form.Passengers?.find((one) => one.Number === Number);
    if (Tag !== 'TravelCode' || !travelCode || !traveller) continue;
    const list = byCode.get(travelCode) ?? [];
    byCode.set(travelCode, list);
    if (list.some((one) => one.Number === Number)) continue;
    list.push({ ...withName(traveller), travelFormId, travelNumber, travelCode });
  }
}
