import { hostInfo } from '~/core/helper/host-info';
import { PluginHelper } from './plugin-helper';

/** Calls a number: the app by the phone's dialer, a browser by a link. */
export async function dial(number: string): Promise<void> {
  if (hostInfo.host === 'app') {
    await PluginHelper.CallNumber.callNumber({ number, bypassAppChooser: true }).catch(
      console.error,
    );
  } else {
    location.href = `tel:${number}`;
  }
}
