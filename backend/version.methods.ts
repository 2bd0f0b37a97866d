// The version service, and the archives that it points to.
import { createHash } from 'node:crypto';
import { crc32 } from 'node:zlib';
import type { Methods, Pages, Visit } from './methods.ts';

const text = (content: string) => Buffer.from(content);

/**
 * This call can stand above the definition because zip is a function declaration, but zip uses
 * text, a const, which has to stay above this line.
 */
const bundle = zip({
  'www/index.html': text(
    '<!doctype html><html><head><base href="/"><script src="main.js"></script></head></html>',
  ),
  'www/main.js': text('document.title = "新版本";'),
});
const appPackage = text('应用安装包');

const md5 = (bytes: Buffer) => createHash('md5').update(bytes).digest('hex');

/** Nothing newer than the installed app. Tests put other versions and addresses in. */
export const versionRecord = (origin: string, changes: object = {}) => ({
  Version: '1.0.0',
  EnabledHcpUpdate: true,
  EnabledAppUpdate: true,
  Ignore: true,
  UpdateDescriptions: [],
  DownloadUrl: `${origin}/updates/screens.zip`,
  Md5: md5(bundle),
  ApkDownloadUrl: `${origin}/updates/app.apk`,
  ApkMd5: md5(appPackage),
  ForceIntervalAppUpdateCheck: false,
  IsShowThirdPartyLogin: true,
  isShowVConsole: false,
  ...changes,
});

export const open: Methods<Visit> = {
  'ServiceVersionUrl-Home-Index': (_: unknown, { origin }) => JSON.stringify(versionRecord(origin)),
};

/**
 * The array is made anew on each call, so each response has its own 100 bytes to send. The first
 * pull hands them over; the second finds the array empty and fails the stream, short of the
 * content-length that the response announces.
 */
const cutOff = () => {
  const chunks = [new Uint8Array(bundle.subarray(0, 100))];
  return new ReadableStream({
    pull(stream) {
      const chunk = chunks.shift();
      if (chunk) stream.enqueue(chunk);
      else stream.error(new Error('cut off on purpose'));
    },
  });
};

const file = (bytes: Buffer) => () => new Response(new Uint8Array(bytes));

export const pages: Pages = {
  '/updates/screens.zip': file(bundle),
  '/updates/app.apk': file(appPackage),
  /** Not what its hash promises. */
  '/updates/broken.zip': file(Buffer.concat([bundle, text('?')])),
  '/updates/cut-off.zip': () =>
    new Response(cutOff(), { headers: { 'content-length': String(bundle.length) } }),
};

/** A zip archive that holds its files as they are. */
function zip(files: Record<string, Buffer>): Buffer {
  const bodies: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [name, bytes] of Object.entries(files)) {
    // Version, flags, method, time, date, checksum, both sizes, length of the name
    const head = Buffer.alloc(26);
    // Offsets count from just after the signature. Flags and method stay 0, so the data is stored
    // uncompressed and both sizes are equal. The directory entry repeats these 26 bytes, which is
    // why they are built once.
    head.writeUInt16LE(20, 0);
    // The packed date of 1 January 1980, the earliest that the format knows: year 0, month 1
    // shifted by 5 bits, day 1, so 32 + 1 = 33.
    head.writeUInt16LE(0x21, 8);
    head.writeUInt32LE(crc32(bytes), 10);
    head.writeUInt32LE(bytes.length, 14);
    head.writeUInt32LE(bytes.length, 18);
    // The format wants bytes and this counts characters, so names have to be ASCII, as both names
    // above are.
    head.writeUInt16LE(name.length, 22);
    const body = Buffer.concat([text('PK\x03\x04'), head, text(name), bytes]);
    const place = Buffer.alloc(14);
    place.writeUInt32LE(offset, 10);
    directory.push(text('PK\x01\x02'), Buffer.from([20, 0]), head, place, text(name));
    bodies.push(body);
    offset += body.length;
  }
  const end = Buffer.alloc(18);
  const count = Object.keys(files).length;
  end.writeUInt16LE(count, 4);
  end.writeUInt16LE(count, 6);
  end.writeUInt32LE(Buffer.concat(directory).length, 8);
  // After the loop, offset is the length of all bodies together, and that is where the directory
  // starts.
  end.writeUInt32LE(offset, 12);
  return Buffer.concat([...bodies, ...directory, text('PK\x05\x06'), end]);
}
