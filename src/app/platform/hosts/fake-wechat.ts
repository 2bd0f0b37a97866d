/**
 * Judges signatures as WeChat's script does, for tests: `ready` is called after a refusal, too, and at
 * once when an earlier signature has been judged. A journey puts its source into the page.
 */
export function fakeWechat(accepts: (signature: string) => boolean) {
  let isJudged = false;
  let refuse = () => {};
  const waiting: (() => void)[] = [];
  return {
    config: ({ signature }: { signature: string }) =>
      void setTimeout(() => {
        isJudged = true;
        if (!accepts(signature)) refuse();
        for (const done of waiting.splice(0)) done();
      }, 100),
    ready: (done: () => void) => void (isJudged ? done() : waiting.push(done)),
    error: (failed: () => void) => void (refuse = failed),
  };
}
