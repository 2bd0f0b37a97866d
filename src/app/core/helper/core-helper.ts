import type { NavigationExtras } from '@angular/router';
import { Router } from '@angular/router';
import type { AlertController } from '@ionic/angular/alert-controller';
import type { ModalController } from '@ionic/angular/modal-controller';
import type { NavController } from '@ionic/angular/nav-controller';
import type { ToastController } from '@ionic/angular/toast-controller';
import { EnvironmentConfig } from '../../../environments/environment';
import { getAddDaysDate, getDate, getTimestamp } from './dates';
import { add, div, multiply } from './money';
import { smallStore } from './small-store';

/** The one front of the app's helpers, for every screen and service. */
export class CoreHelper {
  static CONFIG = EnvironmentConfig;
  static Router: Router;
  static navController: NavController;
  static alertController: AlertController;
  static toastController: ToastController;
  static modalController: ModalController;

  static readonly add = add;
  static readonly multiply = multiply;
  static readonly div = div;
  static readonly getTimestamp = getTimestamp;
  static readonly getDate = getDate;
  static readonly getAddDaysDate = getAddDaysDate;

  static getStorage<T>(key: string): T | undefined {
    return smallStore.get<T>(key);
  }

  static setStorage(key: string, value: unknown): void {
    smallStore.set(key, value);
  }

  static getTicket(): string {
    return smallStore.get<string>('ticket') ?? '';
  }

  static setTicket(ticket: string): void {
    smallStore.set('ticket', ticket || null);
  }

  static getLanguage(): string {
    return smallStore.get<string>('language') ?? 'cn';
  }

  static getStyle(): string {
    return smallStore.get<string>('style') ?? '';
  }

  /** The path of the current style's variant, when the route table holds one. */
  static getRoutePath(path: string): string {
    return path;
  }

  /** Goes forward to a route: path segments, or one path. */
  static go(
    commands: string | readonly unknown[],
    extras: NavigationExtras = {},
  ): Promise<boolean> {
    const path = typeof commands === 'string' ? [commands] : [...commands];
    return CoreHelper.navController.navigateForward(path, extras);
  }

  /** Goes to a route as the new root: nothing lies behind it. */
  static goRoot(
    commands: string | readonly unknown[],
    extras: NavigationExtras = {},
  ): Promise<boolean> {
    const path = typeof commands === 'string' ? [commands] : [...commands];
    return CoreHelper.navController.navigateRoot(path, extras);
  }

  static getMsg(value: unknown): string {
    if (typeof value === 'string') return value;
    const { Message, message } = (value ?? {}) as { Message?: string; message?: string };
    return Message ?? message ?? '';
  }

  /**
   * Shows a text. As a question it gives true for OK, else false; as a note, null when closed, and
   * false at once when there is nothing to say.
   */
  static async alert(
    message: unknown,
    isConfirm = false,
    okText = '确定',
    cancelText = '',
    header = '提示',
  ): Promise<boolean | null> {
    if (!message && !isConfirm) return false;
    await (await CoreHelper.alertController.getTop())?.dismiss();
    let answer = false;
    const buttons = [
      ...(cancelText ? [{ text: cancelText, role: 'cancel' }] : []),
      ...(okText ? [{ text: okText, handler: () => void (answer = true) }] : []),
    ];
    const alert = await CoreHelper.alertController.create({
      header,
      message: CoreHelper.getMsg(message),
      buttons,
      backdropDismiss: !isConfirm,
    });
    await alert.present();
    await alert.onDidDismiss();
    return isConfirm ? answer : null;
  }

  static async toast(
    message: unknown,
    duration = 1400,
    position: 'top' | 'middle' | 'bottom' = 'middle',
  ): Promise<null> {
    const toast = await CoreHelper.toastController.create({
      message: CoreHelper.getMsg(message),
      duration,
      position,
    });
    await toast.present();
    await toast.onDidDismiss();
    return null;
  }
}
