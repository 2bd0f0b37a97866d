/*
 * Draws a train row that can unfold either its seat classes or its stops, with opening one closing
 * the other. The stops come from the `stopsOf` function that the parent passes in, where the other
 * rows only emit that they are wanted.
 */
import { Component, input, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import type { SearchedTrain, TrainStop } from '~/train/model/train-records';
import { chineseDuration, seatCount, ticketsLeft } from '~/train/rules/seat-texts';
import { SeatLineComponent } from './seat-line.component';
import { TrainLegsComponent } from './train-legs.component';
import { TrainRowBase } from './train-row.base';

// Runs once when the module loads, so that templates can use these icons by name.
addIcons({ chevronDown, chevronUp });

/** A train of the product's own skin; its stops open inside the row. */
@Component({
  selector: 'app-train-list-item_qlv',
  imports: [AmountPipe, Ionic, SeatLineComponent, TrainLegsComponent],
  templateUrl: './train-list-item-qlv.component.html',
  styleUrls: ['./train-row.css', './train-list-item-qlv.component.css'],
})
export class TrainListItemQlvComponent extends TrainRowBase {
  /** Asks for the train's stops; none when they cannot be had. */
  readonly stopsOf = input<(train: SearchedTrain) => Promise<TrainStop[]>>(async () => []);

  protected readonly isShowStopInfo = signal(false);
  protected readonly stops = signal<readonly TrainStop[]>([]);
  protected readonly duration = chineseDuration;
  protected readonly seatCount = seatCount;
  protected readonly ticketsLeft = ticketsLeft;

  protected override onShowSeats(): void {
    super.onShowSeats();
    // Reads the state after the base has toggled it. When no class has tickets left the base
    // changes nothing, and open stops stay open.
    if (this.isShowSeats()) this.isShowStopInfo.set(false);
  }

  protected async onScheduls(event: Event): Promise<void> {
    // Keeps the tap from also reaching click handlers further out.
    event.stopPropagation();
    this.isShowSeats.set(false);
    this.isShowStopInfo.update((isOpen) => !isOpen);
    // Asks anew at each opening and not at closing. Until the answer arrives, `stops` still holds
    // what the last opening brought.
    if (this.isShowStopInfo()) this.stops.set(await this.stopsOf()(this.train()));
  }

  /** The user travels from here, or to here. */
  protected isOwn({ StationName }: TrainStop): boolean {
    // Stops are matched by exact station name, not by code.
    const { FromStationName, ToStationName } = this.train();
    return StationName === FromStationName || StationName === ToStationName;
  }
}
