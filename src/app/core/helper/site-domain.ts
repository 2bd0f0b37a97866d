import { startParams } from '~/core/start/start-params';
import { handles } from './handles';
import { hostInfo } from './host-info';

const known: { cookieDomain?: string } = {};

export const getCookieValue = (name: string): string =>
  document.cookie
    .split('; ')
    .find((pair) => pair.startsWith(`${name}=`))
    ?.slice(name.length + 1) ?? '';

/** The widest domain on which this page may set a cookie; empty when there is none. */
export function getCookieDomain(): string {
  if (known.cookieDomain !== undefined) return known.cookieDomain;
  const labels = location.hostname.split('.');
  const probe = `mh_${Math.random().toString().slice(2)}`;
  const accepts = (domain: string) => {
    document.cookie = `${probe}=12345; domain=${domain}; path=/`;
    const isSet = getCookieValue(probe) === '12345';
    if (isSet)
      document.cookie = `${probe}=; domain=${domain}; path=/; expires=${new Date(0).toUTCString()}`;
    return isSet;
  };
  const domains = labels.slice(1).map((_, i) => labels.slice(-2 - i).join('.'));
  return (known.cookieDomain = domains.find(accepts) ?? '');
}

/** The domain that the build belongs to. */
export function getAppDomain(): string {
  const { appDomain, production, mockProBuild } = handles.CONFIG;
  return production && !mockProBuild ? appDomain.production : appDomain.debug;
}

/** The site that the page stands on; in the installed app the one it was built for. */
export const getOwnDomain = (): string =>
  (hostInfo.host !== 'app' && getCookieDomain()) || getAppDomain();

/** The site on whose behalf requests are sent; the start-up query may name it. */
export const getDomain = (): string => startParams['domain'] || getOwnDomain();
