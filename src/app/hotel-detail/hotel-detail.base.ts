import {
  computed,
  Directive,
  ElementRef,
  inject,
  type Signal,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Params } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { callOutline, locationOutline, personAddOutline, star, starHalf } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { dial } from '~/core/helper/device';
import { painted } from '~/core/helper/idle';
import { SearchedList } from '~/core/load/searched-list';
import { SingleRun } from '~/core/load/single-run';
import { failedOrders } from '~/core/orders/order-under-way';
import type {
  HotelEntity,
  PassengerHotelPolicy,
  RoomEntity,
  RoomPlanEntity,
} from '~/core/records/hotels';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { ConfigService, type ImageConfig } from '~/core/storage/config.service';
import type { HotelPicture, ShownRoom } from '~/hotel/model/hotel-records';
import { starsOf } from '~/hotel/rules/hotel-facts';
import { infosOf, isMainlandOnly } from '~/hotel/rules/hotel-infos';
import { hotelPictures, roomPictures } from '~/hotel/rules/hotel-pictures';
import { stayMoved } from '~/hotel/rules/stay-lapse';
import { nightsOf, type Stay } from '~/hotel/rules/stay';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { DetailLook } from './detail-look';
import { HotelInfosComponent } from './parts/hotel-infos.component';
import type { JudgedPlan } from './parts/hotel-room.component';

addIcons({ callOutline, locationOutline, personAddOutline, star, starHalf });

/** What is asked for; another answer belongs to each change of it. */
interface DetailSearch extends Stay {
  hotelId: string;
  /** The price that the list showed. */
  price?: string;
  travellers: string;
  failedOrders: number;
}

export interface LoadedHotel {
  hotel: HotelEntity;
  /** Missing when they could not be had: then nothing can be booked. */
  verdicts?: readonly PassengerHotelPolicy[];
}

/** What the user taps to book. */
export interface ChosenPlan {
  room: RoomEntity;
  roomPlan: RoomPlanEntity;
  /** The travellers pay themselves what is over their policy. */
  isFree: boolean;
}

/** What one kind of user's hotels go by. */
export interface DetailOptions {
  /** Takes what the next screens show. */
  readonly service: {
    RoomDefaultImg: string;
    HotelDefaultImg: string;
    showImages: HotelPicture[];
    showRoomDetailInfo?: ShownRoom;
    /** Changes the stay when the user chooses another one. */
    openCalendar(): Promise<unknown>;
    /** Begins a stay today whose first day has passed; true when it had to move. */
    renewStay(): boolean;
  };
  readonly stay: Signal<Stay>;
  /** The screen that shows pictures. */
  readonly imagesPath: string;
}

/** The travellers in the header, where a booking has any. */
export interface DetailTravellers {
  readonly canAdd: Signal<boolean>;
  readonly count: Signal<number>;
  /** Lets the user say whose policy colours the plans. */
  filter(): unknown;
  /** The button shows who has been chosen, and adds nobody. */
  readonly isReview?: Signal<boolean>;
  add(): unknown;
}

export type DetailTab = 'houseInfo' | 'hotelInfo' | 'trafficInfo';

/** One hotel with its rooms for the chosen stay. The newest load counts. */
@Directive()
export abstract class HotelDetailBase {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly options = this.injectOptions();
  private readonly calendarService = inject(CalendarService);

  protected abstract readonly look: DetailLook;
  protected readonly travellers?: DetailTravellers;
  protected readonly isAgent: boolean = false;

  protected readonly shown = new SearchedList<DetailSearch, LoadedHotel>({
    load: async ({ hotelId, price }) => {
      const loaded = await this.load(hotelId, price);
      return loaded ? [loaded] : [];
    },
    isSame: (one, other) => JSON.stringify(one) === JSON.stringify(other),
  });
  private readonly query = signal<Params>({});
  protected readonly loaded = computed(() => this.shown.items()[0]);
  protected readonly hotel = computed(() => this.loaded()?.hotel);
  /** The hotel under the name that its users read. */
  protected readonly named: Signal<HotelEntity | undefined> = this.hotel;
  private readonly wantedId = computed((): string | undefined => {
    const { hotelId, hotelid, id, Id } = this.query();
    return this.look.isCompany ? hotelId || hotelid || id || Id : id || hotelId;
  });
  /** The hotel is being asked for, or will be as soon as it is known for whom. */
  protected readonly isComing = computed(
    () => this.shown.isLoading() || (!!this.wantedId() && !this.shown.asked()),
  );
  /** The travellers' policies could not be had. */
  protected readonly isUnjudged: Signal<boolean> = computed(
    () => this.look.isCompany && !this.loaded()?.verdicts,
  );
  protected readonly title: Signal<string> = computed(() => this.hotel()?.Name ?? '');
  /** The logos come a moment later than the other pictures. */
  protected readonly config = toSignal(inject(ConfigService).getConfigSource(), {
    initialValue: {} as ImageConfig,
  });

