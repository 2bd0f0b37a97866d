import { Component, inject, model } from '@angular/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { QlvService, type TravelCodePassenger } from '../qlv.service';

addIcons({ closeOutline });

/** The travellers of a travel form, each to be chosen for the journey or let go. */
@Component({
  selector: 'app-form-travellers',
  imports: [Ionic],
  template: `
    <div class="ui-people">
      @for (one of travellers(); track one) {
        <button
          class="ui-chip"
          [class.is-add]="one.isSelected"
          [attr.aria-pressed]="!!one.isSelected"
          [class.is-other]="one.disabled"
          (click)="onSelect(one)"
        >
          {{ one.Name }}
          @if (one.isSelected) {
            <ion-icon name="close-outline" />
          }
        </button>
      }
    </div>
  `,
})
export class FormTravellersComponent {
  private readonly qlvService = inject(QlvService);

  readonly travellers = model.required<TravelCodePassenger[]>();

  protected onSelect(traveller: TravelCodePassenger): void {
    const all = this.travellers();
    this.qlvService.onSelectCanSelectPassenger(all, traveller);
    this.travellers.set([...all]);
  }
}
