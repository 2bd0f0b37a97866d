import { Component, input, output } from '@angular/core';
import type { AddContactEntity } from '~/travellers/booking-form/contacts';

/** The contacts in the form of a flight booking. */
@Component({ selector: 'app-flightbook-addcontacts', template: '' })
export class FlightbookAddcontactsComponent {
  readonly buttonText = input('添加联系人');
  readonly contacts = input<readonly AddContactEntity[]>();
  /** The whole list after every change. */
  readonly contactsChange = output<readonly AddContactEntity[]>();
}
