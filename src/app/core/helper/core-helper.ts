/*
 * Gathers the helper modules and some single functions on one object. `Object.assign` writes into
 * `handles` and returns it, so `CoreHelper` and `handles` are the same object: what a setter here
 * stores is seen at once through both. Helper modules can thus reach the controllers by `handles`
 * without importing this file, which would make a cycle. The members of the modules are copied
 * when this file loads, and where two share a name the later one wins. A controller has to be set
 * before a dialog that uses it is opened.
 */
import type { Params } from '@angular/router';
import type { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import type { AlertController } from '@ionic/angular/alert-controller';
import type { ModalController } from '@ionic/angular/modal-controller';
import type { PopoverController } from '@ionic/angular/popover-controller';
import type { ToastController } from '@ionic/angular/toast-controller';
import { getTicketName } from '~/core/api/stamp';
import { getRoutePath } from '~/core/routes/route-path';
import {
  getFromQueryString,
  getNormalizedPath,
  getQueryString,
  getValueFromQueryString,
} from '~/core/start/address';
import { processPath } from '~/core/start/process-path';
import {
  getQueryParamers,
  initlizeQueryParamers,
  removeQueryParamers,
} from '~/core/start/start-params';
import * as style from '~/core/start/style';
import { getBridgeConfig } from './bridge-config';
import * as checks from './checks';
import * as consent from './consent';
import { getAddDaysDate, getDate, getTimestamp } from './dates';
import * as device from './device';
import * as dialogs from './dialogs';
import { handles } from './handles';
import * as images from './images';
import { getJsonHtml } from './json-html';
import { getJumpAppPath, jump } from './jump';
import { add, div, multiply } from './money';
import * as navigation from './navigation';
import { getRequestEntity, postData } from './post-data';
import { openPrivacyPage } from './privacy-page';
import { registerScreens, type ScreenLoaders } from './screen-classes';
import { getAppDomain, getCookieValue, getDomain } from './site-domain';
import * as sources from './sources';
import * as storage from './storage';
import * as switches from './switches';
import * as ticket from './ticket';
import { uuid } from './uuid';
import { openInAppBrowser, openUrlPage, payH5Url } from './web-pages';

/** Takes screens that others open without importing them, and settings in place of the build's. */
function init({
  CONFIG = handles.CONFIG,
  ...screens
}: { CONFIG?: typeof handles.CONFIG } & ScreenLoaders): void {
  // Without a `CONFIG` the default puts the present one back, so a call that only registers
  // screens leaves the settings alone.
  handles.CONFIG = CONFIG;
  // Every key other than `CONFIG` ends up here and is taken for a screen loader.
  registerScreens(screens);
}

/**
 * The one front of the app's helpers, for every screen and service. What it offers lies in the small
 * modules beside it; what changes while the app runs lies in `handles`.
 */
export const CoreHelper = Object.assign(handles, {
  init,
  ...device,
  ...sources,
  ...navigation,
  ...dialogs,
  ...consent,
  ...storage,
  ...switches,
  ...ticket,
  ...style,
  ...checks,
  ...images,

  // Reads `CONFIG` at each call, so settings that `init` puts in later take effect. A value worked
  // out in this literal, as `_appDomain` is, stays as it was when the file loaded.
  getApiUrl: () => handles.CONFIG.getApiUrl(),
  /** The product's own domain. */
  _appDomain: getAppDomain(),
  getDomain,
  getCookieValue,
  getTicketName,
  processPath,
  initlizeQueryParamers,
  getQueryParamers,
  removeQueryParamers,
  getQueryString,
  getFromQueryString,
  getValueFromQueryString,
  getNormalizedPath,
  getRequestEntity,
  postData,
  getBridgeConfig,

  getRoutePath,
  /** Opens a screen in the look of the user's style. */
  open: (name: string, queryParams?: Params): Promise<boolean> =>
    queryParams
      ? CoreHelper.go(getRoutePath(name), { queryParams })
      : CoreHelper.go(getRoutePath(name)),
  jump,
  getJumpAppPath,
  openUrlPage,
  openInAppBrowser,
  payH5Url,
  openPrivacyPage,

  add,
  multiply,
  div,
  getTimestamp,
  getDate,
  getAddDaysDate,
  uuid,
  getJsonHtml,
  /** Taps on a header that lead to the developer options. */
  avdCount: 10,

  // `void` drops the value of the assignment, so the setter returns nothing. The controller
  // classes are imported as types alone, which keeps them out of what this file loads at run time.
  setAlertController: (controller: AlertController) => void (handles.alertController = controller),
  setToastController: (controller: ToastController) => void (handles.toastController = controller),
  // The consent question calls `create` on this one, so it must be set before `getAuthPermissions`
  // has to ask.
  setModalController: (controller: ModalController) => void (handles.modalController = controller),
  setPopoverController: (controller: PopoverController) =>
    void (handles.popoverController = controller),
  setActionSheetController: (controller: ActionSheetController) =>
    void (handles.actionSheetController = controller),
});
