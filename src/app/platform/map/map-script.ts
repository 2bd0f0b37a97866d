import { CoreHelper } from '~/core/helper/core-helper';
import { within } from '~/core/time/within';
import { mapWindow } from './map-provider';

const scriptId = 'bmapscript';
const patience = 30_000;

/** Loads the provider's script into the page; resolves when it is there, has failed or time is up. */
export async function loadMapScript(): Promise<void> {
  const page = mapWindow();
  const loaded = new Promise<void>((resolve) => (page.init = resolve));
  if (!document.getElementById(scriptId)) {
    page.BMAP_PROTOCOL = 'https';
    page.BMap_loadScriptTime = Date.now();
    const { host, key } = CoreHelper.CONFIG.map;
    const script = document.createElement('script');
    script.id = scriptId;
    script.setAttribute(scriptId, scriptId);
    script.src = `${host}/api?v=3.0&ak=${key}&callback=init`;
    script.onerror = () => page.init?.();
    document.head.append(script);
  }
  await within(patience, loaded, () => undefined);
}
