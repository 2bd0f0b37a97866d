import { computed, inject, signal } from '@angular/core';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { CoreHelper } from '~/core/helper/core-helper';
import type { FlightHotelTrainType } from '~/core/records/enums';
import type { StaffEntity } from '~/core/records/people';
import { QlvService, type TravelCodePassenger } from '../qlv.service';
import { entriesOf } from './form-entries';

/** What a search sets up: any product's booking. */
export interface SearchedBooking {
  getBookInfos(): readonly TravellerEntry[];
  setBookInfosSource(entries: readonly TravellerEntry[]): void;
  removeAllBookInfos(): void;
  /** Gives who books only for himself his own entry, if there is none. */
  initSelfBookTypeBookInfos(): Promise<void>;
}

/**
 * The travel form that a search was opened for. In the booking it stands in place of its travellers
 * until the search takes it over. For the fields of screens.
 */
export class OpenedForm {
  private readonly qlvService = inject(QlvService);
  private readonly form = signal<Pick<StaffEntity, 'travelFormId' | 'travelNumber'> | undefined>(
    undefined,
  );

  /** Who is known to be on the form; the user chooses among them. */
  readonly travellers = signal<TravelCodePassenger[]>([]);
  /** Nobody is known to be on it: whoever is chosen the usual way travels on the form. */
  readonly isForAnybody = computed(() => !!this.form() && !this.travellers().length);

  constructor(
    private readonly booking: SearchedBooking,
    private readonly forType: FlightHotelTrainType,
  ) {}

  /** Takes the form over from the booking, if it has another one than the search. */
  take(): void {
    const all = this.booking.getBookInfos();
    const onForm = all.find(({ passenger }) => passenger.travelFormId)?.passenger;
    const { travelFormId, travelNumber } = onForm ?? {};
    if (!travelFormId || travelFormId === this.form()?.travelFormId || isChange(all)) return;
    this.form.set({ travelFormId, travelNumber });
    this.travellers.set(
      withoutRepeated(this.qlvService.getTravelFormPassengers(travelFormId, this.forType)),
    );
    this.booking.removeAllBookInfos();
  }

  /** Puts the travellers into the booking; false when the user has still to say who they are. */
  async settle(): Promise<boolean> {
    this.take();
    const form = this.form();
    if (!form || isChange(this.booking.getBookInfos())) return true;
    if (this.isForAnybody()) await this.booking.initSelfBookTypeBookInfos();
    const booked = this.booking.getBookInfos();
    const entries = this.isForAnybody()
      ? this.onForm(booked)
      : entriesOf(
          this.travellers().filter(({ isSelected }) => isSelected),
          booked,
        );
    if (entries.length) this.booking.setBookInfosSource(entries);
    else void CoreHelper.alert('请选择出差人');
    return !!entries.length;
  }

  /** The travellers as they travel on the form. */
  onForm<Entry extends TravellerEntry>(entries: readonly Entry[]): Entry[] {
    return entries.map((one) => ({ ...one, passenger: { ...one.passenger, ...this.form() } }));
  }
}

/** A ticket is changed for those who have it. */
const isChange = (entries: readonly TravellerEntry[]): boolean =>
  entries.some(({ exchangeInfo }) => exchangeInfo);

/** Two codes that are the same for a product make one traveller. */
const withoutRepeated = (travellers: TravelCodePassenger[]): TravelCodePassenger[] => [
  ...new Map(travellers.map((one) => [`${one.Number} ${one.travelCode}`, one])).values(),
];