  protected readonly stay = this.options.stay;
  protected readonly nights = computed(() => nightsOf(this.stay()));
  protected readonly stars = computed(() => starsOf(this.hotel()?.Category));
  protected readonly infos = computed(() => infosOf(this.hotel()?.HotelDetails));
  protected readonly isMainlandOnly = computed(() =>
    this.look.takesReminder
      ? this.infos().some(({ tag }) => tag === 'Reminder')
      : !this.look.isCompany && isMainlandOnly(this.hotel()?.HotelDetails),
  );
  protected readonly pictures = computed(() => {
    const hotel = this.hotel();
    const { HotelDefaultImg } = this.options.service;
    return hotel ? hotelPictures(hotel, HotelDefaultImg, this.config().DefaultImageUrl) : [];
  });
  protected readonly slides = computed(() => this.pictures().map((imageUrl) => ({ imageUrl })));
  /** The logo stands beside the counter, above the card that covers the pictures' foot. */
  protected readonly slidesOptions = {
    autoplay: true,
    logoBgStyle: { inset: 'auto auto 36px 0' },
    logoImgStyle: { height: '3.7em' },
  };
  protected readonly rooms = computed(() =>
    (this.hotel()?.Rooms ?? []).map((room) => ({
      room,
      plans: (room.RoomPlans ?? []).map((plan): JudgedPlan => this.judge(plan)),
      pictures: this.roomPictures(room),
    })),
  );

  /** The slide that is seen. */
  protected readonly curPos = signal(0);
  protected readonly openRooms = signal<ReadonlySet<RoomEntity>>(new Set());
  protected readonly ishoteldetails = signal(false);
  protected readonly activeTab = signal<DetailTab>('houseInfo');
  /** How much of the header is seen: none over the pictures. */
  protected readonly headerOpacity = signal(0);
  protected readonly tabs: { id: DetailTab; label: string }[] = [
    { id: 'houseInfo', label: '房型' },
    { id: 'hotelInfo', label: '酒店信息' },
    { id: 'trafficInfo', label: '交通信息' },
  ];
  private readonly content = viewChild(IonContent);
  private readonly header = viewChild.required<unknown, ElementRef<HTMLElement>>('header', {
    read: ElementRef,
  });
  /** All that lies below the pictures. */
  private readonly below = viewChild.required<ElementRef<HTMLElement>>('below');
  private readonly infoCard = viewChild<unknown, ElementRef<HTMLElement>>(HotelInfosComponent, {
    read: ElementRef,
  });
  /** The information opens by itself when it comes into sight, until the user has closed it there. */
  private readonly opensInfos = signal(true);
  /** Opening another screen and booking run one at a time, however often they are tapped. */
  protected readonly step = new SingleRun();

  constructor() {
    entered((query) => {
      this.query.set(query);
      if (this.options.service.renewStay()) void CoreHelper.alert(stayMoved);
      void this.refresh();
    });
  }

  protected abstract injectOptions(): DetailOptions;
  protected abstract load(hotelId: string, price?: string): Promise<LoadedHotel | undefined>;
  protected abstract judge(plan: RoomPlanEntity): JudgedPlan;
  protected abstract onBookRoomPlan(chosen: ChosenPlan): unknown;
  protected abstract onOpenMap(): unknown;
  protected abstract showRoom(): unknown;

  /** Names for whom the rooms are judged. */
  protected async travellerKey(): Promise<string> {
    return '';
  }

  /** Asks once more what the policies say. */
  protected judgeAnew(): unknown {
    return this.show();
  }

  protected async pull(event: RefresherCustomEvent): Promise<void> {
    await event.target.complete();
    await this.show();
  }

  /** Books a room, unless the rooms were left open past the day of arrival: then those from today come. */
  protected async onBook(chosen: ChosenPlan): Promise<void> {
    if (!this.options.service.renewStay()) return void (await this.onBookRoomPlan(chosen));
    void CoreHelper.alert(stayMoved);
    await this.refresh();
  }

  /** Runs after each load that found the hotel; the user may have left the screen meanwhile. */
  protected onLoaded?(isHere: boolean): unknown;

