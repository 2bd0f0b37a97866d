/** What shows while there is no network to ask for translations; the longer of two that begin alike first. */
const texts: readonly (readonly [chinese: string, english: string])[] = [
  ['网络中断，请检查网络设置', 'No network. Please check the network settings'],
  ['网络中断，请检查网络', 'No network. Please check your connection'],
  [
    '网络中断，订单尚未提交，请检查网络',
    'No network: your order has not been sent. Please check your connection',
  ],
  ['网络错误', 'Network error'],
  ['请求超时', 'The request took too long'],
  ['接口请求出错', 'There was no answer'],
  [
    '页面加载失败，请检查网络或刷新后重试',
    'The page did not load. Check the network and try again',
  ],
  ['数据获取失败，请稍后重试', 'The data did not load. Please try again later'],
  ['点击刷新', 'Try again'],
  ['点击重试', 'Try again'],
  ['请刷新重试', 'Try again'],
  ['重新加载', 'Try again'],

  ['更新失败', 'The update failed'],

  // Nobody should order, pay or refund twice.
  [
    '支付结果尚未确认，请稍后到订单列表查看',
    'The payment is not confirmed yet: look at your orders a little later',
  ],
  [
    '上次支付的结果尚未确认，再次支付可能会重复扣款。仍要支付吗？',
    'Your last payment is not confirmed yet: you might pay twice. Pay all the same?',
  ],
  ['上次提交没有得到回复，', 'There was no answer when you submitted this before. '],
  [
    '订单可能已经生成，请先到“我的订单”中确认，以免重复预订',
    'The order may exist already: look at “My orders” first, so that you do not book twice',
  ],
  ['仍要再次提交吗？', 'Submit it once more?'],
  [
    '操作可能已经生效，请先查看订单的最新状态，以免重复提交',
    'This may have taken effect already: look at the order first, so that you do not submit it twice',
  ],

  // The help for who has no network
  ['网络出问题啦！', 'There is no network!'],
  ['1、请检查您的网络环境是否正常', '1. Check whether your phone has a connection'],
  [
    '2、网络正常下请检查APP网络设置',
    '2. If it has one, check whether this app is allowed to use it',
  ],
  ['查看指引', 'Show me how'],
  ['网络设置指引', 'Network settings'],
  ['打开手机的“设置”', 'Open the phone’s “Settings”'],
  ['点击“无线局域网”，连接可用的网络', 'Tap “Wi-Fi” and join a network'],
  [
    '或点击“蜂窝网络”，打开“蜂窝数据”，并允许本应用使用',
    'Or tap “Cellular”, switch “Cellular Data” on and allow this app to use it',
  ],

  ['提示', 'Notice'],
  ['确定', 'Ok'],
  ['。', '. '],
];

/** The English that the app knows itself; nothing where some of the text would stay Chinese. */
export function ownEnglish(text: string): string | undefined {
  const english = texts.reduce((rest, [from, to]) => rest.replaceAll(from, to), text);
  return /[\u4e00-\u9fa5]/.test(english) ? undefined : english;
}
