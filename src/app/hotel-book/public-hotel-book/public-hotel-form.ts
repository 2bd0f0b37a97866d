import { computed, inject, Injectable, signal } from '@angular/core';
import { newGuarantee } from '~/booking/form/card-guarantee';
import { ChosenTravellers } from '~/booking/individual/chosen-travellers';
import { FrequentTravellers } from '~/core/member/frequent-travellers';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { nightsOf } from '~/hotel/rules/stay';
import { arrivalClock } from '../rules/arrival-clock';
import { arrivalTimes, type ArrivalTime } from './arrival-times';
import { hotelBookLook } from './book-looks';
import { newGuest, renamed, type RoomGuest, withChosen, withTravellers } from './room-guests';

/** An order names no more rooms. */
export const mostRooms = 7;

/** What an individual user tells of his stay: rooms with their guests, arrival, and a card for it. */
@Injectable()
export class PublicHotelForm {
  private readonly look = inject(hotelBookLook);
  private readonly kept = inject(FrequentTravellers);
  readonly chosen = ChosenTravellers.of('hotel');

  /** The chosen room; it stays on the screen when the booking is over. */
  readonly room = inject(PublicHotelService).getBookInfos()[0]!;
  readonly beginDate = this.room.roomPlan.BeginDate?.slice(0, 10) ?? '';
  readonly endDate = this.room.roomPlan.EndDate?.slice(0, 10) ?? '';
  readonly nights = nightsOf({ checkInDate: this.beginDate, checkOutDate: this.endDate });

  readonly rooms = signal<readonly RoomGuest[]>([newGuest()]);
  readonly roomCount = computed(() => this.rooms().length);
  private readonly clock = arrivalClock();
  readonly arrivals = computed(() =>
    arrivalTimes(this.beginDate, this.look.firstHour, this.clock()),
  );
  /** Holds until the user chooses another one. */
  readonly presetArrival = signal(
    this.arrivals()[Math.min(this.look.preset, this.arrivals().length - 1)]?.value,
  );
  readonly chosenArrival = signal<string | undefined>(undefined);
  /** Nothing, too, once the time has passed. */
  readonly arrival = computed((): ArrivalTime | undefined => {
    const wanted = this.chosenArrival() ?? this.presetArrival();
    return this.arrivals().find(({ value }) => value === wanted);
  });
  readonly guarantee = signal(newGuarantee());

  /** True when the number of rooms has changed. */
  setRoomCount(count: number): boolean {
    const wanted = Math.max(1, Math.min(mostRooms, count));
    if (wanted === this.roomCount()) return false;
    this.rooms.update((rooms) => Array.from({ length: wanted }, (_, i) => rooms[i] ?? newGuest()));
    return true;
  }

  change(position: number, change: Partial<RoomGuest>): void {
    this.rooms.update((rooms) =>
      rooms.map((room, i) => (i === position ? { ...room, ...change } : room)),
    );
  }

  /**
   * The guest goes by another name, on the document of whom the user keeps under it. A typed number stays
   * only where the room asks for it: elsewhere nobody would see whose it is.
   */
  async rename(position: number, name: string): Promise<void> {
    const { IsNeedIdentity } = this.room.roomPlan;
    this.rooms.update((rooms) =>
      rooms.map((room, i) =>
        i === position ? renamed(IsNeedIdentity ? room : newGuest(), name) : room,
      ),
    );
    await this.recogniseGuests();
  }

  /** Marks the guests of the rooms among the travellers that the user keeps, for the choice. */
  async markGuests(): Promise<void> {
    const mark = () => this.chosen.set(this.rooms().flatMap(({ traveller }) => traveller ?? []));
    mark();
    await this.recogniseGuests();
    mark();
  }

  /** Takes over what was chosen. */
  takeChosen(): void {
    this.rooms.update((rooms) => withChosen(rooms, this.chosen.all));
  }

  private async recogniseGuests(): Promise<void> {
    const kept = await this.kept.load().catch(() => []); // the choice itself says what failed
    this.rooms.update((rooms) => withTravellers(rooms, kept));
  }
}
