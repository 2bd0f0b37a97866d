/** How a piece of work stands. */
export enum DiaryStatusType {
  /**
   * Numbering starts at 1, so a status that is set is truthy, and 0 names neither of the two.
   */
  Waiting = 1,
  Finish = 2,
}

/** A piece of work that a user plans and his supervisor answers. */
export interface DiaryEntity {
  /**
   * The only field that must be there; a reader of the others needs a fallback.
   */
  readonly Id: string;
  readonly Content?: string;
  readonly Status?: DiaryStatusType;
  readonly StatusName?: string;
  readonly PlanTime?: string;
  /**
   * An answer from DiarySupervisorPage fills this with text in the form YYYY-MM-DD HH:mm.
   */
  readonly FinishTime?: string;
  readonly Reply?: string;
  readonly Supervisor?: { readonly Id: string; readonly Name: string };
  readonly SupervisorName?: string;
}

/**
 * DiarySupervisorPage.load passes this on to the service unchanged.
 */
export interface DiaryQuery {
  readonly PageIndex: number;
  readonly PageSize?: number;
  readonly SearchText: string;
  /** Null for all. */
  readonly Status: DiaryStatusType | null;
  readonly isShowLoading?: boolean;
}

/** Where a list of orders goes on. */
export interface OrderCursor {
  /**
   * Both parts are optional, so a query without them is valid too and simply names no place to go
   * on from.
   */
  readonly LastId?: string;
  readonly LastTime?: string;
}

/**
 * Has no page index, unlike the other queries here: the place to go on from is the LastId and
 * LastTime it inherits.
 */
export interface BpmOrderQuery extends OrderCursor {
  readonly PageSize: number;
  readonly SearchText: string;
  /** Joined by ",". */
  readonly Tag?: string;
}

export interface BpmOrderEntity {
  readonly Id: string;
  readonly Name?: string;
  readonly TotalAmount?: number;
  readonly PayAmount?: number;
  readonly Channel?: string;
  readonly InsertTime?: string;
  readonly OrderDate?: string;
  readonly StatusName?: string;
  readonly TotalInvoiceAmount?: number;
  readonly PayInvoiceAmount?: number;
  readonly OrderTags?: readonly { readonly Name: string }[];
  readonly OrderNumbers?: readonly { readonly Name: string; readonly Tag: string }[];
}

/**
 * BpmProductsPage makes its chips from ProductTag and copes with its absence.
 */
export interface BpmSettings {
  /** Joined by ",", as are the extensions. */
  readonly ProductTag?: string;
  readonly ProductExtensions?: string;
  readonly HasInternationalOrder?: boolean;
}

export interface BpmStaff {
  readonly Name: string;
  readonly AccountId: string;
}

export interface BpmPrice {
  readonly Name: string;
  /**
   * May be text or a number, so convert it before adding: '10' + 5 gives '105', not 15.
   */
  readonly Price: string | number;
}

export interface CategoryEntity {
  readonly Id: string;
  readonly Name: string;
  readonly HasChildren?: boolean;
}

/**
 * categoryLevel puts this together: ParentId and Name come from the level's filter, the page from
 * the list. The first page below category 'a' is { ParentId: 'a', PageIndex: 0, PageSize: 15 }.
 */
export interface CategoryQuery {
  readonly PageIndex: number;
  readonly PageSize?: number;
  readonly ParentId?: string;
  readonly Name?: string;
}

export interface QuotationEntity {
  readonly Id: string;
  readonly Name?: string;
  readonly Price?: string | number;
  readonly Prices?: readonly BpmPrice[];
  readonly StatusName?: string;
  readonly ImageUrl?: string;
  readonly Moq?: string | number;
  readonly ProductDetails?: readonly { readonly Content: string }[];
  /** HTML, as is the description. */
  readonly Package?: string;
  readonly Description?: string;
  readonly Remark?: string;
}

export interface ProductQuery {
  /**
   * The keys of this query begin with small letters, unlike PageIndex and PageSize in the others,
   * so the queries cannot be swapped for one another.
   */
  readonly pageIndex: number;
  readonly pageSize: number;
  readonly name: string;
  /** Joined by ",". */
  readonly tags?: string;
}

export interface QuotationQuery {
  readonly PageIndex: number;
  readonly PageSize: number;
  readonly SearchText: string;
  readonly categoryId: string;
}
