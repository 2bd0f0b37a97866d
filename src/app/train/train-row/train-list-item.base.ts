import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Directive, input, output, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { cardOutline, chevronDown, chevronUp } from 'ionicons/icons';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { isBerth, ticketsLeft } from '~/train/rules/seat-texts';
import { SeatLocationPickerComponent } from '~/train/seats/seat-location-picker.component';
import { chineseRow, type RowTexts } from './row-texts';
import { SeatLineComponent } from './seat-line.component';
import { TrainLegsComponent } from './train-legs.component';
import { TrainRowBase } from './train-row.base';

addIcons({ cardOutline, chevronDown, chevronUp });

/** What the template of the rows places. */
export const rowParts = [
  Ionic,
  NgTemplateOutlet,
  SeatLineComponent,
  SeatLocationPickerComponent,
  TrainLegsComponent,
];

/** In what the rows differ beside their texts. */
export interface RowLook {
  readonly isEnglish?: boolean;
  /** What the policy says stands beside each class. */
  readonly hasVerdict?: boolean;
  /** The chosen train lets the traveller wish for a seat. */
  readonly hasSeatChoice?: boolean;
}

/** The rows that leave the train's stops to their screen. */
@Directive()
export abstract class TrainListItemBase extends TrainRowBase {
  protected abstract readonly look: RowLook;

  /** The chosen train lets the traveller wish for a seat, if the row does at all. */
  readonly isShowSelectSeatLocation = input(true, { transform: booleanAttribute });
  /** The letter wished for earlier. */
  readonly selectSeatLocation = input<string>();

  /** The stops are wanted. */
  readonly scheduleEmit = output<void>();
  /** A letter; empty when the wish is withdrawn. */
  readonly seatPicker = output<string>();

  protected readonly texts: RowTexts = chineseRow;
  protected readonly isBerth = isBerth;
  protected readonly ticketsLeft = ticketsLeft;
  private readonly isTipShown = signal(false);

  protected onScheduls(event: Event): void {
    event.stopPropagation();
    this.scheduleEmit.emit();
  }

  /** The first tap tells what the card means; the next ones open the train. */
  protected async onShowTip(event: Event): Promise<void> {
    if (!this.train().IsAccessByIdCard || this.isTipShown()) return;
    event.stopPropagation();
    this.isTipShown.set(true);
    await CoreHelper.alert(LanguageHelper.Train.getCanSwipeIdCardTip());
  }
}
