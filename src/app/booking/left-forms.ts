import { inject, Injectable } from '@angular/core';
import { BookingRegistry } from '~/core/booking-registry';
import { IdentityService } from '~/core/identity/identity.service';

/**
 * What a form keeps when the user changes his mind, by what it belongs to. The journey's is for that
 * journey alone; a traveller keeps his while he stays in the booking, whatever he takes; the booking's
 * stays until it is ordered or given up. A credit card stays on the screen that it is typed on.
 */
export const owners = {
  isSkipApprove: 'journey',
  illegalReason: 'journey',
  isOtherIllegalReason: 'journey',
  otherIllegalReason: 'journey',
  selectedInsuranceProductId: 'journey',
  seats: 'journey',
  arrivalHotelTime: 'journey',
  chosenArrival: 'journey',
  roommate: 'journey',
  checkInPersonInfos: 'journey',

  credentialStaffMobiles: 'traveller',
  credentialStaffOtherMobile: 'traveller',
  credentialStaffEmails: 'traveller',
  credentialStaffOtherEmail: 'traveller',
  appovalStaff: 'traveller',
  notifyLanguage: 'traveller',
  organization: 'traveller',
  isOtherOrganization: 'traveller',
  otherOrganizationName: 'traveller',
  costCenter: 'traveller',
  isOtherCostCenter: 'traveller',
  otherCostCenterCode: 'traveller',
  otherCostCenterName: 'traveller',
  expenseType: 'traveller',
  tmcOutNumberInfos: 'traveller',
  addContacts: 'traveller',
  /** Who stays in an individual's rooms. */
  rooms: 'traveller',

  payType: 'booking',
  agent: 'booking',
  contacts: 'booking',
} as const;

export type TypedName = keyof typeof owners;

/** What stays of the fields once another journey is taken. */
export const withoutJourney = <Fields extends object>(fields: Fields): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(fields).filter(([name]) => owners[name as TypedName] !== 'journey'),
  ) as Partial<Fields>;

/**
 * What was typed into the booking forms that the user has left, one for each product: he may have had
 * to log in anew, or gone back a step. Forgotten with him, and at the home.
 */
@Injectable({ providedIn: 'root' })
export class LeftForms {
  private readonly forms = new Map<unknown, unknown>();

  constructor() {
    inject(BookingRegistry).add(() => this.forms.clear());
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => this.forms.clear());
  }

  keep(product: unknown, form: unknown): void {
    this.forms.set(product, form);
  }

  of<Form>(product: unknown): Form | undefined {
    return this.forms.get(product) as Form | undefined;
  }

  forget(product: unknown): void {
    this.forms.delete(product);
  }
}
