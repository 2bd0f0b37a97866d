import { CoreHelper } from '~/core/helper/core-helper';
import { within } from '~/core/time/within';
import { mapWindow } from './map-provider';

const patience = 30_000;

/** Loads the provider's script into the page; resolves when it is there, has failed or time is up. */
export async function loadMapScript(): Promise<void> {
  const page = mapWindow();
  page.BMAP_PROTOCOL = 'https';
  page.BMap_loadScriptTime = Date.now();
  const { host, key } = CoreHelper.CONFIG.map;
  await addScript('bmapscript', `${host}/api?v=3.0&ak=${key}&callback=init`, 'init');
}

/** Adds a script to the page, unless it is there; waits until it calls back the global of that name. */
export async function addScript(id: string, address: string, callback: string): Promise<void> {
  const page = window as unknown as Record<string, () => void>;
  const loaded = new Promise<void>((resolve) => (page[callback] = resolve));
  if (!document.getElementById(id)) {
    const script = document.createElement('script');
    script.id = id;
    script.setAttribute(id, id);
    script.src = address;
    script.onerror = () => {
      script.remove(); // the next one may come through
      page[callback]?.();
    };
    document.head.append(script);
  }
  await within(patience, loaded, () => undefined);
}
