/*
 * Answers the settings request with addresses built on the request's origin, so none is tied to a
 * fixed host. Each name from groups() gets an entry in Urls of the form origin/api/name, while the
 * two register addresses spell out their group by hand.
 */
import { groups } from './areas.ts';
import type { Methods, Visit } from './methods.ts';
import { token } from './sign.ts';

export const unsigned: Methods<Visit> = {
  'Home-Setting': (_: unknown, { origin }) => ({
    Urls: Object.fromEntries(groups().map((group) => [group, `${origin}/api/${group}`])),
    Token: token,
    AppName: 'Jiruvo',
    Style: '',
    RegisterType: 'mobile,qrcode,mobileloginauto',
    RegisterCheckUrl: `${origin}/api/ApiRegisterUrl/Home/Check`,
    ScanQrCodeUrl: `${origin}/api/ApiRegisterUrl/Home/ScanQrCode`,
    HasDingtalkBind: true,
    HasWechatAppBind: true,
    HasWechatH5Bind: true,
    HasWechatMiniBind: true,
    FaviconImageUrl: `${origin}/pictures/logo.svg`,
    LogoImageUrl: `${origin}/pictures/logo.svg`,
    DefaultImageUrl: `${origin}/pictures/default.svg`,
    PrerenderImageUrl: `${origin}/pictures/default.svg`,
  }),
};
