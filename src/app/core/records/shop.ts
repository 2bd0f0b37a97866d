import type { AddressEntity } from '~/core/member/member-records';
import type { GoodsType, PropertySearchType } from './enums';

export type Money = number | string;

/** Points, and the money that they stand for. */
export interface GoodsPoints {
  Amount?: number;
  Price?: Money;
}

/** What the shop sells, in a list. */
export interface MmsGoodsEntity {
  Id: string;
  Name: string;
  BrandName?: string;
  ImageUrl?: string;
  Price?: Money;
  /** The former price. */
  SalesPrice?: Money;
  /** How many have been sold. */
  SalesCount?: number;
  /** The stock; without any it is sold out. */
  Count?: number;
  Integral?: GoodsPoints;
  /** Opens in place of the goods detail. */
  Url?: string;
  /** Joined by ",", or a list. */
  Tags?: string | readonly string[];
  Type?: GoodsType;
}

/** A variant. */
export interface GoodsProductEntity {
  Id: string | number;
  Name: string;
  Price?: Money;
  SalesPrice?: Money;
  Count?: number;
  Integral?: number;
  IntegralPrice?: Money;
}

export interface SkuValueEntity {
  Value: string;
  /** The variants that have this value. */
  ProductIds?: (string | number)[];
}

export interface SkuEntity {
  Name: string;
  Values?: SkuValueEntity[];
}

export interface GoodsDetailEntity extends MmsGoodsEntity {
  /** The part of the former price that is asked for. */
  Discount?: number;
  HasFreightPrice?: boolean;
  Freights?: string[];
  GoodsImages?: { FullFileName?: string }[];
  FullFileName?: string;
  Skus?: SkuEntity[];
  GoodsProducts?: GoodsProductEntity[];
  GoodsProperties?: { Name: string; Value: string }[];
  /** HTML. */
  GoodsDetails?: { Detail?: string }[];
  IsAllowOrder?: boolean;
  RefundDays?: number;
}

export interface MmsCategoryEntity {
  Id: string;
  Name: string;
  ParentId?: string;
  /** `SearchValue` joins the values by ",". */
  Properties?: { Name: string; SearchValue: string; SearchType: PropertySearchType }[];
}

export interface MmsConfigEntity {
  /** The user's account in the shop. */
  AccountId?: string;
  HasOfflineOrder?: boolean;
}

/** A picture of the shop's home that leads on. */
export interface ShopEntry {
  Id?: string;
  Tag?: string;
  Title?: string;
  Url?: string;
  ImageUrl?: string;
  SourceUrl?: string;
}

export interface ShopCompanyEntity {
  Name?: string;
  Email?: string;
  Mobile?: string;
  Qq?: string;
  Fax?: string;
  Linkman?: string;
  Address?: string;
  RecordNumber?: string;
  Detail?: string;
  ImageUrl?: string;
}

export interface ShopCouponEntity {
  Id: string;
  Amount: Money;
  Name?: string;
  /** The least amount of an order, without freight. */
  ProductAmount?: Money;
  EndDate?: string;
  IsCollect?: boolean;
}

/** A line of the cart, or of what is to be bought. */
export interface MmsShopcartEntity {
  /** Empty until the line is in the cart. */
  Id: string;
  MmsId?: string;
  /** A goods when `Tag` is "Goods", else a variant. */
  Number: string;
  Tag: string;
  Name: string;
  Description?: string;
  Price?: Money;
  SalesPrice?: Money;
  ImageUrl?: string;
  Count: number;
  /** The settlement may change the count. */
  canModify?: boolean;
}

/** A row of a priced order. */
export interface SettlementRow {
  GoodsId?: string;
  ProductId?: string;
  Id?: string;
  Name: string;
  ImageUrl?: string;
  Count: number;
  PromotionName?: string;
  GoodsProducts?: { Name: string }[];
  TotalAmount?: Money;
  DiscountAmount?: Money;
  SettleAmount?: Money;
}

export interface SettlementOrder {
  Goods?: SettlementRow[];
  Products?: SettlementRow[];
  /** The only ways to pay it, when there are any. */
  PayTypes?: string[];
}

/** What an order would cost. */
export interface SettlementEntity {
  Orders?: SettlementOrder[];
  Coupons?: ShopCouponEntity[];
  Integral?: GoodsPoints;
  IsIntegral?: boolean;
  /** Before coupon and points. */
  PayAmount?: Money;
  /** Of the coupon that the request named. */
  CouponAmount?: Money;
  DiscountAmount?: Money;
  FreightAmount?: Money;
}

/** An order of the shop, as its list and its detail show it. */
export interface MmsOrderEntity {
  Id: string;
  Status: string;
  StatusName?: string;
  /** Seconds left to pay. */
  HoldTime?: number;
  /** What is to pay. */
  TotalAmount?: Money;
  PayAmount?: Money;
  ProductAmount?: Money;
  FreightAmount?: Money;
  RefundAmount?: Money;
  CurrencyCode?: string;
  Integral?: GoodsPoints;
  Coupon?: string;
  Remark?: string;
  InsertTime?: string;
  DeliveryTime?: string;
  SignTime?: string;
  CancelTime?: string;
  RejectRefundReason?: string;
  CancelRefundReason?: string;
  IsShowPay?: boolean;
  IsAllowRefund?: boolean;
  IsAllowCancelRefund?: boolean;
  PayTypes?: { Text: string; Name: string }[];
  OrderProducts?: MmsOrderProduct[];
  Expresses?: MmsExpress[];
}

export interface MmsOrderProduct {
  Id: string;
  Name: string;
  Description?: string;
  Price?: Money;
  Count: number;
  ImageUrl?: string;
  GoodsNumber?: string;
  /** Empty for a goods without variants. */
  ProductNumber?: string;
  /** Opens in place of the goods detail. */
  Url?: string;
}

/** One delivery. */
export interface MmsExpress {
  Recipient?: string;
  Mobile?: string;
  Address?: string;
  /** The carrier. */
  Name?: string;
  Number?: string;
  Description?: string;
  Url?: string;
}

/** What came of a purchase. */
export interface PurchaseEntity {
  Orders?: { Id: string }[];
  PayTypes?: { Text: string; Name: string }[];
  Tip?: string;
  Message?: string;
}

export interface SettlementQuery {
  carts: readonly MmsShopcartEntity[];
  address: AddressEntity;
  IsIntegral: boolean;
  Coupon?: ShopCouponEntity;
}

export interface PurchaseOptions {
  Remark: string;
  IsIntegral: boolean;
  Coupon?: ShopCouponEntity;
}
