import { Component, inject, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { catchError, defer, EMPTY, switchMap } from 'rxjs';
import { Ionic } from '~/core/ionic';
import { OrderService } from '~/core/orders/order.service';
import type { RepushLinkman } from '~/core/orders/order-actions';

addIcons({ closeOutline });

/** Lets the user choose a colleague; it is dismissed with him, or with nothing. */
@Component({
  selector: 'app-repush-linkman-modal',
  imports: [Ionic],
  template: `
    <div class="ui-sheet-body">
      <header>
        <button type="button" aria-label="关闭" (click)="close()">
          <ion-icon name="close-outline" />
        </button>
        <h2>选择</h2>
      </header>
      <ion-searchbar
        placeholder="请输入姓名"
        [debounce]="0"
        [value]="name()"
        (ionInput)="name.set($event.detail.value ?? '')"
      />
      <ion-radio-group (ionChange)="close($event.detail.value)">
        @for (person of people(); track person.Account?.Id) {
          <ion-item>
            <ion-radio class="notranslate" [value]="person">{{ person.Name }}</ion-radio>
          </ion-item>
        }
      </ion-radio-group>
    </div>
  `,
  styles: `
    ion-radio-group {
      display: block;
      height: 250px;
      overflow-y: auto;
      padding-bottom: var(--ion-safe-area-bottom);
    }
  `,
})
export class RepushLinkmanModalComponent {
  private readonly orderService = inject(OrderService);
  private readonly modals = inject(ModalController);

  protected readonly name = signal('');
  /** Those of the newest name alone; a search that fails leaves the list as it is. */
  protected readonly people = toSignal(
    toObservable(this.name).pipe(
      switchMap((name) =>
        defer(() => this.orderService.getPassengerLinkmansInfo(name)).pipe(catchError(() => EMPTY)),
      ),
    ),
  );

  protected close(person?: RepushLinkman): void {
    void this.modals.dismiss(person);
  }
}
