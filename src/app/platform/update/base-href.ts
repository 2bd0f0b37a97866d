const rootBase = 'base href="/"';

/** The page with its files taken from where it lies now, in place of the root. */
export const withBase = (html: string, base: string): string =>
  html.replace(rootBase, () => `base href="${base}"`);

/** Whether the page would take its files from somewhere else: it would start blank. */
export function leavesBundle(html: string, base: string): boolean {
  const found = /<base\b[^>]*?\bhref\s*=\s*["']?([^"'\s>]*)/i.exec(html)?.[1] ?? '';
  const isAbsolute = /^(\/|[a-z][a-z\d+.-]*:)/i.test(found);
  return isAbsolute && !found.startsWith(base.slice(0, base.lastIndexOf('/') + 1));
}
