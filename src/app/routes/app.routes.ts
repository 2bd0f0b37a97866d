/*
 * Maps the names of screens shared across the app to functions that import their pages: shell,
 * developer and scan pages, and the pickers. The city and station pickers for flights, trains and
 * hotels are listed here, not with the flight or hotel screens, since their pages lie in
 * place-lists.
 */
import { screens } from '~/core/routes/screens';

/**
 * Keep '**' as the last key. It matches any address, and Angular's router takes the first route
 * that fits.
 */
export const appScreens = screens({
  'no-authorize': () => import('~/core/shell/no-authorize/no-authorize.page'),
  'function-test': () => import('~/platform/developer/function-test/function-test.page'),
  qrscan: () => import('~/platform/scan/qrscan/qrscan.page'),
  iframe: () => import('~/platform/pages/iframe/iframe.page'),
  'open-url': () => import('~/platform/pages/open-url/open-url.page'),
  'developer-options': () =>
    import('~/platform/developer/developer-options/developer-options.page'),
  'select-country': () => import('~/pickers/select-country/select-country.page'),
  'tmc-flight-select-city': () =>
    import('~/place-lists/tmc-flight-select-city/tmc-flight-select-city.page'),
  'tmc-train-select-station': () =>
    import('~/place-lists/tmc-train-select-station/tmc-train-select-station.page'),
  'tmc-hotel-city': () => import('~/place-lists/tmc-hotel-city/tmc-hotel-city.page'),
  'public-select-station': () =>
    import('~/place-lists/public-select-station/public-select-station.page'),
  'public-flight-select-city': () =>
    import('~/place-lists/public-flight-select-city/public-flight-select-city.page'),
  'public-hotel-city': () => import('~/place-lists/public-hotel-city/public-hotel-city.page'),
  // For an unknown address that does not lead home (tabs.routes.ts): none so far.
  '**': () => import('~/core/shell/page404/page404.page'),
});
