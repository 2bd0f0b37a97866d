/** What a promise gives, or what `late` gives once the time is up; a later answer reaches nobody. */
export async function within<T>(limitMs: number, answer: Promise<T>, late: () => T): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<void>((resolve) => (timer = setTimeout(resolve, limitMs)));
  try {
    return await Promise.race([answer, tooLate.then(late)]);
  } finally {
    clearTimeout(timer);
  }
}
