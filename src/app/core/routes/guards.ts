import { inject } from '@angular/core';
import { CanActivateFn, NavigationEnd, NavigationSkipped, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { isAgent, Role } from '~/core/identity/roles';
import { findRoute, normalizeRoutePath, removeStyleSuffix, targetOf } from './route-path';
import { homeOf, isOfIndividuals, roleOf } from './role-home';

// Every guard answers with the address to open instead, never with a navigation of its own: the
// router then keeps its history in order, and a later guard of the chain cannot undo it.

const isLoggedIn = async (): Promise<boolean> => !!(await inject(IdentityService).whoIsThere());

/** Gives the address of a path; asked for before a guard waits. */
function addresses() {
  const router = inject(Router);
  return (path: string) => router.parseUrl(`/${path.replace(/^\//, '')}`);
}

/** Lets in who is logged in; others come back here after they have logged in. */
export const AuthorizeGuard: CanActivateFn = async (_route, { url }) => {
  const address = addresses();
  CoreHelper.setToPageAfterAuthorize({ path: url });
  return (await isLoggedIn()) || address(CoreHelper.getRoutePath('login'));
};

/** Lets in who is logged in. */
export const LoginGuard: CanActivateFn = async () => {
  const address = addresses();
  return (await isLoggedIn()) || address(CoreHelper.getRoutePath('login'));
};

/** Lets in who has this number; others come back here once they may. */
const numberGuard =
  (number: 'BpmId' | 'MmsClientId'): CanActivateFn =>
  async (_route, { url }) => {
    const address = addresses();
    CoreHelper.setToPageAfterAuthorize({ path: url });
    const { Ticket, Numbers } = (await inject(IdentityService).whoIsThere()) ?? {};
    if (!Ticket || !Numbers) return address(CoreHelper.getRoutePath('login'));
    return !!Numbers[number] || address(CoreHelper.getRoutePath('no-authorize'));
  };

/** Lets users of the business workbench in. */
export const BpmIdGuard = numberGuard('BpmId');

/** Lets customers of the shop in. */
export const MmsClientGuard = numberGuard('MmsClientId');

/** Lets staff of a company in; others land on the home of their role, where they read why. */
export const HomeRoleGuard: CanActivateFn = async (_route, { url }) => {
  const address = addresses();
  const router = inject(Router);
  const hrService = inject(HrService);
  const identity = await inject(IdentityService).whoIsThere();
  if (!identity || !roleOf(identity)) return address('login');

  const { HrId, AgentId, TmcId, BpmId } = identity.Numbers ?? {};
  if (HrId) {
    if (CoreHelper.isDingtalkH5() && isAgent(identity)) {
      void nextScreen(router).then(() => CoreHelper.alert('仅允许绑定钉钉的客户下的员工登录'));
      return address(CoreHelper.getRoutePath('login'));
    }
    if (AgentId && !TmcId) return address(CoreHelper.getRoutePath('tmc-switch-company'));
    if (BpmId && !TmcId) return address(CoreHelper.getRoutePath('tab-bpm-home'));
    return true;
  }
  const role: Role = TmcId ? 'tmc' : BpmId ? 'bpm' : 'public';
  hrService.setRoleSource(role);
  const home = `tab-${role}-home`;
  if (url.includes(home)) return true; // turned away from his own home he would come again
  // Who has only come to another user's home needs no word.
  if (role === 'tmc' || !url.includes('tab-')) {
    void nextScreen(router).then(() => CoreHelper.alert(LanguageHelper.getNoStaffNumberTip()));
  }
  return address(home);
};

/** When the next screen is there; who is sent back to the one that he is on stays there. */
const nextScreen = (router: Router) =>
  firstValueFrom(
    router.events.pipe(
      filter((event) => event instanceof NavigationEnd || event instanceof NavigationSkipped),
    ),
  );

/** Leads from the "my" tab to that of the user's role. */
export const TabMyPageGuard: CanActivateFn = async () => {
  const address = addresses();
  const hrService = inject(HrService);
  const identityService = inject(IdentityService);
  const role = roleOf(await identityService.whoIsThere());
  if (!role) return address(CoreHelper.getRoutePath('/tabs/tab-home'));
  hrService.setRoleSource(role);
  return address(CoreHelper.getRoutePath(`tabs/tab-${role}-my`));
};

/**
 * Leads every address without a screen to the home of the user's role, or to login. Who comes from a
 * screen of individuals books as one, also when a company employs him: their home follows.
 */
export const RoleHomeGuard: CanActivateFn = async () => {
  const address = addresses();
  const hrService = inject(HrService);
  const identityService = inject(IdentityService);
  const isIndividual = isOfIndividuals(inject(Router).url);
  const identity = await identityService.whoIsThere();
  const role = roleOf(identity) && (isIndividual ? 'public' : roleOf(identity));
  if (role) hrService.setRoleSource(role);
  return address(role ? homeOf(role) : CoreHelper.getRoutePath('login'));
};

/** Keeps a home tab closed when the app was opened for one of its screens only. */
export const UnrouteHomeGuard: CanActivateFn = (_route, { url }) => {
  const { unroutehome, path } = CoreHelper.getQueryParamers();
  if (unroutehome !== 'true') return true;
  if (!path) return false;
  const start = findRoute(inject(Router), normalizeRoutePath(path));
  // Opened for this very tab: turning it away would lead here again.
  return (!!start && targetOf(start) === normalizeRoutePath(url)) || addresses()(path);
};

/** Leads from a look that does not exist to the screen itself. */
export const ToDefaultRouteGuard: CanActivateFn = (route, { url }) => {
  console.debug(`ToDefaultRouteGuard->${url}`);
  const router = inject(Router);
  const found = findRoute(router, removeStyleSuffix(url));
  return (
    !found || router.createUrlTree([`/${targetOf(found)}`], { queryParams: route.queryParams })
  );
};
