import { computed, Directive, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { InputCustomEvent } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmark, chevronForward, helpCircleOutline, personAddOutline } from 'ionicons/icons';
import { IndividualBooking } from '~/booking/individual/individual-booking';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { WaitingCheckPayComponent } from '~/core/pay/waiting-check-pay/waiting-check-pay.component';
import { CredentialsType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import type { HotelBookInfo, PublicHotelReply } from '~/hotel/model/hotel-records';
import {
  getBreakfast,
  getInstantConfirmation,
  getRoomRateRule,
  getRoomRateRuleMessage,
} from '~/hotel/rules/room-plan';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { AddNumberComponent } from '~/widgets/add-number/add-number.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';
import { PriceBarComponent } from '~/widgets/booking/price-bar.component';
import { PriceSheetComponent } from '~/widgets/booking/price-sheet.component';
import { SelectProviderComponent } from '~/widgets/booking/select-provider.component';
import { CardGuaranteeComponent } from '../guarantee/card-guarantee.component';
import { RoomNotesComponent } from '../parts/room-notes.component';
import { reminderOf } from '../rules/room-texts';
import type { ArrivalTime } from './arrival-times';
import { hotelBookLook } from './book-looks';
import { mostRooms, PublicHotelForm } from './public-hotel-form';
import { cardId, deductionOf, PublicHotelProduct } from './public-hotel-product';
import type { RoomGuest } from './room-guests';

addIcons({
  checkmark,
  chevronForward,
  helpCircleOutline,
  personAddOutline,
});

export const publicHotelBookParts = [
  AddNumberComponent,
  AmountPipe,
  BackButtonComponent,
  BookingSheetComponent,
  CardGuaranteeComponent,
  CredentialPipe,
  FormsModule,
  Ionic,
  PriceBarComponent,
  PriceSheetComponent,
  RoomNotesComponent,
  SelectProviderComponent,
  WaitingCheckPayComponent,
];

/** What lies over the form. */
type Panel = 'arrival' | 'rooms' | 'notes' | 'price';

/** The last screen before an individual user's hotel order: his room, who stays there, and when. */
@Directive()
export abstract class PublicHotelBookBase {
  private readonly calendarService = inject(CalendarService);
  /** The notice about many rooms has been shown. */
  private readonly alertShown = signal(false);
  /** The rooms that the present offers are for. */
  private readonly offered = signal<readonly RoomGuest[]>([]);

  protected readonly booking =
    inject<IndividualBooking<HotelBookInfo, PublicHotelReply>>(IndividualBooking);
  protected readonly product = inject(PublicHotelProduct);
  protected readonly look = inject(hotelBookLook);
  protected readonly stay = inject(PublicHotelForm);

  protected readonly hotel = this.stay.room.hotelEntity;
  protected readonly plan = this.stay.room.roomPlan;
  protected readonly breakfast = getBreakfast(this.plan);
  protected readonly isInstantConfirmation = getInstantConfirmation(this.plan);
  protected readonly rateRule = getRoomRateRule(this.plan);
  protected readonly rules = getRoomRateRuleMessage(this.plan);
  protected readonly reminder = reminderOf(this.hotel);
  protected readonly beginDesc = computed(() =>
    this.calendarService.getDescOfDate(this.stay.beginDate),
  );
  protected readonly endDesc = computed(() =>
    this.calendarService.getDescOfDate(this.stay.endDate),
  );

  protected readonly cardId = cardId;
  protected readonly mostRooms = mostRooms;
  protected readonly roomNumbers = Array.from({ length: mostRooms }, (_, i) => i + 1);
  protected readonly documentTypes = [
    CredentialsType.IdCard,
    CredentialsType.Passport,
    CredentialsType.HvPass,
    CredentialsType.Taiwan,
  ];
  protected readonly panel = signal<Panel | undefined>(undefined);
  /** The mobile has been emptied. */
  protected readonly isMobileMissing = signal(false);
  protected readonly isCardShown = computed(() => this.product.isCardDue(this.booking.offers()));
  protected readonly deduction = computed(() => deductionOf(this.booking.offers() ?? {}));

  constructor() {
    entered((_, why) => {
      if (why === 'returned') this.stay.takeChosen();
      else if (why === 'created') void this.refresh();
    });
  }

  protected async refresh(): Promise<void> {
    await this.booking.refresh();
    // Who alone serves the order wants to be told when the guest arrives.
    const isAlone = this.booking.offers() && this.booking.tmcAgents().length < 2;
    if (isAlone) this.stay.presetArrival.set(undefined);
  }

  /** One room more or less. */
  protected onAddRoom(count: number): void {
    if (this.look.isSkin && count > 3 && count > this.stay.roomCount() && !this.alertShown()) {
      this.alertShown.set(true);
      void CoreHelper.alert(
        '应集团政策要求，因私出行同一酒店同一日期预订超过3间时，客服将核实入住情况，敬请谅解。',
      );
    }
    void this.onSelectRoomNums(count);
  }

  /** Without an offer for so many rooms it stays at those before. */
  protected async onSelectRoomNums(count: number): Promise<void> {
    this.panel.set(undefined);
    if (!this.booking.isBuilding()) this.offered.set(this.stay.rooms());
    if (!this.stay.setRoomCount(count)) return;
    if (!(await this.booking.onSelectProvider())) this.stay.rooms.set(this.offered());
  }

  protected onSelectPassenger(event?: Event): void {
    event?.stopPropagation(); // the row itself may open the choice
    void this.stay.markGuests();
    void CoreHelper.open('public-hotel-select-passenger', { selectCount: this.stay.roomCount() });
  }

  protected onDatetimeChange({ value }: ArrivalTime): void {
    this.stay.chosenArrival.set(value);
    this.panel.set(undefined);
  }

  protected onMobileChange(Mobile: string): void {
    this.isMobileMissing.set(!Mobile);
    this.booking.contact.update((contact) => ({ ...contact, Mobile }));
  }

  protected onSelect({ target }: InputCustomEvent<FocusEvent>): void {
    void target.getInputElement().then((input) => input.select());
  }

  protected openrules(event: Event): void {
    event.stopPropagation();
    void CoreHelper.alert(
      '每间房仅需填写一位住客的姓名，最多可入住两人。办理入住时，请出示与所填姓名一致的有效证件。',
      false,
      undefined,
      '',
      '入住说明',
    );
  }

  protected toggle(panel: Panel): void {
    this.panel.update((open) => (open === panel ? undefined : panel));
  }

  protected onBook(event: Event): void {
    event.stopPropagation();
    this.panel.set(undefined);
    void this.booking.book();
  }
}
