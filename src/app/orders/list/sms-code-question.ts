import { CoreHelper } from '~/core/helper/core-helper';

/** Asks for the code that a hotel order is confirmed with; nothing when the user leaves. */
export async function askSmsCode(mobile: string): Promise<string | undefined> {
  const question = await CoreHelper.alertController.create({
    message: '短信验证码校验',
    subHeader: mobile,
    backdropDismiss: false,
    inputs: [
      {
        name: 'code',
        type: 'tel',
        placeholder: '请输入短信验证码',
        attributes: { 'aria-label': '短信验证码' },
      },
    ],
    buttons: [
      { text: '取消', role: 'cancel' },
      { text: '确定', handler: ({ code }: { code?: string }) => !!code?.trim() },
    ],
  });
  await question.present();
  const { role, data } = await question.onDidDismiss<{ values?: { code?: string } }>();
  return role === 'cancel' ? undefined : data?.values?.code?.trim();
}
