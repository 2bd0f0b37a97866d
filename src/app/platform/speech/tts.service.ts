import { Injectable } from '@angular/core';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import type { SpeechOptions } from '~/platform/bridge/bridge-plugins';
import { PluginHelper } from '~/platform/bridge/plugin-helper';

/** The same words are not said again so soon. */
const pause = 300;

/** Speaks short texts aloud while the user has that switched on. A browser stays silent. */
@Injectable({ providedIn: 'root' })
export class TtsService {
  private enabled = !!CoreHelper.getStorage<boolean>(SmallKeys.speech);
  private readonly options = { locale: 'zh-CN', rate: 1, text: '' };
  private last = { words: '', time: 0 };

  getEnabled(): boolean {
    return this.enabled;
  }

  setEnabled(isEnabled = false): void {
    this.enabled = isEnabled;
    CoreHelper.setStorage(SmallKeys.speech, isEnabled);
  }

  /** Speaks a text, or one with ways of its own; resolves when it has been said or has failed. */
  async speak(words: string | Partial<SpeechOptions>): Promise<void> {
    if (!this.enabled) return;
    await CoreHelper.platform.ready();
    if (!PluginHelper.TTS) return;
    if (typeof words === 'string') this.options.text = words;
    const options = { ...this.options, ...(typeof words === 'string' ? {} : words) };
    const now = Date.now();
    if (options.text === this.last.words && now - this.last.time < pause) return;
    this.last = { words: options.text, time: now };
    await PluginHelper.TTS.speak(options).catch(() => undefined); // a phone without a voice
  }

  async stop(): Promise<unknown> {
    await CoreHelper.platform.ready();
    return PluginHelper.TTS?.stop();
  }

  async checkLanguage(): Promise<unknown> {
    await CoreHelper.platform.ready();
    return PluginHelper.TTS?.checkLanguage();
  }

  /** Opens the system's installation of a voice. */
  async openInstallTts(): Promise<unknown> {
    await CoreHelper.platform.ready();
    return PluginHelper.TTS?.openInstallTts();
  }
}
