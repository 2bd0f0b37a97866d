/*
 * Checks when the speech service really calls the phone's voice: only while enabled, not for quick
 * repeats, and not in a browser.
 */
import { TestBed } from '@angular/core/testing';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { TtsService } from './tts.service';

it('speaks while it is switched on, and nothing twice in a breath', async () => {
  // The voice fails on purpose: speak has to resolve all the same.
  const phone = playPhone('android', { outcomes: { 'TextToSpeech.speak': { error: 'no voice' } } });
  const service = TestBed.inject(TtsService);
  await service.speak('关');
  service.setEnabled(true);
  vi.useFakeTimers({ toFake: ['Date'] });
  await service.speak({ text: 'Hello', locale: 'en-US' });
  // The first is said; 299 ms later it is skipped, which doesn't restart the pause; 1 ms more
  // makes 300, and it is said again. The English locale of the earlier call doesn't stick.
  for (const wait of [0, 299, 1]) {
    vi.setSystemTime(Date.now() + wait);
    await service.speak('你好');
  }
  vi.useRealTimers();
  expect(phone.calls.map(({ options }) => options)).toEqual([
    { text: 'Hello', lang: 'en-US', rate: 1 },
    { text: '你好', lang: 'zh-CN', rate: 1 },
    { text: '你好', lang: 'zh-CN', rate: 1 },
  ]);
  service.setEnabled();
  await service.speak('关闭语音播报');
  expect(phone.calls).toHaveLength(3);
});

it('is silent in a browser', async () => {
  const service = TestBed.inject(TtsService);
  service.setEnabled(true);
  expect([await service.speak('你好'), await service.stop()]).toEqual([undefined, undefined]);
});
