/**
 * Names that the backend's owners have yet to confirm: each is corrected here, in its one line. Behind
 * it stand what the method takes and what it gives.
 */
export const UnconfirmedMethods = {
  /** Nothing; the home's pictures: `ImageUrl`, `Url`. */
  banners: 'TmcApiHomeUrl-Agent-GetBanners',
  /** `PageIndex` from 0, `PageSize`; notices: `Id`, `Title`. */
  notices: 'TmcApiHomeUrl-Agent-GetNotices',
  /** `Id`; the notice: `Title`, `Description`, `Detail` as HTML, `FullFileName` (a picture), `Url`. */
  noticeDetail: 'TmcApiHomeUrl-Agent-GetNotice',
  /** Nothing; the company's departments: `Id`, `Code`, `Name`, `Parent`. */
  organizations: 'TmcApiHomeUrl-Tmc-GetOrganizations',
  /** `Name`, a part of it or empty for all; cost centres: `Text`, `Value`. */
  costCenters: 'TmcApiHomeUrl-Tmc-GetCostCenters',
  /** `Name`, a part of it; colleagues: `Text`, and as `Value` "e-mail|mobile|account id". */
  linkmen: 'TmcApiHomeUrl-Staff-SearchLinkman',
  /** `Name`, a part of it, `PageIndex` from 0, `PageSize`; approvers: `Text`, and as `Value` the account id. */
  approvers: 'TmcApiHomeUrl-Staff-SearchApprovals',
  /** `Ids` of travellers who are not on the staff list; their documents by these ids. */
  otherCredentials: 'TmcApiHomeUrl-Credentials-Passengers',
  /**
   * `staffNumber`, `staffOutNumber` and `AccountId` of a colleague, `outNumberName`, `name`, `travelType`; his
   * approved travel forms.
   */
  travelNumbers: 'TmcApiHomeUrl-Travel-GetStaffTravelNumber',
  /** `OrderId`; true once a company's new order can be paid. */
  checkPay: 'TmcApiOrderUrl-Order-CheckPay',
  /** `Type` of the notice, `TicketId`, `Lang` "cn" or "en"; `Body`, `ToMobiles`. */
  flightMessage: 'TmcApiOrderUrl-Order-GetFlightMessage',
  /** The same; `Subject`, `Body`, `ToEmails`. */
  flightEmail: 'TmcApiOrderUrl-Order-GetFlightEmail',
  /** `Mobiles`, `Body`, `OrderId`; true when sent. */
  sendSms: 'TmcApiOrderUrl-Order-SendSms',
  /** `Emails`, `Subject`, `Body`, `OrderId`; true when sent. */
  sendEmail: 'TmcApiOrderUrl-Order-SendEmail',
  /** Nothing; `DataCount`, how many approval tasks wait for the user. */
  waitingTasks: 'TmcApiOrderUrl-Task-GetWaitingCount',
  /** `Id`, `Key`, `Code`, `FlightNumber` of a fare; its rules for changes and refunds, as text. */
  fareRules: 'TmcApiFlightUrl-Home-FareRules',
  /** An individual's booking; `Status` true when all may have a soldiers' fare, else `Key` and `Message` of each who may not. */
  validateFlightInfo: 'TmcTouristBookUrl-Flight-ValidateInfo',
} as const;

/** The word for flights in the pay check of individuals, `TmcTouristBookUrl-Flight-CheckPay`. */
export const flightPayCheck = 'Flight';
