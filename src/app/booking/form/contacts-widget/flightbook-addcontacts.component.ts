import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { BookAddcontactsComponent } from './book-addcontacts.component';

/** The contacts in the form of a flight booking. */
@Component({
  selector: 'app-flightbook-addcontacts',
  imports: [Ionic],
  templateUrl: './book-addcontacts.component.html',
  styleUrl: './book-addcontacts.component.css',
})
export class FlightbookAddcontactsComponent extends BookAddcontactsComponent {
  protected override readonly colon = '';
}
