/*
 * Keeps the consent to the privacy policy in the small store and, where it is missing, asks for it
 * in a modal. `setIsReadPrivacy` writes the stored flag; the modal's answer is held in memory.
 */
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { handles } from './handles';
import { screenClass } from './screen-classes';
import { smallStore } from './small-store';

export const getIsReadPrivacy = (): boolean => !!smallStore.get<boolean>(SmallKeys.isReadPrivacy);

export function setIsReadPrivacy(isRead: boolean): void {
  smallStore.set(SmallKeys.isReadPrivacy, isRead);
}

const question: { answer?: Promise<boolean> } = {};

/** Whether the user agrees to the privacy policy; he is asked once in a run. */
export async function getAuthPermissions(): Promise<boolean> {
  if (getIsReadPrivacy()) return true;
  // Holding the promise lets callers that come while the modal is open share it.
  return (question.answer ??= ask());
}

async function ask(): Promise<boolean> {
  const modal = await handles.modalController.create({
    component: await screenClass('GetUserPermissionsComponent'),
    componentProps: { isOpenAsModal: true, isContinueShowPrivacy: true },
    cssClass: ['privacy-modal', 'ui-sheet'],
    backdropDismiss: false,
  });
  await modal.present();
  // A modal closed without data counts as a refusal.
  return !!(await modal.onDidDismiss<boolean>()).data;
}
