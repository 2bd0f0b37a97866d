import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';

const types: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.wasm': 'application/wasm',
  '.woff2': 'font/woff2',
};

/** A file of the built app; an address without one is a route of the app. */
export async function appFile(folder: string | undefined, path: string): Promise<Response> {
  // What a simulated phone has stored: the shell of a real one shows none of it as a page.
  if (path.startsWith('/_phone_file_/')) return new Response(null, { status: 404 });
  if (!folder) return new Response('The app is served elsewhere.', { status: 404 });
  const type = types[extname(path)] ?? 'application/octet-stream';
  try {
    return extname(path)
      ? new Response(await readFile(join(folder, path)), { headers: { 'content-type': type } })
      : await appFile(folder, '/index.html');
  } catch {
    return new Response(null, { status: 404 });
  }
}
