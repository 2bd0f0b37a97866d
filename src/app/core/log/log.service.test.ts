import { TestBed } from '@angular/core/testing';
import { FakeBackend } from '~/core/api/fake-backend';
import { LogService } from './log.service';

const add = 'ApiLogUrl-Error-Add';

describe('LogService', () => {
  const backend = new FakeBackend();
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    TestBed.configureTestingModule({ providers: [backend.provide()] });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('sends one entry a tick, the newest first, and tries a failed one again', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const log = TestBed.inject(LogService);
    const sent = () => backend.of(add).map(({ fields }) => JSON.parse(fields['Data']!));
    backend.answers[add] = 500;
    log.addException({ Message: 'first' });
    const circle: Record<string, unknown> = { empty: '', run: () => 1 };
    circle['self'] = circle;
    log.addException({ Error: Object.assign(new Error('broken'), { circle }), Method: 'here' });
    await vi.advanceTimersByTimeAsync(20_000);
    await vi.waitFor(() => expect(sent()).toHaveLength(1));
    backend.answers[add] = { Status: true };
    for (const count of [2, 3]) {
      await vi.advanceTimersByTimeAsync(20_000);
      await vi.waitFor(() => expect(sent()).toHaveLength(count));
    }
    expect(sent().map(({ Address }) => Address)).toEqual([
      'here',
      'here',
      expect.stringMatching(/^AppErrorLog_from_(ios|android)_version=/),
    ]);
    const { Error: error, Tag } = JSON.parse(sent()[0].Detail);
    expect(Tag).toBe('AppErrorLog');
    expect(error).toMatchObject({ message: 'broken', circle: { self: '[Circular]' } });
    expect(Object.keys(error.circle)).toEqual(['self']);
  });
});
