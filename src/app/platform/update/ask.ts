import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';

/**
 * Asks about an update. Only a tapped button is an answer: a question that something else has closed
 * comes again, as "no" may end the app.
 */
export async function ask(
  message: string,
  okText = LanguageHelper.getConfirmTip(),
  cancelText = '',
): Promise<boolean> {
  const { alertController } = CoreHelper;
  let answer: boolean | undefined;
  const button = (text: string, value: boolean) => ({
    text,
    handler: () => void (answer = value),
  });
  while (answer === undefined) {
    await (await alertController.getTop())?.onDidDismiss();
    const question = await alertController.create({
      header: LanguageHelper.getMsgTip(),
      message,
      backdropDismiss: false,
      buttons: [...(cancelText ? [button(cancelText, false)] : []), button(okText, true)],
    });
    await question.present();
    await question.onDidDismiss();
  }
  return answer;
}
