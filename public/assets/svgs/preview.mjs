// For developers: `node preview.mjs` shows the icons of this folder at http://localhost:8097.
import { readdir, readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import { basename, extname } from 'node:path';

const folder = new URL('./', import.meta.url);
const types = { '.html': 'text/html; charset=utf-8', '.svg': 'image/svg+xml' };

async function iconNames() {
  const files = (await readdir(folder)).filter((file) => file.endsWith('.svg'));
  return files.map((file) => file.split('.')[0]).filter(Boolean);
}

createServer(async ({ url }, response) => {
  if (url === '/geticonfont') {
    response.setHeader('content-type', 'application/json');
    response.end(JSON.stringify({ status: 200, data: await iconNames() }));
    return;
  }
  const file = basename(decodeURIComponent(url)) || 'preview.html';
  const content = await readFile(new URL(encodeURIComponent(file), folder)).catch(() => undefined);
  response.writeHead(content ? 200 : 404, { 'content-type': types[extname(file)] ?? 'text/plain' });
  response.end(content);
}).listen(8097, '127.0.0.1');
