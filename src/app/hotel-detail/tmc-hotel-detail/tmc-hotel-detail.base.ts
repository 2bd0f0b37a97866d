import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { FlightHotelTrainType } from '~/core/records/enums';
import type { RoomEntity, RoomPlanEntity } from '~/core/records/hotels';
import { stillHere } from '~/core/screen/still-here';
import { companyHotelLook } from '~/hotel/rules/company-look';
import { strictestOf } from '~/hotel/rules/room-colours';
import { getRoomPlanUniqueId } from '~/hotel/rules/room-plan';
import { verdictKey } from '~/hotel/rules/room-verdicts';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { FormOfSearch } from '~/travellers/travel-form/form-of-search';
import {
  type ChosenPlan,
  type DetailOptions,
  type DetailTravellers,
  HotelDetailBase,
  type LoadedHotel,
} from '../hotel-detail.base';
import { choosePolicy } from '../parts/choose-policy';
import type { JudgedPlan } from '../parts/hotel-room.component';

/** A hotel for company users: its rooms are judged by the strictest policy, or by that of one guest. */
@Directive()
export abstract class TmcHotelDetailBase extends HotelDetailBase {
  protected readonly hotelService = inject(TmcHotelService);
  private readonly hrService = inject(HrService);
  private readonly formOfSearch = inject(FormOfSearch);
  private readonly overlays = inject(Overlays);

  private readonly bookInfos = toSignal(this.hotelService.getBookInfoSource(), {
    requireSync: true,
  });
  private readonly canAdd = toSignal(this.hotelService.isCanAddPassengers$, {
    initialValue: false,
  });
  /** Whose policy the user wants to see; empty for nobody's, missing until he says so. */
  private readonly filterId = signal<string | undefined>(undefined);
  private readonly filterKeys = computed(() => {
    const all = this.bookInfos();
    if (this.filterId() === '' || !all.length) return [undefined];
    const chosen = all.filter(({ id }) => id === this.filterId());
    return (chosen.length ? chosen : all).map(verdictKey);
  });
  /** What was chosen before anybody was there to travel. */
  private readonly bookedRoomPlan = signal<ChosenPlan | undefined>(undefined);

  protected override readonly isAgent = this.hotelService.isAgent;
  protected override readonly travellers: DetailTravellers = {
    canAdd: this.canAdd,
    count: computed(() => this.bookInfos().length),
    filter: () => this.onFilteredPassenger(),
    add: () => this.onSelectPassenger(),
  };

  protected injectOptions(): DetailOptions {
    const service = inject(TmcHotelService);
    const stay = toSignal(service.getSearchHotelModelSource(), { requireSync: true });
    return { service, stay, imagesPath: 'tmc-hotel-show-images' };
  }

  /** Without verdicts the hotel is still to be seen. */
  protected async load(hotelId: string, price?: string): Promise<LoadedHotel | undefined> {
    const hotel = await this.hotelService.getHotelDetail(hotelId, price);
    if (!hotel) return undefined;
    const verdicts = await this.hotelService.getPolicy(hotel).catch((failure) => {
      console.error(failure);
      return undefined;
    });
    return { hotel, verdicts };
  }

  protected override async travellerKey(): Promise<string> {
    await this.hotelService.initSelfBookTypeBookInfos();
    return this.bookInfos()
      .map(({ passenger }) => passenger.AccountId ?? passenger.Id)
      .join();
  }

  protected judge(plan: RoomPlanEntity): JudgedPlan {
    const verdicts = this.loaded()?.verdicts;
    if (!verdicts) return { plan, colour: '' };
    return { plan, ...strictestOf(plan, verdicts, this.filterKeys()) };
  }

  /** A choice of the user's own lasts while that traveller is there. */
  protected override async onLoaded(isHere: boolean): Promise<void> {
    const isThere = this.bookInfos().some(({ id }) => id === this.filterId());
    if (this.filterId() !== '' && !isThere) await this.hotelService.setDefaultFilterPolicy();
    if (isHere) await this.checkIfBookedRoomPlan();
    else this.bookedRoomPlan.set(undefined);
  }

