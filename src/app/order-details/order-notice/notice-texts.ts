/** What differs between a notice by SMS and one by e-mail. */
export const noticeTexts = {
  sms: {
    title: '发送短信',
    to: '短信将发送到下列手机号：',
    label: '手机号:',
    typedLabel: '手机号：',
    typed: '请输手机号',
    content: '短信内容',
    noRecipient: '发送手机号码不能为空',
    noContent: '短信内容不能为空',
    sent: '短信已发送',
    failed: '短信发送失败',
    keyboard: 'tel',
  },
  email: {
    title: '发送邮件',
    to: '邮件将发送到下列邮件地址：',
    label: '邮箱:',
    typedLabel: '邮箱地址：',
    typed: '请输入邮箱地址',
    content: '邮件内容',
    noRecipient: '邮件地址不能为空',
    noContent: '邮件内容不能为空',
    sent: '邮件已发送',
    failed: '邮件发送失败',
    keyboard: 'email',
  },
} as const;
