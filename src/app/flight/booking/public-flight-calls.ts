/*
 * Gives the inherited calls their two endpoint names and the public transport, and adds the call
 * that opens the booking form. The pay types arrive as a record from value to name and leave as a
 * list of pairs; the rest of the reply passes through unchanged.
 */
import { inject, Injectable } from '@angular/core';
import { requestCopy } from '~/core/api/request-copy';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { PublicService } from '~/core/public/public.service';
import type { BookDto } from '~/core/records/booking';
import type { IndividualFlightOffers } from '~/flight/model/individual-booking';
import { FlightCalls, type FlightCallsProfile } from './flight-calls';

type OfferReply = Omit<IndividualFlightOffers, 'PayTypes'> & { PayTypes?: Record<string, string> };

/** What the flight booking of individual users asks the backend. */
@Injectable({ providedIn: 'root' })
export class PublicFlightCalls extends FlightCalls {
  protected override readonly profile: FlightCallsProfile = {
    search: 'TmcTouristFlightUrl',
    book: 'TmcTouristBookUrl',
    calls: inject(PublicService),
  };

  /** An empty reply counts as a failure: nothing can be booked by it. */
  async initialize(
    dto: BookDto,
    action: 'Initialize' | 'ExchangeInitialize' = 'Initialize',
  ): Promise<IndividualFlightOffers> {
    const options = { Timeout: 60, LoadingMsg: '正在获取详情' } as const;
    const method = `TmcTouristBookUrl-Flight-${action}`;
    const reply = await this.send<OfferReply | null>(method, requestCopy(dto), options);
    // Without this check a null reply would break the destructuring below with a TypeError instead
    // of the network tip.
    if (!reply) throw LanguageHelper.getNetworkErrorTip();
    const { PayTypes } = reply;
    // { '1': '现付' } becomes [{ Name: '现付', Value: '1' }]; a reply without pay types keeps the
    // field undefined.
    const ways = PayTypes && Object.entries(PayTypes).map(([Value, Name]) => ({ Name, Value }));
    return { ...reply, PayTypes: ways };
  }
}
