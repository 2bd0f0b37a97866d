/** A plugin, or a table of them, with some members of our own in place of its. */
export function withOwn<T extends object>(plugin: T, own: Partial<T>): T {
  return new Proxy(plugin, {
    get: (_, name) => Reflect.get(own, name) ?? Reflect.get(plugin, name),
  });
}
