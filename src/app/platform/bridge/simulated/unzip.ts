/**
 * Reads a zip archive from its end: the closing record gives the number of entries and the offset
 * of the directory, and the directory then leads to the data of each file. Offsets count from the
 * start of the underlying buffer, so the archive must begin there.
 */
interface Entry {
  name: string;
  bytes: Uint8Array;
}

const directoryEntry = 0x02014b50;
const end = 0x06054b50;
const stored = 0;

/** The files of a zip archive. */
export async function unzip(archive: Uint8Array<ArrayBuffer>): Promise<Entry[]> {
  const view = new DataView(archive.buffer);
  // The closing record takes at least 22 bytes, and a comment may follow it, hence the search
  // backwards.
  let at = archive.length - 22;
  while (at >= 0 && view.getUint32(at, true) !== end) at--;
  if (at < 0) throw new Error('Not a zip archive');
  const count = view.getUint16(at + 10, true);
  at = view.getUint32(at + 16, true);

  const entries: Entry[] = [];
  for (let i = 0; i < count && view.getUint32(at, true) === directoryEntry; i++) {
    const nameLength = view.getUint16(at + 28, true);
    const extraLength = view.getUint16(at + 30, true);
    const commentLength = view.getUint16(at + 32, true);
    const name = new TextDecoder().decode(archive.subarray(at + 46, at + 46 + nameLength));
    const local = view.getUint32(at + 42, true);
    // The local header has name and extra lengths of its own, which may differ from the
    // directory's. With a 5-byte name and no extra field the data starts at local + 35.
    const start = local + 30 + view.getUint16(local + 26, true) + view.getUint16(local + 28, true);
    const packed = archive.subarray(start, start + view.getUint32(at + 20, true));
    // A stored entry is a view into the archive's memory, not a copy; any other method is taken
    // for deflate.
    const bytes = view.getUint16(at + 10, true) === stored ? packed : await inflate(packed);
    entries.push({ name, bytes });
    at += 46 + nameLength + extraLength + commentLength;
  }
  return entries;
}

async function inflate(packed: Uint8Array<ArrayBuffer>): Promise<Uint8Array> {
  const unpacked = new Blob([packed]).stream().pipeThrough(new DecompressionStream('deflate-raw'));
  return new Uint8Array(await new Response(unpacked).arrayBuffer());
}
