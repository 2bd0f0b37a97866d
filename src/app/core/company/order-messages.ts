/*
 * Fetches the templates and ready texts of order notices and sends the finished text by SMS or
 * e-mail. Fetching a text sends nothing: the caller gets body and recipients back and passes them,
 * changed or not, to `sendSms` or `sendEmail`. Only the templates are held between calls.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';
import { userLoad } from '~/core/load/user-load';
import type { SelectItem } from './company.records';

/**
 * Sending asks for the loading overlay; the lookups leave that option alone.
 */
const shown = { IsShowLoading: true };

/** The notices of an order that a user sends on by SMS or e-mail. */
@Injectable({ providedIn: 'root' })
export class OrderMessages {
  private readonly api = inject(ApiService);
  /**
   * The kind becomes part of the method's name: "Email" asks
   * `TmcApiOrderUrl-Order-getEmailTemplateSelectItemList`. An empty list is not kept, so templates
   * added later are found.
   */
  private readonly templates = userLoad(
    async (kind: 'Email' | 'Mobile') =>
      (await this.api.getPromiseData<SelectItem[] | null>(
        requestFor(`TmcApiOrderUrl-Order-get${kind}TemplateSelectItemList`),
      )) ?? [],
    { keep: (list) => list.length > 0 },
  );

  /**
   * A failure gives an empty list, which a caller cannot tell from having no templates.
   */
  readonly getEmailTemplateSelectItemList = (): Promise<SelectItem[]> =>
    this.templates.get('Email').catch(() => []);

  readonly getMobileTemplateSelecItemtList = (): Promise<SelectItem[]> =>
    this.templates.get('Mobile').catch(() => []);

  readonly getFlightMessage = (
    type: string,
    ticketId: string,
    language: string,
  ): Promise<{ Body: string; ToMobiles: string[] }> =>
    this.api.getPromiseData(
      requestFor(Methods.flightMessage, { Type: type, TicketId: ticketId, Lang: language }),
    );

  readonly GetFlightEmail = (
    type: string,
    ticketId: string,
    language: string,
  ): Promise<{ Subject: string; Body: string; ToEmails: string[] }> =>
    this.api.getPromiseData(
      requestFor(Methods.flightEmail, { Type: type, TicketId: ticketId, Lang: language }),
    );

  /** Truthy when sent. */
  readonly sendSms = (mobiles: string[], text: string, orderId: string): Promise<unknown> =>
    this.api.getPromiseData(
      requestFor(Methods.sendSms, { Mobiles: mobiles, Body: text, OrderId: orderId }, shown),
    );

  /** Truthy when sent. */
  readonly sendEmail = (
    addresses: string[],
    subject: string,
    text: string,
    orderId: string,
  ): Promise<unknown> =>
    this.api.getPromiseData(
      requestFor(
        Methods.sendEmail,
        { Emails: addresses, Subject: subject, Body: text, OrderId: orderId },
        shown,
      ),
    );
}
