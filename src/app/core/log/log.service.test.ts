/*
 * Checks the order and the retries of the log's reports against a fake backend, with the 20-second
 * ticks advanced by hand. In one run two reports fail and two succeed, and the expectations read
 * the fields that the backend received.
 */
import { TestBed } from '@angular/core/testing';
import { FakeBackend } from '~/core/api/fake-backend';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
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

  it('sends the first entry at once, then one a tick, the newest first, and a failed one again', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    playPhone('android', { page: 'http://phone/update/www_1_0_2/www/index.html' });
    const log = TestBed.inject(LogService);
    const sent = () => backend.of(add).map(({ fields }) => JSON.parse(fields['Data']!));
    // With this answer the report fails, so 'first' stays in the queue behind whatever is added
    // next.
    backend.answers[add] = 500;
    log.addException({ Message: 'first' });
    await vi.waitFor(() => expect(sent()).toHaveLength(1));
    // Holds what plain JSON cannot carry or the log leaves out: an empty text, a function and a
    // reference to itself. Only `self` survives, as a mark.
    const circle: Record<string, unknown> = { empty: '', run: () => 1 };
    circle['self'] = circle;
    log.addException({ Error: Object.assign(new Error('broken'), { circle }), Method: 'here' });
    await vi.advanceTimersByTimeAsync(20_000);
    await vi.waitFor(() => expect(sent()).toHaveLength(2));
    backend.answers[add] = { Status: true };
    for (const count of [3, 4]) {
      await vi.advanceTimersByTimeAsync(20_000);
      await vi.waitFor(() => expect(sent()).toHaveLength(count));
    }
    const tag = 'AppErrorLog_from_android_version=1.0.2'; // an update runs
    // 'here' is newer, so it is sent second, fails, and is repeated before 'first' gets its second
    // try. An entry without a `Method` has the tag as its address.
    expect(sent().map(({ Address }) => Address)).toEqual([tag, 'here', 'here', tag]);
    const { Error: error, Tag } = JSON.parse(sent()[1].Detail);
    expect(Tag).toBe(tag);
    expect(error).toMatchObject({ message: 'broken', circle: { self: '[Circular]' } });
    expect(Object.keys(error.circle)).toEqual(['self']);
  });
});
