import { inject, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { PopoverController } from '@ionic/angular/popover-controller';
import { ToastController } from '@ionic/angular/toast-controller';

/** What code outside of components and services reaches the running app by. */
export interface Handles {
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
}

/** Filled when the app starts; there are no dialogs and no navigation before. */
export const handles = {} as Handles;

/** An app initializer, for tests as well. */
export function fillHandles(): void {
  Object.assign(handles, {
    Injector: inject(Injector),
    Router: inject(Router),
    navController: inject(NavController),
    platform: inject(Platform),
    loadingController: inject(LoadingController),
    alertController: inject(AlertController),
    toastController: inject(ToastController),
    modalController: inject(ModalController),
    popoverController: inject(PopoverController),
    actionSheetController: inject(ActionSheetController),
  } satisfies Handles);
}
