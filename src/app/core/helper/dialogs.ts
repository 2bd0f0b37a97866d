import { ErrorHandler } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { handles } from './handles';

/** The text to show for a text, an error or a refused reply. */
export function getMsg(value: unknown): string {
  if (typeof value === 'string') return value;
  const { Message, message } = (value ?? {}) as { Message?: string; message?: string };
  return Message || message || '';
}

/** Errors that the code itself has made. */
const codeErrors = [TypeError, ReferenceError, RangeError, SyntaxError];

/**
 * What to tell the user of a failure, also of one that gives no reason. An error of the code goes to
 * the error log instead: its text says nothing to him.
 */
export function reasonOf(
  failure: unknown,
  otherwise = LanguageHelper.getApiExceptionTip(),
): string {
  if (!codeErrors.some((kind) => failure instanceof kind)) return getMsg(failure) || otherwise;
  handles.Injector.get(ErrorHandler).handleError(failure);
  return otherwise;
}

/** Loads what draws dialogs: right after the first screen, or with a dialog that comes sooner. */
export async function loadDialogs(): Promise<void> {
  const { defineDialogs } = await import('~/core/dialog-elements');
  defineDialogs();
}

/**
 * For who is taken from his screen: what that still has to say would stand over the next one. The first
 * thing that he does there ends it, as does any screen after it (see `BackService`).
 */
export function quietUntilTouched(): void {
  handles.isQuiet = true;
  const end = () => (handles.isQuiet = false);
  for (const event of ['click', 'keydown'])
    addEventListener(event, end, { capture: true, once: true });
}

/** Closes the open alert, if any: there is at most one. */
export async function dismissAlertLayer(): Promise<void> {
  await (await handles.alertController.getTop())?.dismiss();
}

/** Closes the open modals, down to one that refuses. */
export async function dismissModalLayers(): Promise<void> {
  while (await (await handles.modalController.getTop())?.dismiss());
}

/** Whether a popover, an alert, a modal or an action sheet is open. */
export async function checkHasOverlay(): Promise<boolean> {
  const { popoverController, alertController, modalController, actionSheetController } = handles;
  const controllers = [popoverController, alertController, modalController, actionSheetController];
  for (const controller of controllers) if (await controller.getTop()) return true;
  return false;
}

/** English users read a text once it is translated. */
const translationTime = 1600;

/** Shows a text for a while, or until it is closed; resolves when it has gone. */
export async function toast(
  message: unknown,
  duration = 1400,
  position: 'top' | 'middle' | 'bottom' = 'middle',
  isShowClose = false,
): Promise<null> {
  if (handles.isQuiet) return null;
  loadDialogs().catch(console.error);
  await dismissAlertLayer();
  const shown = await handles.toastController.create({
    message: message ? reasonOf(message) : '',
    position,
    duration: isShowClose ? 0 : duration + (LanguageHelper.isEn ? translationTime : 0),
    buttons: isShowClose ? [{ side: 'end', icon: 'close-circle-outline', role: 'cancel' }] : [],
  });
  void shown.present();
  await shown.onDidDismiss();
  return null;
}

/** The alert that opens. The next one waits until it can be closed: of two taps, one question stays. */
let opening: Promise<unknown> = Promise.resolve();

/**
 * Shows a text. As a question it gives true for OK, false for the other button, and null when back or
 * another alert closes it unanswered; as a note, null when closed, and false at once when there is
 * nothing to say.
 */
export async function alert(
  message: unknown,
  isConfirm = false,
  okText = LanguageHelper.getConfirmTip(),
  cancelText = '',
  header = '',
): Promise<boolean | null> {
  if (!isConfirm && (!message || handles.isQuiet)) return false;
  loadDialogs().catch(console.error);
  let answer: boolean | null = null;
  const open = async () => {
    await dismissAlertLayer();
    const shown = await handles.alertController.create({
      header: header || LanguageHelper.getMsgTip(),
      message: message ? reasonOf(message) : '',
      backdropDismiss: !isConfirm,
      keyboardClose: true,
      buttons: [
        ...(cancelText ? [{ text: cancelText, role: 'cancel' }] : []),
        ...(okText ? [{ text: okText, handler: () => void (answer = true) }] : []),
      ],
    });
    document.body.classList.add('app-helper-alert');
    await shown.present();
    return shown;
  };
  const opened = opening.then(open);
  opening = opened.catch(() => undefined);
  try {
    const { role } = await (await opened).onDidDismiss();
    if (role === 'cancel') answer = false;
  } finally {
    document.body.classList.remove('app-helper-alert');
  }
  return isConfirm ? answer : null;
}

/** Asks a question with the buttons for OK and cancel; true for OK. */
export const ask = async (question: string): Promise<boolean> =>
  !!(await alert(question, true, LanguageHelper.getConfirmTip(), LanguageHelper.getCancelTip()));
