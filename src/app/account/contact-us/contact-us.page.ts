/*
 * Fills the shared contact template for individual users: no user agreement, and a call that goes
 * straight to the operator's service line. The rest, such as the page address, comes from
 * ContactBase.
 */
import { Component } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { screenRoutes } from '~/core/routes/screens';
import { ContactBase, contactParts } from '../contact/contact.base';
import { servicePhone } from '../contact/service-phone';

/** For individual users, who have no company that serves them. */
@Component({
  selector: 'app-contact-us',
  imports: contactParts,
  templateUrl: '../contact/contact.html',
})
export class ContactUsPage extends ContactBase {
  protected readonly hasAgreement = false;
  /**
   * Read once on creation; false when neither phone nor mobile is configured.
   */
  protected readonly canCall = !!servicePhone();

  protected onCall(): void {
    CoreHelper.onCall(servicePhone());
  }
}

export const ContactUsPageModule = screenRoutes(ContactUsPage);
