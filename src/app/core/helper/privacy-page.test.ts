import { Component, inject, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { getAuthPermissions, setIsReadPrivacy } from './consent';
import { handles } from './handles';
import { hostInfo } from './host-info';
import { openPrivacyPage } from './privacy-page';
import { registerScreens } from './screen-classes';

@Component({ selector: 'app-page', template: '{{ title() }} {{ url() }} {{ isHideTitle() }}' })
class Page {
  readonly url = input('');
  readonly title = input('');
  readonly isHideTitle = input(false);
  readonly isEnableCheckIfCanBack = input(true);
  readonly isOpenAsModal = input(false);
}

@Component({
  selector: 'app-question',
  template:
    '<button (click)="agree()">同意{{ isOpenAsModal() && isContinueShowPrivacy() }}</button>',
})
class Question {
  private readonly modals = inject(ModalController);
  readonly isOpenAsModal = input(false);
  readonly isContinueShowPrivacy = input(false);
  protected agree(): void {
    setIsReadPrivacy(true);
    void this.modals.dismiss(true);
  }
}

/** What the topmost modal shows, once it is open. */
const shown = (selector: string) =>
  vi.waitFor(async () => {
    const top = await handles.modalController.getTop();
    expect(top?.classList).not.toContain('overlay-hidden');
    return top!.querySelector(selector)!.textContent;
  });

afterEach(() => {
  registerScreens({ OpenUrlComponent: undefined, GetUserPermissionsComponent: undefined });
  localStorage.clear();
});

it('who has read the privacy policy is asked for his consent, in one question for all', async () => {
  TestBed.inject(ModalController);
  hostInfo.host = 'browser';
  registerScreens({
    OpenUrlComponent: async () => Page,
    GetUserPermissionsComponent: async () => Question,
  });
  const url = 'https://a.b/privacy?title=政策&unknown=1';
  const answer = openPrivacyPage({ url, isContinueShowPrivacy: true, isHideTitle: false });
  expect(await shown('app-page')).toBe(`政策 ${url} false`);
  await handles.modalController.dismiss();

  expect(await shown('app-question')).toBe('同意true');
  expect(document.querySelector('.privacy-modal app-question')).toBeTruthy();
  const other = getAuthPermissions();
  document.querySelector<HTMLElement>('app-question button')!.click();
  expect(await Promise.all([answer, other, getAuthPermissions()])).toEqual([true, true, true]);
  expect(document.querySelectorAll('app-question')).toHaveLength(0);
});
