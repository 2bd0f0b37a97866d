import { Component } from '@angular/core';
import type { OrderFlightTicketEntity, OrderInsuranceEntity } from '~/core/records/orders';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { detailElements } from '../base/detail-elements';
import { approvalSections, contactSections, insuranceSections } from '../base/detail-sections';
import { EnglishSlides } from '../base/english-slides';
import { factsOf, type Section, section } from '../base/facts';
import { ORDER_DETAIL_PROFILE } from '../base/order-detail.base';
import { approvalWordsEn, contactWordsEn, insuranceWordsEn } from '../english/english-texts';
import { flightTicketValues, tripValuesEn } from '../flights/flight-values';
import { companyFlights } from './flight-orders';
import { TmcOrderFlightDetailPageBase } from './tmc-order-flight-detail.base';

const orderWords = {
  id: 'Order No.',
  statusEn: 'Order status',
  paymentEn: 'Payment method:',
  orderedAt: 'Order time:',
  completedAt: 'Completion time:',
  amount: 'Total amount:',
};
const passengerWords = {
  name: 'Passenger name',
  fullDocumentAndKind: 'ID No.',
  phone: 'Contact No.',
  email: 'Contact email',
  costCenter: 'Cost center',
  organization: 'Organization',
  expenseType: 'Fee Classes',
  illegalPolicy: 'Violations',
  illegalReason: 'Violations reason',
};
const originalCostWords = {
  costCenter: 'Cost center',
  organization: 'OrganizationName',
  expenseType: 'Fee Classes',
  illegalPolicy: 'Illegal content',
  illegalReason: 'Violations reason',
};
const tripWords = { flight: 'Flight No.', takeOff: 'Take off', arrive: 'Arrive' };

/** In English: a section for the order, and one for each ticket that no change has replaced. */
@Component({
  selector: 'app-tmc-order-flight-detail_en',
  imports: detailElements,
  templateUrl: '../base/order-detail.html',
  styleUrl: '../base/order-detail.css',
  providers: [
    {
      provide: ORDER_DETAIL_PROFILE,
      useValue: { ...companyFlights, originalText: 'Original flight information ' },
    },
  ],
})
export class TmcOrderFlightDetailEnPage extends TmcOrderFlightDetailPageBase {
  protected override readonly english = new EnglishSlides(this.tabs, this.facts, {
    title: 'Order details',
    tab: 'Order',
    order: () => this.orderSections(),
    ticket: (ticket) => [
      ...this.passengerSections(ticket, 'Passenger information', passengerWords),
      ...contactSections(this.order() ?? {}, 'Contacts', contactWordsEn),
      ...this.ticketSections(ticket, 'Flight information'),
    ],
    original: (ticket) => [
      ...this.ticketSections(ticket),
      section('', factsOf(originalCostWords, this.facts.costsOf(ticket))),
    ],
  });

  private orderSections(): Section[] {
    const order = this.order();
    const values = this.orderValues();
    return [
      section('Order information', [
        ...factsOf(orderWords, {
          ...values,
          amount:
            order?.Type === 'Flight' ? this.amount('Amount details', 'insurance ') : undefined,
        }),
        ...this.fees.hotelRows('Service fee:'),
        ...factsOf({ paidEn: 'amountPaid', numbers: 'External No.' }, values),
      ]),
      ...approvalSections(this.approvals(), 'Approval record', approvalWordsEn),
    ];
  }

  private ticketSections(ticket: OrderFlightTicketEntity, title = ''): Section[] {
    const { OrderFlightTrips: trips = [] } = ticket;
    const insurances = this.facts.insurancesOf(ticket);
    const named = { ...ticket, StatusName: this.stateOf(ticket) };
    const values = flightTicketValues(named, insurances.length ? '(Insured)' : '');
    const tripOf = ({ AdditionKey }: OrderInsuranceEntity) => {
      const trip = trips.find(({ Key }) => Key === AdditionKey);
      return (
        trip && `${trip.TakeoffTime?.slice(0, 10)} ${trip.FromCityName} --- ${trip.ToCityName}`
      );
    };
    return [
      section(
        title,
        factsOf({ status: 'Ticket status', number: 'Ticket No.' }, values),
        ...trips.map((trip) => factsOf(tripWords, tripValuesEn(trip))),
        factsOf({ rules: 'Refund and change rules' }, values),
      ),
      ...insuranceSections(insurances, 'Insurance', insuranceWordsEn, tripOf),
    ];
  }
}

export const TmcOrderFlightDetailEnPageModule = screenRoutes(
  TmcOrderFlightDetailEnPage,
  StyleRouteGuard,
);
