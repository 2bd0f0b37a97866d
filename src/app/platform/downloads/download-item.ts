import { decode } from '~/core/start/address';

/** A download of this run. */
export interface DownloadItem {
  readonly url: string;
  /** The file name, with its extension. */
  readonly name: string;
  /** The part that is done, 0 to 1. */
  readonly progress: number;
  /** The file is stored. */
  readonly isCompleted: boolean;
  /** It ended without a file; asked for again, it starts anew. */
  readonly isFailed?: boolean;
  /** Where the file lies; empty in a browser, which keeps its downloads itself. */
  readonly filePath: string;
}

/**
 * The name up to its first dot, with its own extension or else that of the address. Pages name the
 * files: of a path only the end counts.
 */
export function getFileNameWithExt(url: string, title: string): string {
  const name = title.split(/[/\\]/).at(-1)!;
  const page = decode(url).split('?')[0]!.split('/').at(-1)!;
  const extension = (name.includes('.') ? name : page).split('.').at(-1);
  return `${name.split('.')[0]}.${extension}`;
}
