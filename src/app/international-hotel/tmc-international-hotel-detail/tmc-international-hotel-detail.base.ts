/*
 * Loads a hotel abroad, asks what each guest's policy says of its plans, and gives a chosen plan
 * to the guests who may have it. The guests live in the service and are read here as a signal, so
 * changes go back through the service. Whenever the hotel or the guests change, `judgeAnew` drops
 * the old verdicts and asks again, and `judge` colours the plans from the answer. Booking goes
 * through `book`, which makes sure of guests and verdicts first and opens the form last.
 */
import { computed, DestroyRef, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { LangService } from '~/core/language/lang.service';
import { SearchedList } from '~/core/load/searched-list';
import { leadsAbroad } from '~/core/member/credential-checks';
import { Overlays } from '~/core/overlays';
import { CredentialsType, FlightHotelTrainType } from '~/core/records/enums';
import type {
  HotelEntity,
  PassengerHotelPolicy,
  RoomEntity,
  RoomPlanEntity,
} from '~/core/records/hotels';
import { stillHere } from '~/core/screen/still-here';
import {
  type ChosenPlan,
  type DetailOptions,
  type DetailTravellers,
  HotelDetailBase,
  type LoadedHotel,
} from '~/hotel-detail/hotel-detail.base';
import { choosePolicy } from '~/hotel-detail/parts/choose-policy';
import type { JudgedPlan } from '~/hotel-detail/parts/hotel-room.component';
import { fullNameOf, localHotel } from '~/hotel/rules/hotel-names';
import { colourOf } from '~/hotel/rules/room-colours';
import { isFull, soldOut } from '~/hotel/rules/room-plan';
import { byReason, verdictOf, withRoom } from '~/hotel/rules/room-verdicts';
import { DocumentScreen } from '~/member/documents/document-screen';
import { AddTravellers } from '~/travellers/picker/add-travellers';
import { InternationalHotelService } from '../international-hotel.service';
import { bookable } from '../rules/guest-verdicts';
import { brokenRulesText, refusedGuestsText } from '../rules/refusals';

const { HotelInternational } = FlightHotelTrainType;

/** A hotel abroad. Its guests are chosen over it; their policies are asked anew when they change. */
@Directive()
export abstract class InterHotelDetailPageBase extends HotelDetailBase {
  private readonly hotelService = inject(InternationalHotelService);
  private readonly hrService = inject(HrService);
  private readonly addTravellers = inject(AddTravellers);
  private readonly documentScreen = inject(DocumentScreen);
  private readonly overlays = inject(Overlays);
  private readonly isEn = inject(LangService).isEn;

  /**
   * `requireSync` needs a source that emits at once on subscription; otherwise `toSignal` throws.
   */
  private readonly guests = toSignal(this.hotelService.getBookInfoSource(), { requireSync: true });
  private readonly isSelf = signal(true);
  /** Whose policy the user wants to see; empty for nobody's, missing until he says so. */
  private readonly filterId = signal<string | undefined>(undefined);
  /**
   * Only an empty `filterId` is looked at here. In other cases the guest marked `isFilterPolicy`
   * counts, or the first one if none is marked, which is why `filterBy` must set both.
   */
  private readonly filtering = computed(() => {
    if (this.filterId() === '') return undefined;
    return this.guests().find(({ isFilterPolicy }) => isFilterPolicy) ?? this.guests()[0];
  });
  private readonly verdicts = new SearchedList<HotelEntity, PassengerHotelPolicy>({
    load: (hotel) => this.hotelService.getHotelPolicy(hotel),
  });

  protected override readonly isAgent = inject(TmcService).isAgent;
  protected override readonly isUnjudged = computed(() => !!this.verdicts.failure());
  /**
   * The call must have been made, have ended and not have failed; an empty list alone would not
   * tell these cases apart.
   */
  private readonly isJudged = computed(
    () => !!this.verdicts.asked() && !this.verdicts.isLoading() && !this.isUnjudged(),
  );
  protected override readonly named = computed(() => {
    const hotel = this.hotel();
    return hotel && localHotel(hotel, this.isEn);
  });
  protected override readonly title = computed(() =>
    this.isEn ? (this.named()?.Name ?? '') : fullNameOf(this.hotel() ?? {}),
  );
  protected override readonly travellers: DetailTravellers = {
    canAdd: computed(() => !this.isSelf()),
    count: computed(() => this.guests().length),
    filter: () => this.onFilteredPassenger(),
    isReview: computed(() => !!this.guests().length && !this.look.abroad?.addsOnly),
    // Decided at the tap: guests to review open the review, otherwise the picker opens.
    add: () =>
      this.travellers.isReview?.() ? this.onOpenSelectedPassengers() : this.onSelectPassenger(),
  };

  constructor() {
    super();
    // Until the answer comes, and also if it fails, `isSelf` stays true and no travellers can be
    // added from the button.
    void this.hrService.isSelfBookType().then(this.isSelf.set, console.error);
    // `load` leaves the hotel on the service; it is taken away again with the page.
    inject(DestroyRef).onDestroy(() => (this.hotelService.viewHotel = undefined));
  }

  protected injectOptions(): DetailOptions {
    // Injected here because the field `hotelService` is not set until the base constructor is
    // done, so this method may not rely on it.
    const service = inject(InternationalHotelService);
    const stay = toSignal(service.getSearchConditionSource(), { requireSync: true });
    return { service, stay, imagesPath: 'tmc-international-hotel-show-images' };
  }

  protected async load(hotelId: string): Promise<LoadedHotel | undefined> {
    const hotel = await this.hotelService.getHotelDetail(hotelId);
    this.hotelService.viewHotel = hotel;
    return hotel && { hotel };
  }

  protected override onLoaded(): Promise<void> {
    return this.judgeAnew();
  }

  /** Until the policies are known there is neither a price nor anything to book. */
  protected judge(plan: RoomPlanEntity): JudgedPlan {
    // Without a verdict the plan gets an empty colour.
    if (!this.isJudged()) return { plan, colour: '' };
    const guest = this.filtering()?.id;
    return {
      plan,
      colour: colourOf(plan, this.verdicts.items(), guest),
      verdict: verdictOf(this.verdicts.items(), guest, plan),
    };
  }

  protected override async judgeAnew(): Promise<void> {
    const hotel = this.hotel();
    if (!hotel) return;
    this.verdicts.clear(); // the prices or the guests may be others by now
    // The guests are settled before the policies are asked, since the call below is given only the
    // hotel.
    await this.hotelService.initSelfBookTypeBookInfos();
    await this.verdicts.load(hotel);
  }

  protected override onShowRoomPlans(room: RoomEntity, isOpen: boolean): void {
    super.onShowRoomPlans(room, isOpen);
    // Asks only on opening, and only those who book for others and have chosen nobody yet.
    if (isOpen && !this.isSelf() && !this.guests().length) void this.askForGuests('请先添加旅客');
  }

  protected async onBookRoomPlan({ room, roomPlan }: ChosenPlan): Promise<void> {
    try {
      await this.step.run(() => this.book(room, roomPlan));
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  protected onOpenMap(): void {
    void this.step.run(() => CoreHelper.open('tmc-international-hotel-map'));
  }

  protected showRoom(): unknown {
    return this.step.run(() => CoreHelper.open('tmc-international-hotel-room-detail'));
  }

  /** Every guest who may have the room gets it; the form opens when somebody has. */
  private async book(room: RoomEntity, roomPlan: RoomPlanEntity): Promise<void> {
    // Taken before the first wait and asked again after later ones, so that a user who has left is
    // not led on to the form.
    const isHere = stillHere();
    const hotel = this.hotel();
    if (!hotel || !(await this.hasGuests()) || !isHere()) return;
    if (isFull(roomPlan)) return void (await CoreHelper.alert(soldOut));
    // Guests may have joined since the last answer: with verdicts for 5 and guests 5 and 7, the
    // policies are asked again before anything is given out.
    const judged = this.verdicts.items().map(({ PassengerKey }) => PassengerKey);
    if (!this.guests().every(({ id }) => judged.includes(id))) await this.judgeAnew();
    if (!this.isJudged() || !isHere()) return; // the screen says why
    const { colour, verdict } = this.judge(roomPlan);
    // The colour is that of the guest whose policy is being viewed. An agent is only warned and
    // may go on; for others the booking ends here.
    if (colour === 'danger_disabled') {
      const tip = this.filtering()?.passenger.Policy?.HotelIllegalTip;
      await CoreHelper.alert(brokenRulesText(verdict?.Rules ?? [], tip, this.isAgent));
      if (!this.isAgent || !isHere()) return;
    }
    // Kept because `setRooms` replaces the guests: the text about refusals needs to know who had a
    // room before.
    const before = this.guests();
    const choice = { hotel, room, roomPlan };
    const verdicts = bookable(this.verdicts.items(), hotel);
    const given = withRoom(before, choice, verdicts, this.isAgent, ({ id }) => id);
    this.hotelService.setRooms(given.travellers);
    const text = byReason(given.refused, (those, reason) => {
      const ids = those.map(({ entry }) => entry.id);
      return refusedGuestsText(
        before.filter(({ id }) => ids.includes(id)),
        reason,
      );
    });
    if (text) await CoreHelper.alert(text);
    // One guest with a room is enough for the form, even when others were refused.
    const isGiven = given.travellers.some(({ bookInfo }) => bookInfo);
    if (isGiven && isHere()) await CoreHelper.go('tmc-international-hotel-book_df');
  }

  /** Who travels is known, with a document of his own that leads abroad. */
  private async hasGuests(): Promise<boolean> {
    // Those who book for others need at least one guest; those who book for themselves need a
    // document that leads abroad.
    if (!(await this.hrService.isSelfBookType())) {
      const question = '是否先添加旅客(Please Add Passengers)';
      if (!this.guests().length && (await CoreHelper.alert(question, true, '是', '否')))
        await this.onSelectPassenger();
      await this.hotelService.checkCredentialValidate(); // what is still missing, the form asks for
      return this.guests().length > 0;
    }
    await this.hotelService.initSelfBookTypeBookInfos();
    // A function, not a value, as the guests may have changed once `initPassengerCredential` is
    // done.
    const hasDocument = () => this.guests().some(({ credential }) => leadsAbroad(credential));
    if (!hasDocument()) await this.hotelService.initPassengerCredential();
    if (hasDocument()) return true;
    if (await CoreHelper.ask('请先维护护照或者港澳台通行证'))
      await this.documentScreen.open({ addNew: true, Type: CredentialsType.Passport });
    // This holds also after the document screen was opened, so the user has to choose the plan
    // again.
    return false;
  }

  private async askForGuests(question: string): Promise<void> {
    if (await CoreHelper.alert(question, true)) await this.onSelectPassenger();
  }

  /** The one who has just been added is whose policy is seen. */
  private async onSelectPassenger(): Promise<void> {
    // The ids from before tell who is new. If nobody is, the last guest becomes the one whose
    // policy is seen, and with no guests at all the filter stays as it is.
    const before = this.guests().map(({ id }) => id);
    await this.addTravellers.open(HotelInternational);
    const added = this.guests().find(({ id }) => !before.includes(id)) ?? this.guests().at(-1);
    if (added) this.filterBy(added.id);
    await this.judgeAnew();
  }

  private async onOpenSelectedPassengers(): Promise<void> {
    await this.addTravellers.review(HotelInternational);
    await this.judgeAnew();
  }

  private async onFilteredPassenger(): Promise<void> {
    const id = await choosePolicy(this.overlays, this.hotelService.getBookInfoSource());
    // An undefined id changes nothing, while an empty one is passed on and means nobody's policy.
    if (id !== undefined) this.filterBy(id);
  }

  private filterBy(id: string): void {
    this.filterId.set(id);
    // Marks at most the guest with this id and unmarks the others; an empty id leaves nobody
    // marked.
    this.hotelService.setBookInfos(
      this.guests().map((one) => ({ ...one, isFilterPolicy: one.id === id })),
    );
  }
}