  /**
   * Loads the hotel, unless it is there for this stay and these travellers. After an order that failed its
   * rooms may be others.
   */
  protected async refresh(): Promise<void> {
    const { hotelprice, price, hotelPrice } = this.query();
    const hotelId = this.wantedId();
    if (!hotelId) return;
    const { checkInDate, checkOutDate } = this.stay();
    const search: DetailSearch = {
      hotelId,
      price: hotelprice || price || hotelPrice,
      ...{ checkInDate, checkOutDate },
      travellers: await this.travellerKey(),
      failedOrders: failedOrders(),
    };
    if (!this.shown.isOf(search) || this.shown.failure()) await this.show(search);
  }

  /** Loads the hotel, by default once more for what is shown. */
  protected async show(search = this.shown.asked()?.search): Promise<void> {
    if (!search) return;
    this.activeTab.set('houseInfo');
    this.openRooms.set(new Set());
    const isHere = stillHere();
    if ((await this.shown.load(search)) && this.hotel()) {
      void this.content()?.scrollToTop();
      await this.onLoaded?.(isHere());
    }
  }

  protected onShowRoomPlans(room: RoomEntity, isOpen: boolean): void {
    this.openRooms.update((rooms) => {
      const open = new Set(rooms);
      if (isOpen) open.add(room);
      else open.delete(room);
      return open;
    });
  }

  protected onShowHotelImages(): void {
    this.showImages(this.pictures(), { initPos: this.curPos() });
  }

  protected onShowRoomImages(room: RoomEntity): void {
    const pictures = this.roomPictures(room);
    if (pictures.length) this.showImages(pictures);
  }

  protected onShowRoomDetails(room: RoomEntity): void {
    const roomImages = this.roomPictures(room);
    this.options.service.showRoomDetailInfo = { hotel: this.hotel(), room, roomImages };
    void this.showRoom();
  }

  protected async onOpenCalendar(): Promise<void> {
    await this.options.service.openCalendar();
    await this.refresh();
  }

  protected onCall(): void {
    const { Phone } = this.hotel() ?? {};
    if (Phone) void dial(Phone);
  }

  protected weekdayOf(date: string): string {
    return this.calendarService.generateDayModelByDate(date).dayOfWeekName;
  }

  /** The tab of the map opens it; the others lead to their part of the screen. */
  protected async onSegmentChanged(tab: DetailTab): Promise<void> {
    this.activeTab.set(tab);
    if (tab === 'trafficInfo') return void this.onOpenMap();
    if (tab === 'hotelInfo') {
      this.ishoteldetails.set(true);
      await painted(); // closed, it would be too short to scroll to
    }
    const scroll = await this.content()?.getScrollElement();
    const section = this.element.querySelector(`[data-section="${tab}"]`);
    if (!scroll || !section || CoreHelper.isWechatMini()) return;
    const header = this.header().nativeElement.getBoundingClientRect();
    const top = section.getBoundingClientRect().top - header.bottom;
    scroll.scrollBy({ top, behavior: 'smooth' });
  }

  /** The header comes in over the pictures: it is whole before the hotel's name gets below it. */
  protected onScroll(scrollTop: number): void {
    const header = this.header().nativeElement;
    const below = this.below().nativeElement.getBoundingClientRect().top;
    const left = below - header.getBoundingClientRect().bottom;
    const fade = Math.max(1, Math.min(header.offsetHeight, left + scrollTop));
    const opacity = 1 - left / fade;
    this.headerOpacity.set(opacity < 0.01 ? 0 : Math.min(opacity, 1));
    const infos = this.infoCard()?.nativeElement.getBoundingClientRect();
    if (!infos) return;
    if (!this.opensInfos() || this.ishoteldetails())
      this.opensInfos.set(infos.top > 0.75 * innerHeight);
    else if (infos.top <= innerHeight / 2) this.ishoteldetails.set(true);
  }

  private showImages(pictures: readonly string[], query: Params = {}): void {
    this.options.service.showImages = pictures.map((url) => ({ url, imageUrl: url }));
    const hotelName = this.title();
    void this.step.run(() => CoreHelper.open(this.options.imagesPath, { hotelName, ...query }));
  }

  private roomPictures(room: RoomEntity): string[] {
    const { RoomDefaultImg } = this.options.service;
    const hotel = this.hotel() ?? {};
    return roomPictures(hotel, room.Id, RoomDefaultImg, this.config().DefaultImageUrl);
  }
}