  protected override async refresh(): Promise<void> {
    await super.refresh();
    if (!this.bookInfos().length) this.bookedRoomPlan.set(undefined); // came back without anybody
  }

  protected override onShowRoomPlans(room: RoomEntity, isOpen: boolean): void {
    super.onShowRoomPlans(room, isOpen);
    if (!isOpen || this.bookInfos().length) return;
    this.askForTravellers('请先添加旅客').catch(console.error); // the booking says it
  }

  protected async onBookRoomPlan(chosen: ChosenPlan): Promise<void> {
    const hotel = this.hotel();
    if (!hotel) return;
    const isHere = stillHere();
    try {
      await this.step.run(async () => {
        if (!(await this.isFormClear()) || !isHere()) return;
        if (!this.bookInfos().length) {
          if (await this.askForTravellers('请先添加房客')) this.bookedRoomPlan.set(chosen);
          return;
        }
        const choice = { ...chosen, hotel };
        const isBooked = chosen.isFree
          ? await this.hotelService.onFreeBookRoom(choice)
          : await this.hotelService.onBookRoomPlan(choice);
        if (isBooked) await CoreHelper.open('tmc-hotel-book');
      });
      if (isHere() && this.bookInfos().length) await this.refresh(); // a form may have brought others
    } catch (failure) {
      if (isHere()) void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  protected onOpenMap(): void {
    const { Name: name, Lat: lat, Lng: lng } = this.hotel() ?? {};
    void this.step.run(() => CoreHelper.open('tmc-hotel-map', { name, lat, lng }));
  }

  protected showRoom(): unknown {
    return this.step.run(() => CoreHelper.open('tmc-hotel-room-detail'));
  }

  /** Goes on with what was chosen before the travellers were; it may be gone by now. */
  private async checkIfBookedRoomPlan(): Promise<void> {
    const wanted = this.bookedRoomPlan();
    if (!wanted || !this.bookInfos().length) return;
    this.bookedRoomPlan.set(undefined);
    const isWanted = (plan: RoomPlanEntity) => idOf(plan) === idOf(wanted.roomPlan);
    const found = this.rooms()
      .flatMap(({ room }) => (room.RoomPlans ?? []).map((roomPlan) => ({ room, roomPlan })))
      .find(({ roomPlan }) => isWanted(roomPlan));
    if (found) await this.onBookRoomPlan({ ...wanted, ...found });
    else void CoreHelper.alert('所选房型已失效，请重新选择');
  }

  /** Who comes without a search has not been asked for the travel form that his company may want. */
  private async isFormClear(): Promise<boolean> {
    await this.hotelService.initSelfBookTypeBookInfos(); // it may have failed before
    if (this.hotelService.joinJourney() || companyHotelLook().isSkin) return true; // whose searches don't ask either
    return this.formOfSearch.isClear({
      getBookInfos: () => this.hotelService.getBookInfos(),
      selectAndAddTravelForm: (filter) => this.hotelService.selectFormOfStay(filter),
    });
  }

  /** True when the user is on his way to choose them. */
  private async askForTravellers(question: string): Promise<boolean> {
    if (await this.hrService.isSelfBookType()) return false;
    if (!(await CoreHelper.alert(question, true))) return false;
    return this.onSelectPassenger();
  }

  private onSelectPassenger(): Promise<boolean> {
    return CoreHelper.open('tmc-select-passenger', { forType: FlightHotelTrainType.Hotel });
  }

  private async onFilteredPassenger(): Promise<void> {
    const id = await choosePolicy(this.overlays, this.hotelService.getBookInfoSource());
    if (id === undefined) return;
    this.filterId.set(id);
    this.hotelService.setBookInfosSource(
      this.bookInfos().map((one) => ({ ...one, isFilterPolicy: one.id === id })),
    );
  }
}

/** Some suppliers number none of their plans. */
const idOf = (plan: RoomPlanEntity): string =>
  plan.Id && plan.Id !== '0' ? plan.Id : `unique ${getRoomPlanUniqueId(plan)}`;
