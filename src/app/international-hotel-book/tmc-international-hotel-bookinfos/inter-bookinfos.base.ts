import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { roomPictures } from '~/hotel/rules/hotel-pictures';
import type { Stay } from '~/hotel/rules/stay';
import { RoomShowItemComponent } from '~/hotel-book/room-card/room-show-item.component';
import { RoomShowItemEnComponent } from '~/hotel-book/room-card/room-show-item-en.component';
import { nightPrices, nightsOfPlan } from '~/hotel-book/rules/room-price';
import { InternationalHotelService } from '~/international-hotel/international-hotel.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PriceSheetComponent } from '~/widgets/booking/price-sheet.component';
import { ChangeInterRoomplanDateComponent } from '~/international-hotel-book/tmc-international-hotel-bookinfos/change-inter-roomplan-date.component';
import { RoomOnOtherDays } from './room-on-other-days';

addIcons({ trashOutline });

/** What the templates place beside the room card. */
export const bookinfosImports = [
  BackButtonComponent,
  ChangeInterRoomplanDateComponent,
  Ionic,
  PriceSheetComponent,
  RoomShowItemComponent,
  RoomShowItemEnComponent,
];

/** The rooms abroad that are chosen, before the form for their order. */
@Directive()
export abstract class InterHotelBookinfosPageBase {
  protected readonly hotelService = inject(InternationalHotelService);
  private readonly otherDays = inject(RoomOnOtherDays);

  protected abstract readonly texts: {
    readonly title: string;
    readonly next: string;
    readonly nights: string;
  };
  protected readonly isEn: boolean = false;
  private readonly guests = toSignal(this.hotelService.getBookInfoSource(), { requireSync: true });
  protected readonly booked = computed(() => this.guests().filter(({ bookInfo }) => bookInfo));
  /** Whose price is shown night by night. */
  protected readonly priced = signal<HotelEntry | undefined>(undefined);
  protected readonly priceEntries = computed(() => {
    const plan = this.priced()?.bookInfo?.roomPlan;
    const title = `${nightsOfPlan(plan)}${this.texts.nights} ￥${plan?.TotalAmount}`;
    return [{ title, lines: nightPrices(plan) }];
  });
  /** Whose dates are being changed. */
  protected readonly changed = signal<HotelEntry | undefined>(undefined);
  protected readonly changedStay = computed((): Stay => {
    const { BeginDate = '', EndDate = '' } = this.changed()?.bookInfo?.roomPlan ?? {};
    return { checkInDate: BeginDate.slice(0, 10), checkOutDate: EndDate.slice(0, 10) };
  });
  protected readonly step = new SingleRun();

  /** Goes on to the booking form. */
  protected nextStep(): unknown {
    return this.step.run(() => this.goOn());
  }

  protected async goOn(): Promise<void> {
    await CoreHelper.open('tmc-international-hotel-book');
  }

  protected async onRemoveBookInfo(entry: HotelEntry): Promise<void> {
    if (await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip()))
      this.hotelService.removeBookInfo(entry, false);
  }

  protected onShowRoomDetail({ bookInfo }: HotelEntry): void {
    const { hotelEntity: hotel, hotelRoom: room } = bookInfo!;
    const roomImages = roomPictures(hotel, room.Id, this.hotelService.RoomDefaultImg);
    this.hotelService.showRoomDetailInfo = { hotel, room, roomImages };
    void this.step.run(() => CoreHelper.open('tmc-international-hotel-room-detail'));
  }

  protected async onConfirm(stay: Stay): Promise<void> {
    const entry = this.changed();
    this.changed.set(undefined);
    if (!entry) return;
    const message = await this.step.run(() =>
      this.otherDays.move(entry, stay).catch(CoreHelper.reasonOf),
    );
    if (message) await CoreHelper.alert(message);
  }
}
