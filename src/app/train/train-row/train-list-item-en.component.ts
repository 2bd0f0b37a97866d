/*
 * Draws the shared row template with English texts and the seat choice, but without verdicts; taps
 * and outputs are handled by the base classes.
 */
import { Component } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { englishRow } from './row-texts';
import { type RowLook, rowParts, TrainListItemBase } from './train-list-item.base';

/** A train of the English layout. */
@Component({
  selector: 'app-train-list-item_en',
  imports: [AmountPipe, rowParts],
  templateUrl: './train-row.html',
  styleUrl: './train-row.css',
})
export class TrainListItemEnComponent extends TrainListItemBase {
  protected readonly look: RowLook = { isEnglish: true, hasSeatChoice: true };
  /**
   * Replaces the Chinese texts that the base sets by default.
   */
  protected override readonly texts = englishRow;
}
