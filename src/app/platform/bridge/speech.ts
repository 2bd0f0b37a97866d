/*
 * Fits the packaged text-to-speech plugin to the speech interface of the app: calls are passed on,
 * with the locale handed over as "lang".
 */
import type { SpeechPlugin } from './bridge-plugins';
import type { PackagedPlugins } from './phone-bridge';

/** The packaged voice. */
export const speech = ({ TextToSpeech }: PackagedPlugins): SpeechPlugin => ({
  speak: ({ text, locale, rate }) => TextToSpeech.speak({ text, lang: locale, rate }),
  stop: () => TextToSpeech.stop(),
  checkLanguage: () => TextToSpeech.getSupportedLanguages(),
  openInstallTts: () => TextToSpeech.openInstall(),
});
