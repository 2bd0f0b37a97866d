/*
 * Ties the addresses for signing in, scanning, registering, passwords and linked accounts to
 * functions that load their pages, and has `screens` make routes of them. No page code is loaded
 * along with the table, as each `import()` waits inside its arrow until it is called.
 */
import { screens } from '~/core/routes/screens';

/**
 * Two screens have a second page under a suffix: `registration-register_qlv` and
 * `password-check_en`. `registration-register-qrcode` is no such variant but a screen with its own
 * folder.
 */
export const loginScreens = screens({
  login: () => import('~/login/login/login.page'),
  scan: () => import('~/login/scan/scan.page'),
  'scan-result': () => import('~/login/scan-result/scan-result.page'),
  'registration-register': () => import('~/login/registration-register/registration-register.page'),
  'registration-register_qlv': () =>
    import('~/login/registration-register/registration-register-qlv.page'),
  'registration-register-qrcode': () =>
    import('~/login/registration-register-qrcode/registration-register-qrcode.page'),
  'password-check': () => import('~/login/password-check/password-check.page'),
  'password-check_en': () => import('~/login/password-check/password-check-en.page'),
  'password-reset': () => import('~/login/password-reset/password-reset.page'),
  'password-valid': () => import('~/login/password-valid/password-valid.page'),
  'tmc-switch-company': () => import('~/login/tmc-switch-company/tmc-switch-company.page'),
  'tmc-confirm-information': () =>
    import('~/login/tmc-confirm-information/tmc-confirm-information.page'),
  'account-dingtalk': () => import('~/login/account-dingtalk/account-dingtalk.page'),
  'account-wechatwork': () => import('~/login/account-wechatwork/account-wechatwork.page'),
  'account-wechat': () => import('~/login/account-wechat/account-wechat.page'),
  'account-lark': () => import('~/login/account-lark/account-lark.page'),
  'account-bind': () => import('~/login/account-bind/account-bind.page'),
});
