/** The numbers of a version such as "3.6.12"; nothing for an empty one. */
function numbers(version: string | undefined): number[] | undefined {
  return version ? version.split('.').map(Number) : undefined;
}

/** Whether two versions share major and minor, so that one package runs both bundles. */
export function sameLine(a: string, b: string): boolean {
  const [left, right] = [numbers(a), numbers(b)];
  return !!left && !!right && left[0] === right[0] && left[1] === right[1];
}

/** A bundle to fetch: the same line, another last number. An older one is a roll-back. */
export function isHotUpdate(server: string, installed: string): boolean {
  const [wanted, present] = [numbers(server), numbers(installed)];
  return (
    !!wanted &&
    !!present &&
    wanted.length === present.length &&
    sameLine(server, installed) &&
    wanted.at(-1) !== present.at(-1)
  );
}

/** Whether only a newer package will do. A version that cannot be compared asks for one too. */
export function isPackageUpdate(server: string, installed: string): boolean {
  const [wanted, present] = [numbers(server), numbers(installed)];
  if (!wanted || !present || wanted.length !== present.length) return true;
  const [major = 0, minor = 0] = wanted;
  const [presentMajor = 0, presentMinor = 0] = present;
  return major === presentMajor ? minor > presentMinor : major > presentMajor;
}
