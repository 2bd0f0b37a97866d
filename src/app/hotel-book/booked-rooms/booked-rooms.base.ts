import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import type { Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';
import { ConfigService } from '~/core/storage/config.service';
import type { HotelEntry, ShownRoom } from '~/hotel/model/hotel-records';
import { roomPictures } from '~/hotel/rules/hotel-pictures';
import { stayPrice } from '~/hotel/rules/room-plan';
import type { Stay } from '~/hotel/rules/stay';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PriceSheetComponent } from '~/widgets/booking/price-sheet.component';
import { RoomShowItemComponent } from '~/hotel-book/room-card/room-show-item.component';
import { movedRoom, type OfferedStay } from '../rules/moved-stay';
import { nightEntry } from '../rules/room-price';
import type { BookedRoomsLook } from './booked-rooms-look';
import { ChangeRoomplanDateComponent } from '~/hotel-book/booked-rooms/change-roomplan-date.component';

addIcons({ trashOutline });

/** What the shared template places. */
export const bookedRoomsParts = [
  HiddenNumberPipe,
  BackButtonComponent,
  ChangeRoomplanDateComponent,
  Ionic,
  PriceSheetComponent,
  RoomShowItemComponent,
];

/** The booking whose rooms are shown. */
export interface BookedRoomsOptions {
  readonly entries: Observable<readonly HotelEntry[]>;
  /** Takes the guest with another room, or without one. */
  replace(entry: HotelEntry): void;
  readonly stay: Stay;
  /** Hotels are looked for on these days from now on. */
  search(stay: Stay): void;
  /** Lets the user choose the days of the search; gives them once he has. */
  openCalendar(): Promise<Stay | undefined>;
  /** What the hotel offers the guest on the days of the search. */
  offer(entry: HotelEntry): Promise<OfferedStay>;
  showRoom(info: ShownRoom): unknown;
  next(): unknown;
}

/** The rooms that the travellers of a booking have so far, before its form. */
@Directive()
export abstract class BookedRoomsBase {
  private readonly options = this.injectOptions();
  private readonly configService = inject(ConfigService);
  private readonly apiService = inject(ApiService);
  /** A room is moved to other days. */
  protected readonly moving = new SingleRun();
  protected readonly step = new SingleRun();

  protected abstract readonly look: BookedRoomsLook;

  private readonly entries = toSignal(this.options.entries, { initialValue: [] });
  protected readonly bookInfos = computed(() => this.entries().filter(({ bookInfo }) => bookInfo));
  private readonly pricedId = signal('');
  protected readonly prices = computed(() => {
    const plan = this.bookInfos().find(({ id }) => id === this.pricedId())?.bookInfo?.roomPlan;
    return plan && [nightEntry(plan, this.look.nights, this.look.isAbroad)];
  });
  private readonly changedId = signal('');
  protected readonly changed = computed(() => {
    const entry = this.bookInfos().find(({ id }) => id === this.changedId());
    const { BeginDate = '', EndDate = '' } = entry?.bookInfo?.roomPlan ?? {};
    const stay = { checkInDate: BeginDate.slice(0, 10), checkOutDate: EndDate.slice(0, 10) };
    return entry && { entry, stay };
  });

  protected abstract injectOptions(): BookedRoomsOptions;

  canGoToNext(): boolean {
    return true;
  }

  protected nextStep(): void {
    void this.step.run(async () => this.options.next());
  }

  /** The traveller stays, without a room. */
  protected async onRemoveBookInfo(entry: HotelEntry): Promise<void> {
    const isSure = await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip());
    if (isSure) this.options.replace({ ...entry, bookInfo: null });
  }

  protected onbedChange(Remark: string, entry: HotelEntry): void {
    const bookInfo = entry.bookInfo!;
    const roomPlan = { ...bookInfo.roomPlan, Remark };
    this.options.replace({ ...entry, bookInfo: { ...bookInfo, roomPlan } });
  }

  protected async onShowRoomDetail({ bookInfo }: HotelEntry): Promise<void> {
    const { hotelEntity: hotel, hotelRoom: room } = bookInfo!;
    await this.step.run(async () => {
      const { DefaultImageUrl } = await this.configService.getConfigAsync();
      const roomImages = roomPictures(hotel, room.Id, DefaultImageUrl);
      await this.options.showRoom({ hotel, room, roomImages });
    });
  }

  protected onShowPriceDetails({ id }: HotelEntry): void {
    this.pricedId.set(id);
  }

  protected closePriceDetail(): void {
    this.pricedId.set('');
  }

  protected onChangeDate({ id }: HotelEntry): void {
    if (!this.moving.running()) this.changedId.set(id);
  }

  protected closeChangeDate(): void {
    this.changedId.set('');
  }

  protected async onOpenCalendar(entry: HotelEntry): Promise<void> {
    const before = this.options.stay;
    const stay = await this.options.openCalendar();
    if (stay) await this.onConfirm(entry, stay, before);
  }

  /** Room, price and days change together, or not at all. */
  protected async onConfirm(
    entry: HotelEntry,
    stay: Stay,
    before = this.options.stay,
  ): Promise<void> {
    this.closeChangeDate();
    await this.moving.run(async () => {
      this.options.search(stay);
      this.apiService.showLoadingView({ msg: '' });
      const moved = await this.options
        .offer(entry)
        .then((offer) => movedRoom(entry, offer), CoreHelper.reasonOf);
      this.apiService.hideLoadingView();
      if (typeof moved === 'string') {
        this.options.search(before);
        await CoreHelper.alert(moved);
        return;
      }
      this.options.replace({ ...entry, bookInfo: moved });
      const price = stayPrice(moved.roomPlan);
      if (Number(price) !== Number(stayPrice(entry.bookInfo!.roomPlan))) {
        await CoreHelper.alert(`总价格有变动，当前总价${price}`);
      }
    });
  }
}
