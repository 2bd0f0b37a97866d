import { Component, input } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { BedWishComponent } from './bed-wish.component';
import { englishCard } from './room-card-texts';
import { RoomShowItemComponent } from './room-show-item.component';

/** The same in English. */
@Component({
  selector: 'app-room-show-item_en',
  imports: [BedWishComponent, Ionic],
  templateUrl: './room-show-item.component.html',
  styleUrl: './room-show-item.component.css',
  host: { '[class.is-capital]': 'texts().isCapital' },
})
export class RoomShowItemEnComponent extends RoomShowItemComponent {
  override readonly texts = input(englishCard);
}
