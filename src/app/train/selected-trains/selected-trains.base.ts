import { computed, Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';
import { mayGoWithout } from '~/booking/left-out';
import { Ionic } from '~/core/ionic';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';
import { Overlays } from '~/core/overlays';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { TrainBookingBase } from '~/train/booking/train-booking.base';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import type { SearchedTrain } from '~/train/model/train-records';
import { TrainListItemComponent } from '~/train/train-row/train-list-item.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { WarmPromptComponent } from './warm-prompt.component';

addIcons({ informationCircleOutline });

export const selectedTrainsParts = [
  BackButtonComponent,
  HiddenNumberPipe,
  Ionic,
  TrainListItemComponent,
];

/**
 * The trains chosen so far, as a modal between the list and the booking. It follows the booking, and closes
 * with true when a train is to be chosen anew.
 */
@Directive()
export abstract class SelectedTrainsBase {
  private readonly trainService = inject(TrainBookingBase);
  private readonly modals = inject(ModalController);
  private readonly overlays = inject(Overlays);
  private readonly calendarService = inject(CalendarService);

  /** Each train belongs to a traveller of his own. */
  protected abstract readonly hasNames: boolean;

  private readonly bookInfos = toSignal(this.trainService.getBookInfoSource(), {
    requireSync: true,
  });
  protected readonly chosen = computed(() => this.bookInfos().filter(({ bookInfo }) => bookInfo));

  protected readonly back = (): void => void this.modals.dismiss();

  /** The day of departure with its weekday. */
  protected getDate({ StartTime = '' }: SearchedTrain): string {
    const { date, dayOfWeekName } = this.calendarService.generateDayModelByDate(StartTime);
    return `${date} ${dayOfWeekName}`;
  }

  protected async reelect(entry: PassengerBookInfo): Promise<void> {
    await this.trainService.reelectBookInfo(entry);
    void this.modals.dismiss(true);
  }

  protected async nextStep(): Promise<void> {
    if (!(await mayGoWithout(this.bookInfos(), '车次'))) return;
    await this.trainService.dismissAllTopOverlays();
    await this.trainService.openForm();
  }

  protected async onOpenrules(): Promise<void> {
    await this.overlays.popover(
      WarmPromptComponent,
      {},
      { cssClass: 'warm-prompt', backdropDismiss: true },
    );
  }
}
