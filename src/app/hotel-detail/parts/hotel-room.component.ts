import { Component, computed, input, model, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import type { HotelPolicy, RoomEntity, RoomPlanEntity } from '~/core/records/hotels';
import type { ImageConfig } from '~/core/storage/config.service';
import { smallPicture } from '~/hotel/rules/hotel-pictures';
import type { RoomColour } from '~/hotel/rules/room-colours';
import {
  getAvgPrice,
  getCapacity,
  getRoomPlanDescriptions,
  measuresOf,
} from '~/hotel/rules/room-plan';
import { FlyInOutDirective } from '~/widgets/fly-in-out.directive';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import type { DetailLook } from '../detail-look';
import { RoomPlanItemComponent } from './room-plan-item.component';
import { planTexts } from './room-plan-texts';

addIcons({ chevronDown, chevronUp });

/** What is known of a plan for the traveller whose policy filters. */
export interface JudgedPlan {
  plan: RoomPlanEntity;
  colour: RoomColour;
  verdict?: HotelPolicy;
}

/** A room of a hotel; a tap on it shows its plans. */
@Component({
  selector: 'app-hotel-room',
  imports: [AmountPipe, FlyInOutDirective, Ionic, LazyLoadDirective, RoomPlanItemComponent],
  templateUrl: './hotel-room.component.html',
  styleUrl: './hotel-room.component.css',
  host: { class: 'ui-card is-flush' },
})
export class HotelRoomComponent {
  readonly room = input.required<RoomEntity>();
  readonly plans = input.required<readonly JudgedPlan[]>();
  readonly pictures = input<readonly string[]>([]);
  readonly config = input<ImageConfig>({});
  readonly look = input.required<DetailLook>();
  readonly isAgent = input(false);
  /** The hotel takes guests of the mainland only. */
  readonly isMainlandOnly = input(false);
  readonly isShowRoomPlans = model(false);
  readonly showImages = output<void>();
  readonly showDetails = output<void>();
  readonly bookRoom = output<RoomPlanEntity>();
  readonly freeBookRoom = output<RoomPlanEntity>();

  protected readonly planTexts = planTexts;
  protected readonly picture = computed(() => smallPicture(this.pictures()[0] ?? ''));
  protected readonly isFullOnly = computed(
    () => this.plans().length > 0 && this.plans().every(({ colour }) => colour === 'danger_full'),
  );
  protected readonly price = computed(() => {
    if (this.isFullOnly() && !this.look().abroad?.pricesFull) return 0;
    const prices = this.plans().map(({ plan }) => getAvgPrice(plan));
    const known = prices.filter((price) => price > 0);
    return known.length ? Math.min(...known) : 0;
  });
  protected readonly descriptions = computed(() => {
    const { descriptions, abroad } = this.look();
    if (abroad) return measuresOf(this.room()).join(' ');
    return descriptions && this.room().RoomDetails
      ? getRoomPlanDescriptions(this.room()).join(descriptions)
      : '';
  });
  /** What each of its plans repeats of the room. */
  protected readonly planFacts = computed(() => {
    const { abroad } = this.look();
    if (!abroad) return [];
    const guests = getCapacity(this.room())?.Description;
    return abroad.measuresPlans ? measuresOf(this.room()) : guests ? [`可住${guests}人`] : [];
  });
  /** Whether the room can be opened. */
  protected readonly hasFoot = computed(() => {
    const { opensWith } = this.look();
    if (opensWith === 'plans') return this.plans().length > 0;
    return opensWith === 'details' ? !!this.room().RoomDetails : true;
  });

  /** What the policy says of the plan, else which rules it breaks. */
  protected rulesOf({ verdict }: JudgedPlan): readonly string[] {
    return verdict?.Descriptions?.length ? verdict.Descriptions : (verdict?.Rules ?? []);
  }
}
