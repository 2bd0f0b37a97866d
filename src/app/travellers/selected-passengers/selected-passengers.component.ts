import { AsyncPipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { close, trashOutline } from 'ionicons/icons';
import type { Observable } from 'rxjs';
import { Ionic } from '~/core/ionic';
import type { Removals, TravellerEntry } from '~/booking/traveller-entry';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

addIcons({ close, trashOutline });

/**
 * The travellers chosen so far, in a modal. Its opener asks before it removes one. Without any left it
 * closes with true when the user wants to add some.
 */
@Component({
  selector: 'app-selected-passengers',
  imports: [AsyncPipe, BackButtonComponent, HiddenNumberPipe, Ionic],
  templateUrl: './selected-passengers.component.html',
})
export class SelectedPassengersComponent {
  private readonly modals = inject(ModalController);

  readonly bookInfos$ = input.required<Observable<readonly TravellerEntry[]>>();
  readonly removeitem = input<Removals>();

  protected readonly close = (): Promise<boolean> => this.modals.dismiss();

  protected addSome(): void {
    void this.modals.dismiss(true);
  }
}
