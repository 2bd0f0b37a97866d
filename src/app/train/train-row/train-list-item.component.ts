/*
 * Draws the shared row template with both policy verdicts and the seat choice, in the Chinese
 * texts that the base provides.
 */
import { Component } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { type RowLook, rowParts, TrainListItemBase } from './train-list-item.base';

/** A train for company users. */
@Component({
  selector: 'app-train-list-item',
  imports: [AmountPipe, rowParts],
  templateUrl: './train-row.html',
  styleUrl: './train-row.css',
})
export class TrainListItemComponent extends TrainListItemBase {
  protected readonly look: RowLook = { hasVerdict: true, hasSeatChoice: true };
}
