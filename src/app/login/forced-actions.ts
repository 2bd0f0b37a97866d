import type { InputSignal, Type } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { type ScreenName, screenClass } from '~/core/helper/screen-classes';
import type { Overlays } from '~/core/overlays';

interface ForcedScreen {
  isOpenAsModal: InputSignal<boolean>;
  isShowOldPassword: InputSignal<boolean>;
}

type Flag = 'IsForceBindMobile' | 'IsForceModifyPassword';

/** The screens take their flag away once the user has done what it asks for. */
const isForced = (flag: Flag) => CoreHelper.getQueryParamers()[flag] === 'true';

/**
 * Has the user bind a mobile number and change the password, as the start-up query asks. A screen
 * closed before that is done opens again, as long as somebody is logged in.
 */
export async function runForcedActions(overlays: Overlays): Promise<void> {
  const open = async (name: ScreenName, inputs = {}) => {
    const screen = (await screenClass(name)) as Type<ForcedScreen>;
    return overlays.modal<ForcedScreen, unknown>(screen, { isOpenAsModal: true, ...inputs });
  };
  while (CoreHelper.getTicket()) {
    if (isForced('IsForceBindMobile')) {
      await open('AccountMobilePage');
    } else if (isForced('IsForceModifyPassword')) {
      // A result means that he has gone to reset a forgotten password instead.
      if (await open('AccountPasswordPage', { isShowOldPassword: false })) return;
    } else return;
  }
}
