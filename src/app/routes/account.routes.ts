/*
 * Maps the names of the account and member screens to functions that import their pages. The plain
 * name, and the same name with _en or _qlv, are separate entries whose page files lie in one
 * folder, so a look of a screen can be opened by its own name. Nothing here chooses between the
 * looks; the table only says which of them exist. The pages come from two feature folders, account
 * and member, with the credential and passenger screens one level deeper in member/documents.
 */
import { screens } from '~/core/routes/screens';

/**
 * Not every screen has every look. Setting and security have both _en and _qlv, logout has only
 * _qlv, and email, password, mobile and credential management have only _en. A link to a suffixed
 * name that is missing here finds no entry in this table. The name member-detail is also where the
 * alias crop-avatar leads, so renaming it means changing that redirect too.
 */
export const accountScreens = screens({
  // The import stands inside a function so that the page's module is requested when the function
  // is called, not when this table is evaluated.
  about: () => import('~/account/about/about.page'),
  'tab-tmc-contact-us': () => import('~/account/tab-tmc-contact-us/tab-tmc-contact-us.page'),
  'contact-us': () => import('~/account/contact-us/contact-us.page'),
  'account-setting': () => import('~/account/account-setting/account-setting.page'),
  'account-setting_en': () => import('~/account/account-setting/account-setting-en.page'),
  'account-setting_qlv': () => import('~/account/account-setting/account-setting-qlv.page'),
  'account-security': () => import('~/account/account-security/account-security.page'),
  'account-security_en': () => import('~/account/account-security/account-security-en.page'),
  'account-security_qlv': () => import('~/account/account-security/account-security-qlv.page'),
  'account-logout': () => import('~/account/account-logout/account-logout.page'),
  'account-logout_qlv': () => import('~/account/account-logout/account-logout-qlv.page'),
  'account-message-setting': () =>
    import('~/account/account-message-setting/account-message-setting.page'),
  'account-device': () => import('~/account/account-device/account-device.page'),
  'account-email': () => import('~/account/account-email/account-email.page'),
  'account-email_en': () => import('~/account/account-email/account-email-en.page'),
  'account-password': () => import('~/account/account-password/account-password.page'),
  'account-password_en': () => import('~/account/account-password/account-password-en.page'),
  'account-pay-password': () => import('~/account/account-pay-password/account-pay-password.page'),
  'account-mobile': () => import('~/account/account-mobile/account-mobile.page'),
  'account-mobile_en': () => import('~/account/account-mobile/account-mobile-en.page'),
  'account-items': () => import('~/account/account-items/account-items.page'),
  'bank-card-detail': () => import('~/member/bank-card-detail/bank-card-detail.page'),
  'bank-card-list': () => import('~/member/bank-card-list/bank-card-list.page'),
  'hr-invitation': () => import('~/member/hr-invitation/hr-invitation.page'),
  'hr-invitation-list': () => import('~/member/hr-invitation-list/hr-invitation-list.page'),
  'member-address-list': () => import('~/member/member-address-list/member-address-list.page'),
  'member-address-manage': () =>
    import('~/member/member-address-manage/member-address-manage.page'),
  'member-coupons': () => import('~/member/member-coupons/member-coupons.page'),
  'member-credential-list': () =>
    import('~/member/documents/member-credential-list/member-credential-list.page'),
  'member-credential-management': () =>
    import('~/member/documents/member-credential-management/member-credential-management.page'),
  'member-credential-management_en': () =>
    import('~/member/documents/member-credential-management/member-credential-management-en.page'),
  'member-detail': () => import('~/member/member-detail/member-detail.page'),
  'member-member': () => import('~/member/member-member/member-member.page'),
  'member-passenger': () => import('~/member/documents/member-passenger/member-passenger.page'),
});
