/**
 * The in-house script library. The app imports its modules where forms need them; pages that the
 * app hosts reach the same classes by the global of this name.
 */
declare global {
  var Quillon: Record<string, unknown> | undefined;
}

/** Adds classes to the global; the modules may load in any order. */
export function publish(classes: Record<string, unknown>): void {
  Object.assign((globalThis.Quillon ??= {}), classes);
}
