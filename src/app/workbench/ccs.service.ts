/*
 * Wraps the receipt requests of the expense service in typed methods. Each goes through send,
 * which prefixes the method's name and passes data and options to the shared ApiService. The list
 * methods turn a null reply into an empty array, so their callers can loop without a check, while
 * failures are left to the caller. Pictures travel in the request options, apart from the data.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import { userLoad } from '~/core/load/user-load';

/** How far a receipt is on its way to the money. */
export enum InvoiceStatusType {
  WaitHandle = 1,
  Handling = 2,
  Finish = 3,
}

/**
 * Every field is optional, because the same shape serves for stored receipts, for what recognition
 * reads from a picture, and for a new receipt that has no Id yet.
 */
export interface InvoiceEntity {
  readonly Id?: string;
  /** The buyer. */
  readonly Title?: string;
  /** The seller. */
  readonly Drawer?: string;
  /**
   * May be text or a number, as may the tax; convert before adding up.
   */
  readonly Amount?: string | number;
  readonly Tax?: string | number;
  readonly Type?: string | number;
  readonly TypeName?: string;
  readonly Date?: string;
  readonly ItemName?: string;
  readonly Number?: string;
  readonly Code?: string;
  readonly CheckCode?: string;
  readonly Status?: InvoiceStatusType;
  readonly StatusName?: string;
  readonly CheckStatusName?: string;
  readonly ImageUrl?: string;
  readonly InsertTime?: string;
}

export interface InvoiceType {
  readonly Code: string | number;
  readonly Text: string;
}

/** A receipt's picture: a JPEG as Base64. */
export interface InvoicePicture {
  readonly FileName: string;
  readonly FileValue: string;
}

export interface InvoiceQuery {
  readonly PageIndex: number;
  readonly PageSize: number;
  readonly Name: string;
  readonly Status: InvoiceStatusType;
}

/**
 * Spread into the options for removing, recognizing and adding; the plain reads go without it.
 */
const waiting = { IsShowLoading: true };

/** The receipts that the user keeps for his claims. */
@Injectable({ providedIn: 'root' })
export class CcsService {
  private readonly api = inject(ApiService);
  /**
   * The keep test refuses a null reply, so that a missing list is not held on to. An empty array
   * is truthy and passes.
   */
  private readonly types = userLoad(
    () => this.send<InvoiceType[] | null>('Receipt-GetReceiptType', undefined),
    { keep: (types) => !!types },
  );

  /** The newest receipts. */
  async getExpenseList(PageSize: number): Promise<InvoiceEntity[]> {
    const reply = await this.send<{ Receipts?: InvoiceEntity[] } | null>('Home-List', { PageSize });
    // Covers both a null reply and one without Receipts.
    return reply?.Receipts ?? [];
  }

  async getInvoiceList(query: InvoiceQuery): Promise<InvoiceEntity[]> {
    return (await this.send<InvoiceEntity[] | null>('Receipt-List', query)) ?? [];
  }

  async getInvoiceDetail(Id: string): Promise<InvoiceEntity[]> {
    // The reply is a list even though one Id is asked for, so callers take the entry from it and
    // must expect none.
    return (await this.send<InvoiceEntity[] | null>('Receipt-Detail', { Id })) ?? [];
  }

  getRemoveInvoice(Id: string): Promise<unknown> {
    return this.send('Receipt-Remove', { Id }, waiting);
  }

  /** What a picture tells of its receipt; nothing when it cannot be read. */
  getRecognize(FileValue: string): Promise<InvoiceEntity | null> {
    return this.send('Receipt-Recognize', undefined, { ...waiting, FileValue });
  }

  async getReceiptType(): Promise<InvoiceType[]> {
    return (await this.types.get()) ?? [];
  }

  addInvoice(invoice: InvoiceEntity, picture?: InvoicePicture): Promise<unknown> {
    // Without a picture the receipt goes out just as given, with no file fields added.
    if (!picture) return this.send('Receipt-Add', invoice, waiting);
    // Uses || rather than ??, so that an empty name is replaced as well, by the current time in
    // milliseconds with .jpg.
    const FileName = picture.FileName || `${Date.now()}.jpg`;
    // FileName comes last on purpose: placed before the picture, it would be overwritten by the
    // picture's own, possibly empty, name.
    const options = { ...waiting, ...picture, FileName };
    // The data names the file but leaves its content empty; the Base64 text is only in the options
    // and so is not sent twice.
    return this.send('Receipt-Add', { ...invoice, FileName, FileValue: '' }, options);
  }

  private send<T>(method: string, data?: object, options?: Partial<RequestEntity>): Promise<T> {
    // 'Receipt-List' becomes 'BpmApiExpenseUrl-Receipt-List', the name under which the request is
    // made.
    return this.api.getPromiseData<T>(requestFor(`BpmApiExpenseUrl-${method}`, data, options));
  }
}
