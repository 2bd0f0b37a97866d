import type { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import type { AlertController } from '@ionic/angular/alert-controller';
import type { ModalController } from '@ionic/angular/modal-controller';
import type { PopoverController } from '@ionic/angular/popover-controller';
import type { ToastController } from '@ionic/angular/toast-controller';
import { getTicketName } from '~/core/api/stamp';
import { SmallKeys } from '~/core/catalogue/storage-keys';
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
import { getLanguage, getStyle, setStyle } from '~/core/start/style';
import { includeHanz, isFunction, verifyIdNumber } from './checks';
import * as consent from './consent';
import { getAddDaysDate, getDate, getTimestamp } from './dates';
import * as device from './device';
import * as dialogs from './dialogs';
import { handles } from './handles';
import { hostInfo } from './host-info';
import { image2Base64 } from './images';
import { getJsonHtml } from './json-html';
import { getJumpAppPath, jump } from './jump';
import { loginToken } from './login-token';
import { add, div, multiply } from './money';
import * as navigation from './navigation';
