import { computed, Injectable, signal } from '@angular/core';
import type { InitializeBookReply } from '~/core/company/book-reply';
import type { IllegalReasonEntity, PassengerDto } from '~/core/records/booking';
import type { OrderTravelPayType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { TravellerEntry } from '~/travellers/traveller-entry';
import type { BookingProfile } from './booking-profile';
import type {
  CombindInfo,
  CostCenterChange,
  IllegalReasonChange,
  OrganizationChange,
  OutNumberChoice,
} from './combind-info';

/** What a form is made of. */
export interface BookingSource<Entry extends TravellerEntry> {
  readonly profile: BookingProfile<Entry>;
  /** The travellers for whom something is chosen. */
  readonly entries: readonly Entry[];
  readonly reply: InitializeBookReply;
}

export interface PayTypeOption {
  readonly label: string;
  readonly value: OrderTravelPayType;
}

const later = async (): Promise<never> => {
  throw '预订信息暂不能填写';
};

/**
 * The form in which company users book: a row for each traveller and what is chosen for him. One for
 * every product; a screen provides its own. Rows are replaced, never changed: screens show `rows` and
 * write through `update` and the operations named after what the user does.
 */
@Injectable()
export class CorporateBookingForm<Entry extends TravellerEntry = PassengerBookInfo> {
  readonly rows = signal<readonly CombindInfo<Entry>[]>([]);
  readonly reply = signal<InitializeBookReply | undefined>(undefined);
  readonly illegalReasons = computed<IllegalReasonEntity[]>(() => []);
  readonly expenseTypes = computed(() => this.reply()?.ExpenseTypes ?? []);
  /** The ways to pay on offer, and the one chosen for the whole order. */
  readonly orderTravelPayTypes = signal<readonly PayTypeOption[]>([]);
  readonly orderTravelPayType = signal<OrderTravelPayType | undefined>(undefined);
  /** The user has gone to his documents: the form has to be built anew when he is back. */
  readonly isManagentCredentails = signal(false);

  /** Builds the rows and the ways to pay; what was typed before is gone. */
  readonly initCombindInfos = (_source: BookingSource<Entry>): Promise<void> => later();

  /** Takes fees and insurances of another provider; all that was typed stays. */
  readonly takeOffers = (_reply: InitializeBookReply): void => undefined;

  /** Writes into a row, and into all of its account what these have in common. */
  readonly update = (_row: { id: string }, _change: Partial<CombindInfo<Entry>>): void => undefined;

  /** The travellers as the order carries them, without what is booked for them; in its order. */
  readonly passengers = (): { row: CombindInfo<Entry>; passenger: PassengerDto }[] => [];

  /** Loads the traveller's documents, once. */
  readonly onModify = (_row: CombindInfo<Entry>): Promise<void> => later();
  /** The same, then opens the choice. */
  readonly onChangeCredential = (
    _select: { open(): Promise<unknown> },
    _row: CombindInfo<Entry>,
  ): Promise<void> => later();
  readonly onSavecredential = (_document: CredentialsEntity, _row: CombindInfo<Entry>): void =>
    undefined;
  readonly onManagementCredentials = (_row: CombindInfo<Entry>): Promise<unknown> => later();

  readonly openApproverModal = (_row: CombindInfo<Entry>): Promise<void> => later();
  /** All rows follow. */
  readonly skipApproval = (_isSkipped: boolean): void => undefined;
  readonly searchOrganization = (_row: CombindInfo<Entry>): Promise<void> => later();
  readonly searchCostCenter = (_row: CombindInfo<Entry>): Promise<void> => later();
  readonly onSelectIllegalReason = (_row: CombindInfo<Entry>): Promise<void> => later();

  readonly onOrganizationChange = (_change: OrganizationChange, _row: CombindInfo<Entry>): void =>
    undefined;
  readonly onCostCenterChange = (_change: CostCenterChange, _row: CombindInfo<Entry>): void =>
    undefined;
  readonly onIllegalReason = (_change: IllegalReasonChange, _row: CombindInfo<Entry>): void =>
    undefined;
  readonly onSelectTravelNumber = (_choice: OutNumberChoice, _row: CombindInfo<Entry>): void =>
    undefined;

  /** The travellers of the row's account, with their document numbers. */
  readonly getGroupedTitle = (_row: CombindInfo<Entry>): string => '';
}
