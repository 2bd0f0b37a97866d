/** A host of pictures. Hosts of one group serve the same files. */
export interface PictureHost {
  /** The part of an address that names the host. */
  Url: string;
  GroupName: string;
  /** False once the host failed. */
  IsNormal?: boolean;
}

/** An address without its query. */
export const getSrc = (address: string | null | undefined): string =>
  (address ?? '').replace(/\?.*$/s, '');

/** Whether two addresses name the same picture. */
export const isSamePicture = (a: string, b: string): boolean =>
  getSrc(a).toLowerCase() === getSrc(b).toLowerCase();

/** The host that an address names, from now on marked as failed. */
export function getNode(hosts: readonly PictureHost[], address: string): PictureHost | undefined {
  const failed = hosts.find((host) => address.includes(host.Url));
  if (failed) failed.IsNormal = false;
  return failed;
}

/**
 * The address of a failed picture on the next healthy host of the same group, nothing when there is
 * none. The hosts already tried for this picture are remembered in `tried`.
 */
export function nextHost(
  hosts: readonly PictureHost[],
  address: string,
  tried = new Set<string>(),
): string | undefined {
  const failed = getNode(hosts, address);
  if (!failed) return undefined;
  const next = hosts.find(
    (host) =>
      host.IsNormal !== false &&
      host.GroupName === failed.GroupName &&
      !(tried.has(host.Url) && host.Url.includes(failed.Url)),
  );
  if (!next) return undefined;
  tried.add(next.Url);
  const moved = getSrc(address).replace(failed.Url, () => next.Url);
  // The time makes it a new address, which no cached failure answers.
  return `${moved}${moved.includes('?') ? '&' : '?'}v=${encodeURIComponent(String(new Date()))}`;
}
