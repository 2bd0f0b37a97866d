/** Methods of the backend that several services share, or that are named in this one place only. */
export const Methods = {
  banners: 'TmcApiHomeUrl-Agent-GetBanners',
  notices: 'TmcApiHomeUrl-Agent-GetNotices',
  noticeDetail: 'TmcApiHomeUrl-Agent-GetNotice',
  checkPay: 'TmcApiOrderUrl-Order-CheckPay',
  organizations: 'TmcApiHomeUrl-Tmc-GetOrganizations',
  costCenters: 'TmcApiHomeUrl-Tmc-GetCostCenters',
  linkmen: 'TmcApiHomeUrl-Staff-SearchLinkman',
  approvers: 'TmcApiHomeUrl-Staff-SearchApprovals',
  /** Documents of travellers who are not on the staff list. */
  otherCredentials: 'TmcApiHomeUrl-Credentials-Passengers',
  travelNumbers: 'TmcApiHomeUrl-Travel-GetStaffTravelNumber',
  flightMessage: 'TmcApiOrderUrl-Order-GetFlightMessage',
  flightEmail: 'TmcApiOrderUrl-Order-GetFlightEmail',
  sendSms: 'TmcApiOrderUrl-Order-SendSms',
  sendEmail: 'TmcApiOrderUrl-Order-SendEmail',
  /** The rules for changes and refunds of one flight fare. */
  fareRules: 'TmcApiFlightUrl-Home-FareRules',
  /** Whether the travellers of an individual's booking are who they say, for soldiers' fares. */
  validateFlightInfo: 'TmcTouristBookUrl-Flight-ValidateInfo',
  trips: 'TmcApiOrderUrl-Travel-List',
  /** How many approval tasks wait for the user. */
  waitingTasks: 'TmcApiOrderUrl-Task-GetWaitingCount',
  goods: 'MmsApiProductUrl-Goods-List',
} as const;
