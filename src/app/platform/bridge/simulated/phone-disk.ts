/*
 * Keeps a folder tree in the flat record `state.files`, whose keys are paths relative to the data
 * folder. Each public method that takes a path first reduces it with `place`, so a full address
 * and a relative path reach the same entry. Changes go straight into the phone's shared state.
 * Folders exist through the files below them, or through an empty entry that ends in "/".
 */
import type { PhoneState } from './phone';

const bytesOf = (text: string) => Uint8Array.from(text, (char) => char.charCodeAt(0));

function textOf(bytes: Uint8Array): string {
  let text = '';
  for (const byte of bytes) text += String.fromCharCode(byte);
  return text;
}

/** The simulated phone's data folder. Paths may be full addresses or relative to it. */
export class PhoneDisk {
  private readonly state: PhoneState;

  constructor(state: PhoneState) {
    this.state = state;
  }

  get root(): string {
    const { system, packageId } = this.state;
    return system === 'android'
      ? `file:///data/user/0/${packageId}/files/`
      : `file:///var/mobile/Containers/Data/Application/${packageId}/Documents/`;
  }

  address(path: string): string {
    return this.root + this.place(path);
  }

  has(path: string): boolean {
    const place = this.place(path);
    return place in this.state.files || this.below(place).length > 0;
  }

  read(path: string): Uint8Array<ArrayBuffer> {
    const text = this.state.files[this.place(path)];
    if (text === undefined) throw new Error(`File does not exist: ${path}`);
    return bytesOf(text);
  }

  write(path: string, bytes: Uint8Array): void {
    if (bytes.length > this.state.freeBytes) throw new Error('No space left on device');
    this.state.files[this.place(path)] = textOf(bytes);
  }

  createFolder(path: string): void {
    if (this.has(path)) throw new Error(`Folder exists already: ${path}`);
    this.state.files[`${this.place(path)}/`] = '';
  }

  /**
   * With `trips/`, `trips/1.txt` and `trips/x/2.txt`, listing `trips` gives `1.txt` and `x`: the
   * folder's own entry leaves an empty name, which is dropped. An empty data folder gives an empty
   * list, not an error.
   */
  list(path: string): string[] {
    const place = this.place(path);
    const inside = this.below(place);
    if (place && !inside.length) throw new Error(`Folder does not exist: ${path}`);
    const start = place ? place.length + 1 : 0;
    return [...new Set(inside.map((file) => file.slice(start).replace(/\/.*$/s, '')))].filter(
      Boolean,
    );
  }

  remove(path: string): void {
    if (!this.has(path)) throw new Error(`File does not exist: ${path}`);
    const place = this.place(path);
    for (const file of [place, ...this.below(place)]) delete this.state.files[file];
  }

  private below(place: string): string[] {
    return Object.keys(this.state.files).filter((file) => !place || file.startsWith(`${place}/`));
  }

  private place(path: string): string {
    const roots = [this.root, this.root.slice('file://'.length)];
    // The added slash lets the data folder match without its own final slash; the path is then cut
    // to an empty place.
    const root = roots.find((start) => `${path}/`.startsWith(start)) ?? '';
    return path.slice(root.length).replace(/^\/+|\/+$/g, '');
  }
}
