import { inject, Injector } from '@angular/core';
import { Router } from '@angular/router';
import type { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import type { AlertController } from '@ionic/angular/alert-controller';
import { OverlayBaseController } from '@ionic/angular/common';
import type { LoadingController } from '@ionic/angular/loading-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { PopoverController } from '@ionic/angular/popover-controller';
import type { ToastController } from '@ionic/angular/toast-controller';
import {
  actionSheetController,
  alertController,
  loadingController,
  toastController,
} from '@ionic/core/components';
import { EnvironmentConfig } from '../../../environments/environment';
import { hostInfo } from './host-info';

/** What code outside of components and services reaches the running app by. */
interface Handles {
  /** The build's own settings. */
  CONFIG: typeof EnvironmentConfig;
  Injector: Injector;
  Router: Router;
  navController: NavController;
  platform: Platform;
  loadingController: LoadingController;
  alertController: AlertController;
  toastController: ToastController;
  modalController: ModalController;
  popoverController: PopoverController;
  actionSheetController: ActionSheetController;
  /** Stops the login by device until the next start: the user has left on purpose. */
  preventAutoLogin: boolean;
  /** The user is told nothing but questions, see `quietUntilTouched`. */
  isQuiet: boolean;
  readonly isIos: boolean;
  readonly isAndroid: boolean;
}

/** Most are filled when the app starts: there are no dialogs and no navigation before. */
export const handles = {
  CONFIG: EnvironmentConfig,
  preventAutoLogin: false,
  get isIos() {
    return hostInfo.system === 'ios';
  },
  get isAndroid() {
    return hostInfo.system === 'android';
  },
} as Handles;

/** An app initializer, for the app and for every test of a component. */
export function fillHandles(): void {
  handles.isQuiet = false;
  handles.Injector = inject(Injector);
  handles.Router = inject(Router);
  handles.navController = inject(NavController);
  handles.platform = inject(Platform);
  handles.modalController = inject(ModalController);
  handles.popoverController = inject(PopoverController);
  // Without their elements, which the first screen need not wait for: see `loadDialogs`.
  handles.loadingController = new OverlayBaseController(loadingController);
  handles.alertController = new OverlayBaseController(alertController);
  handles.toastController = new OverlayBaseController(toastController);
  handles.actionSheetController = new OverlayBaseController(actionSheetController);
}
