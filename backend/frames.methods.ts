// Pages that the app shows in frames, one for each way in which such a page may behave.
import type { Pages } from './methods.ts';

const html = (title: string, body: string, script = '') =>
  new Response(
    `<!doctype html><html lang="zh"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title><style>body{font:16px/1.7 system-ui;margin:24px}button{display:block;margin:12px 0;padding:8px 16px}</style><h1>${title}</h1>${body}<script>${script}</script></html>`,
    { headers: { 'content-type': 'text/html; charset=utf-8' } },
  );

/** Goes back in its own history as long as it can, then tells the app that it may close it. */
const answersBack = `
  addEventListener('message', ({ data }) => {
    if (data.type !== 'appCheckGoBack') return;
    if (location.hash) history.back();
    else parent.postMessage({ type: data.type, isBack: true }, '*');
  });`;

const post = (label: string, message: object) =>
  `<button onclick='parent.postMessage(${JSON.stringify(message)}, "*")'>${label}</button>`;

export const pages: Pages = {
  '/Home/ContactUs': () =>
    html(
      '联系我们',
      '<p>服务时间 周一至周日 00:00-24:00</p><p>地址 上海市黄浦区中山东一路 1 号</p>',
    ),

  '/pages/notice': () =>
    html(
      '出行服务指南',
      '<p>退改规则、行李额度与报销须知。</p><a href="#more">更多</a>',
      answersBack,
    ),

  '/pages/express': () =>
    html('物流信息', '<p>快件已到达上海徐汇营业点。</p><p>快件已发出。</p>', answersBack),

  '/pages/silent': () => html('不响应返回的页面', '<p>此页面不处理返回消息。</p>'),

  '/pages/actions': (_, { origin }) =>
    html(
      '页面消息',
      post('下载', { type: 'download', url: `${origin}/pictures/logo.svg`, name: 'logo.svg' }) +
        post('打开页面', { type: 'openmodal', url: `${origin}/pages/notice`, title: '指南' }) +
        post('刷新列表', { type: 'dorefreshlist' }),
      answersBack,
    ),
};
