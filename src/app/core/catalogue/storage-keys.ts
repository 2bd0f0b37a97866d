/** Keys of the small-value store (`CoreHelper.getStorage`). */
export const SmallKeys = {
  style: 'style',
  language: 'language',
  ticket: 'ticket',
  /** The customer's company that an agent chose last. */
  customerChoice: 'customerchoice',
  /** Lies in the phone's secure store in the installed app. */
  loginToken: 'loginToken',
  /** Who is logged in, for all tabs of the browser. */
  user: 'user',
  /** Whom the user of this tab knows to be logged in. */
  tabUser: 'tabuser',
  loginName: 'loginname',
  loginMobile: 'loginmobile',
  /** The remembered password; lies in the phone's secure store. */
  password: 'Password',
  isShowThirdPartyLogin: 'IsShowThirdPartyLogin',
  hcpVersion: 'apphcpversion',
  speech: 'tts_enabled',
  pushToken: 'pushDeviceToken',
  /** Whose messages the phone with that token gets. */
  pushAccount: 'pushDeviceAccount',
  pushManufacturer: 'pushDevice_manufacturer_key',
  isReadPrivacy: 'isReadPrivacy',
  otherPushMessages: 'isOtherPushMessageEnabled',
  personalPushMessages: 'isPersionalPushMessageEnabled',
  /** Stands for the device id where there is none. */
  browserId: 'browserId',
  /** What was ordered without an answer: there may be an order or not. */
  unansweredOrders: 'unansweredOrders',
  /** Journeys ordered in the last hours. */
  placedOrders: 'placedOrders',
  /** Tickets that an order changes. */
  changedTickets: 'changedTickets',
  /** Payments that the server has not confirmed. */
  unconfirmedPayments: 'unconfirmedPayments',
  /** Payments begun for orders of the shop. */
  shopPayments: 'shopPayments',
  /** The hotel city in which the device was located last. */
  staffCity: 'cityCode',
  deviceBound: (deviceId: string) => `_${deviceId}_deviceBinded_`,
} as const;

/** Keys of the asynchronous store (`StorageService`). */
export const StorageKeys = {
  appConfig: 'KEY_API_CONFIG_CACHE_KEY',
  themeMode: 'preferance_mode',
  lastRole: 'key_last_enterrole',
  airports: 'TmcApiHomeUrl-Resource-Airport',
  internationalAirports: 'TmcApiHomeUrl-Resource-InternationalAirport',
  trainStations: 'train-traficlines-data',
  hotelCities: 'LocalHotelCityCache',
  /** Countries that hotel guests abroad can be of. */
  nationalities: 'key_international_hotel_countries',
  holidays: '_key_holidays',
  workbenches: (identityId: string) => `${identityId}_workbenches_cache_key`,
  departments: 'organization_preferance_key',
  /** Whether they are shown as a tree. */
  departmentsAsTree: 'organization_preferance_key_mode',
  /** Those that the workbench's products can be priced in. */
  currencies: 'key_ICurrency_unit',
  /** The places of the last domestic flight search. */
  fromCity: (identityId: string) => `fromCity_${identityId}`,
  toCity: (identityId: string) => `toCity_${identityId}`,
  /** The departure date that the user searched last. */
  lastFlightDate: (identityId: string) => `last_selected_flight_goDate_${identityId}`,
  /** The day whose flight status the user looked up last. */
  lastStatusDate: (identityId: string) => `last_selected_flight_dynamic_goDate_${identityId}`,
  /** The stations of the last train search. */
  fromTrainStation: (identityId: string) => `fromTrainStation_${identityId}`,
  toTrainStation: (identityId: string) => `toTrainStation_${identityId}`,
  /** The date of the last train search. */
  lastTrainDate: (identityId: string) => `last_selected_train_goDate_${identityId}`,
  /** Numbers that passed an SMS check before a ride; once for both kinds of user, now for companies. */
  rideMobiles: (identityId: string) => `${identityId}__key_rental_car_verify_mobile`,
  individualRideMobiles: (identityId: string) => `${identityId}__key_public_car_verify_mobile`,
  /** Where rental cars were picked up and returned, newest first. */
  rentalAddresses: (identityId: string) => `rental_car_key_${identityId}`,
} as const;
