const kept: { config?: Promise<Record<string, unknown>> } = {};

/** The phone bridge's settings, as they are shipped with the app; asked for once in a run. */
export const getBridgeConfig = (): Promise<Record<string, unknown>> =>
  (kept.config ??= fetch('assets/capacitor.config.json').then((reply) => reply.json()));
