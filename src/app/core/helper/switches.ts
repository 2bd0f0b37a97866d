import { SmallKeys } from '~/core/catalogue/storage-keys';
import { smallStore } from './small-store';

// Both switches are on until the user turns them off.

/** Promotions, offers and campaigns. */
export const isOtherPushMessageEnabled = (): boolean =>
  smallStore.get<boolean>(SmallKeys.otherPushMessages) ?? true;

export function setOtherPushMessageEnabled(isEnabled: boolean): void {
  smallStore.set(SmallKeys.otherPushMessages, isEnabled);
}

/** Off hides what `personalFilterTags` names. */
export const isPersionalPushMessageEnabled = (): boolean =>
  smallStore.get<boolean>(SmallKeys.personalPushMessages) ?? true;

export function setPersionalPushMessageEnabled(isEnabled: boolean): void {
  smallStore.set(SmallKeys.personalPushMessages, isEnabled);
}

/** Words that mark personalised banners, site maps and workbench entries. */
export const personalFilterTags = ['推荐', '优惠', '特惠', '活动', '商城'];
