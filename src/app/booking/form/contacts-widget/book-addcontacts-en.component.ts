import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AddcontactsModalEnComponent } from '~/booking/form/addcontacts-modal/addcontacts-modal-en.component';
import { englishNotifyLanguages } from '~/booking/form/contacts';
import { BookAddcontactsComponent } from './book-addcontacts.component';

/** The same in English. */
@Component({
  selector: 'app-book-addcontacts-comp_en',
  imports: [Ionic],
  templateUrl: './book-addcontacts.component.html',
  styleUrl: './book-addcontacts.component.css',
})
export class BookAddcontactsEnComponent extends BookAddcontactsComponent {
  protected override readonly modal = AddcontactsModalEnComponent;
  protected override readonly labels = {
    name: 'Passenger name',
    mobile: 'Telephone',
    email: 'Email',
    notice: 'Notification language',
    placeholder: 'Please enter',
    ok: 'Confirm',
  };
  protected override readonly languages = englishNotifyLanguages;
}
