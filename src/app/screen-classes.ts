import type { ScreenLoaders } from '~/core/helper/screen-classes';

/** Screens that the core opens by name. */
export const screenClasses: ScreenLoaders = {
  GetUserPermissionsComponent: () =>
    import('~/core/shell/privacy/get-user-permissions.component').then(
      (m) => m.GetUserPermissionsComponent,
    ),
  OpenUrlComponent: () =>
    import('~/platform/pages/open-url-comp/open-url.component').then((m) => m.OpenUrlComponent),
};
