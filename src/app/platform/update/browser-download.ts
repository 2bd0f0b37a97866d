import { webAddress } from '~/core/api/system-hosts';
import type { DownloadResult, OnTransfer } from './update-records';

/** Fetches a file and hands it to the browser's own downloads. */
export async function browserDownload(
  address: string,
  name: string,
  onProgress?: OnTransfer,
): Promise<DownloadResult> {
  const url = webAddress(new URL(address, location.href).href);
  if (!url) throw failure(address, '地址无效');
  const done: DownloadResult = { hcpUpdateComplete: true, nativePath: '', url };

  const reply = await fetch(url).catch((error: Error) => {
    if (!navigator.onLine) throw failure(url, error.message);
  });
  if (!reply) {
    save(url, name); // a host that lets no script read its files: the browser alone can fetch them
    return done;
  }
  if (!reply.ok) throw failure(url, `${reply.status} ${reply.statusText}`);
  const blob = await read(reply, onProgress).catch((error: Error) => {
    throw failure(url, error.message);
  });
  const local = URL.createObjectURL(blob);
  save(local, name);
  setTimeout(() => URL.revokeObjectURL(local), 60_000); // some browsers read it late
  return { ...done, total: blob.size, loaded: blob.size };
}

const failure = (url: string, reason: string) => `下载文件：${url} 异常，错误原因：${reason}`;

async function read(reply: Response, onProgress?: OnTransfer): Promise<Blob> {
  const total = Number(reply.headers.get('content-length'));
  let loaded = 0;
  const counted = reply.body!.pipeThrough(
    new TransformStream<Uint8Array, Uint8Array>({
      transform(chunk, stream) {
        loaded += chunk.length;
        if (total) onProgress?.({ total, loaded, taskDesc: '正在下载...' });
        stream.enqueue(chunk);
      },
    }),
  );
  return new Response(counted, { headers: reply.headers }).blob();
}

function save(href: string, name: string): void {
  Object.assign(document.createElement('a'), { href, download: name, target: '_blank' }).click();
}
