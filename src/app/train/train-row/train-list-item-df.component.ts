/*
 * Draws the shared row template with no `RowLook` flag set, and so without verdicts or seat
 * wishes, in the Chinese texts of the base.
 */
import { Component } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { type RowLook, rowParts, TrainListItemBase } from './train-list-item.base';

/** A train for individual users. */
@Component({
  selector: 'app-train-list-item-df',
  imports: [AmountPipe, rowParts],
  templateUrl: './train-row.html',
  styleUrl: './train-row.css',
})
export class TrainListItemDfComponent extends TrainListItemBase {
  protected readonly look: RowLook = {};
}
