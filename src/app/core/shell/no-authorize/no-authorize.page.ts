/*
 * Hands `NoAuthorizeComponent` to `screenRoutes`, without naming a guard.
 */
import { NoAuthorizeComponent } from '~/core/identity/no-authorize/no-authorize.component';
import { screenRoutes } from '~/core/routes/screens';

export const NoAuthorizePageModule = screenRoutes(NoAuthorizeComponent);
