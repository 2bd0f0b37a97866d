/*
 * Fills the shared contact template for company users, with the user agreement on offer. A call
 * tries the operator's service line first, then the travel company's number, and ends in a message
 * when there is neither.
 */
import { Component, inject } from '@angular/core';
import { Company } from '~/core/company/company';
import { CoreHelper } from '~/core/helper/core-helper';
import { screenRoutes } from '~/core/routes/screens';
import { ContactBase, contactParts } from '../contact/contact.base';
import { servicePhone } from '../contact/service-phone';

/** For company users: without a service line of the operator their own travel company's counts. */
@Component({
  selector: 'app-contact-us',
  imports: contactParts,
  templateUrl: '../contact/contact.html',
})
export class TabTmcContactUsPage extends ContactBase {
  private readonly company = inject(Company);

  protected readonly hasAgreement = true;
  /**
   * Constant, since the company's number is not looked up before the tap.
   */
  protected readonly canCall = true;

  protected async onCall(): Promise<void> {
    // The company is not asked at all when the operator has a number.
    const number = servicePhone() || (await this.companyPhone());
    if (number) CoreHelper.onCall(number);
    else void CoreHelper.alert('请联系贵公司客服！');
  }

  /**
   * A failed request ends like a company without a number: undefined, and onCall shows its
   * message.
   */
  private async companyPhone(): Promise<string | undefined> {
    try {
      return (await this.company.getTmc()).Telephone;
    } catch (failure) {
      console.error('Company', failure);
      return undefined;
    }
  }
}

export const TabTmcContactUsPageModule = screenRoutes(TabTmcContactUsPage);
