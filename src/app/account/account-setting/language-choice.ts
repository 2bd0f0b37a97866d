import { inject } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { LangService } from '~/core/language/lang.service';

/** Lets the user choose between English and Chinese; gives true when he has chosen. */
export function languageChoice(): () => Promise<boolean> {
  const langService = inject(LangService);
  const apiService = inject(ApiService);

  const choose = async (): Promise<string | undefined> => {
    const style = CoreHelper.getStyle();
    const option = (text: string, data: string) => ({
      text,
      data,
      cssClass: 'notranslate',
      role: style === data ? 'selected' : undefined,
    });
    const sheet = await CoreHelper.actionSheetController.create({
      cssClass: 'language',
      buttons: [option('English', 'en'), option('中文', ''), { text: '取消', role: 'destructive' }],
    });
    await sheet.present();
    return (await sheet.onDidDismiss<string>()).data;
  };

  return async () => {
    const language = await choose();
    if (language === undefined) return false;
    langService.setLang(language);
    // Chinese comes in the look that the settings ask for.
    if (!language) CoreHelper.setStyle((await apiService.getAppConfig())?.Style ?? '');
    return true;
  };
}
