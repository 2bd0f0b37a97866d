import { CoreHelper } from '~/core/helper/core-helper';
import { DingtalkHelper } from './dingtalk-helper';

it('leads home after a minute away', () => {
  const goRoot = vi.spyOn(CoreHelper, 'goRoot').mockResolvedValue(true);
  vi.useFakeTimers({ toFake: ['Date'] });
  DingtalkHelper.listenResumePause();
  const tell = (event: string) => document.dispatchEvent(new Event(event));
  const resumeAfter = (ms: number) => {
    vi.setSystemTime(Date.now() + ms);
    tell('resume');
    return goRoot.mock.calls.length;
  };
  expect(resumeAfter(90_000)).toBe(0);
  tell('pause');
  expect(resumeAfter(59_999)).toBe(0);
  tell('pause');
  expect(resumeAfter(60_000)).toBe(1);
  expect(goRoot).toHaveBeenCalledWith('');
  vi.useRealTimers();
  goRoot.mockRestore();
});
