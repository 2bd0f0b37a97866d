/*
 * Gives the core a way to get screen classes by name without importing them itself: each entry
 * loads a module on demand and resolves to the class in it.
 */
import type { ScreenLoaders } from '~/core/helper/screen-classes';

/** Screens that the core opens by name. */
export const screenClasses: ScreenLoaders = {
  // `import()` resolves to the whole module, so `then` picks the class out of it. A failed load
  // rejects the promise that the caller gets.
  AccountMobilePage: () =>
    import('~/account/account-mobile/account-mobile.page').then((m) => m.AccountMobilePage),
  AccountPasswordPage: () =>
    import('~/account/account-password/account-password.page').then((m) => m.AccountPasswordPage),
  AddPassengerTravelformNumberComponent: () =>
    import('~/travellers/add-passenger-travelform-number/add-passenger-travelform-number.component').then(
      (m) => m.AddPassengerTravelformNumberComponent,
    ),
  GetUserPermissionsComponent: () =>
    import('~/core/shell/privacy/get-user-permissions.component').then(
      (m) => m.GetUserPermissionsComponent,
    ),
  OpenUrlComponent: () =>
    import('~/platform/pages/open-url-comp/open-url.component').then((m) => m.OpenUrlComponent),
  TypedDocumentComponent: () =>
    import('~/travellers/typed-document/typed-document.component').then(
      (m) => m.TypedDocumentComponent,
    ),
};
