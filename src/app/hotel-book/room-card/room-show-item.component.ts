import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { LangService } from '~/core/language/lang.service';
import { HotelBookType } from '~/core/records/hotels';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { localHotel } from '~/hotel/rules/hotel-names';
import { nightsOfPlan, stayPrice, variablesOf } from '~/hotel/rules/room-plan';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { arrivalClock } from '../rules/arrival-clock';
import { arrivalsOf } from '../rules/arrivals';
import { isFreelyBooked } from '../rules/hotel-requests';
import { roomFacts } from '../rules/room-texts';
import { BedWishComponent } from './bed-wish.component';
import { chineseCard, type RoomCardTexts } from './room-card-texts';

addIcons({ alertCircle });

/** The room that a guest has chosen, with his wishes. It only tells what is tapped. */
@Component({
  selector: 'app-room-show-item',
  imports: [AmountPipe, BedWishComponent, Ionic],
  templateUrl: './room-show-item.component.html',
  styleUrl: './room-show-item.component.css',
  host: { '[class.is-capital]': 'texts().isCapital' },
})
export class RoomShowItemComponent {
  private readonly calendarService = inject(CalendarService);
  private readonly isEn = inject(LangService).isEn;
  private readonly clock = arrivalClock();

  /** The guest; he has chosen a room. */
  readonly bookInfo = input.required<HotelEntry>();
  /** The room is settled: its guest says when he arrives. */
  readonly disabledEdit = input(false, { transform: booleanAttribute });
  /** Says which rules of the travel policy the room breaks. */
  readonly showRules = input(true);
  /** The hotel hears of beds and arrival. */
  readonly hasWishes = input(true);
  readonly texts = input<RoomCardTexts>(chineseCard);
  readonly arrivalHotelDateTime = input<string>();
  readonly changeDate = output();
  readonly showRoomDetail = output();
  /** The price night by night is wanted. */
  readonly showPriceDetailEvt = output();
  readonly arrivalHotel = output<string>();
  readonly bedChange = output<string>();

  protected readonly HotelBookType = HotelBookType;
  protected readonly chosen = computed(() => this.bookInfo().bookInfo!);
  protected readonly hotelName = computed(
    () => localHotel(this.chosen().hotelEntity, this.isEn).Name,
  );
  private readonly plan = computed(() => this.chosen().roomPlan);
  protected readonly nights = computed(() => nightsOfPlan(this.plan()));
  protected readonly price = computed(() => stayPrice(this.plan()));
  protected readonly arrivals = computed(() => arrivalsOf(this.plan(), this.clock()));
  protected readonly facts = computed(() =>
    roomFacts(this.chosen().hotelRoom, this.plan()).map((text) =>
      text.replace('无早', this.texts().noBreakfast),
    ),
  );
  protected readonly rules = computed(() =>
    this.showRules() ? Object.values(this.plan().Rules ?? {}).join() : '',
  );
  protected readonly shares = computed(() => {
    if (!isFreelyBooked(this.plan())) return '';
    const { CompanyPayAmount, SelfPayAmount } = variablesOf(this.plan());
    return this.texts().shares(CompanyPayAmount, SelfPayAmount);
  });

  protected dateOf(date = ''): string {
    const [divider, end] = this.texts().date;
    return date && date.slice(5, 10).replace('-', divider) + end;
  }

  /** "明天" or the weekday. */
  protected dayOf(date = ''): string {
    return date && this.calendarService.getDescOfDate(date.slice(0, 10));
  }
}
