import type { TextToSpeechPlugin } from '@capacitor-community/text-to-speech';
import { registerPlugin } from '@capacitor/core';
import type { SpeechPlugin } from './bridge-plugins';

const plugin = registerPlugin<TextToSpeechPlugin>('TextToSpeech');

/** The packaged voice. */
export const speech: SpeechPlugin = {
  speak: ({ text, locale, rate }) => plugin.speak({ text, lang: locale, rate }),
  stop: () => plugin.stop(),
  checkLanguage: () => plugin.getSupportedLanguages(),
  openInstallTts: () => plugin.openInstall(),
};
