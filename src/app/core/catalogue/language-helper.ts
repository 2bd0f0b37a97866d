/*
 * Holds the interface texts in Chinese and English and picks between them by what the small store
 * says. Entries made with `text` or `weekday` are functions that keep their wordings and, when
 * called, go through `isEn` to `storedLanguage`, which reads the store afresh. A text given no
 * English wording falls back to its Chinese one and so reads the same in both languages. Entries
 * that put a number or a flag into the text are written out as functions of their own. Nothing is
 * cached here, so a caller that saves a result keeps the old language after a switch.
 */
import { smallStore } from '~/core/helper/small-store';
import { SmallKeys } from './storage-keys';

/** The stored language, else the stored style; a language stored as empty counts, and is Chinese. */
const storedLanguage = (): string =>
  (smallStore.get<string>(SmallKeys.language) ?? smallStore.get<string>(SmallKeys.style)) || 'cn';

/**
 * Only the exact value 'en' gives English; the comparison minds case, and whatever else is stored
 * gives Chinese. With language null and style 'en', `??` moves on to the style and the answer is
 * true. With language '' and style 'en', `??` stops at the empty string, `||` turns it into 'cn'
 * and the answer is false. This has to remain a function: a constant would be worked out once,
 * when the module loads, and the texts would no longer follow a change.
 */
const isEn = () => storedLanguage() === 'en';

/** Texts are made when asked for, so that they follow a change of language. */
const text =
  (chinese: string, english = chinese) =>
  (): string =>
    isEn() ? english : chinese;

/** Short in English unless told otherwise. */
const weekday =
  (chinese: string, short: string, long: string) =>
  (isShort = true): string =>
    isEn() ? (isShort ? short : long) : chinese;

/** The short texts that services and screens share. Ask again rather than keep one. */
export const LanguageHelper = {
  // Can be something other than 'cn' or 'en', since a stored value is handed on unchecked: a style
  // of 'qlv' with no language comes out as 'qlv', although the texts are then Chinese. Code that
  // chooses between two wordings should therefore ask `isEn` and not compare this with 'cn'.
  get lang(): string {
    return storedLanguage();
  },
  // The bare `isEn()` in the body is the module's function and not this getter, so there is no
  // recursion. The store is read at each access; destructuring the property from `LanguageHelper`
  // would freeze the answer of that moment.
  get isEn(): boolean {
    return isEn();
  },

  // Dates
  getRoundTripTotalDaysTip: (days: number): string =>
    isEn() ? `Total ${days} days` : `共${days}天`,
  // The count goes into the text as given, without rounding or a check, so the caller must pass
  // whole nights: 2 gives '共2晚' or 'Total 2 nights'.
  getCheckInOutTotalDaysTip: (nights: number): string =>
    isEn() ? `Total ${nights} nights` : `共${nights}晚`,
  getSelectFlyBackDate: text('请选择返程日期', 'Select return date'),
  getSelectCheckOutDate: text('请选择离店日期', 'Please select departure date'),
  getSelectOtherFlyDayTip: text('请选择其他日期', 'Please select other date'),
  getSelectReCarDate: text('请选择还车日期'),
  getSundayTip: weekday('周日', 'Sun.', 'Sunday'),
  getMondayTip: weekday('周一', 'Mon.', 'Monday'),
  getTuesdayTip: weekday('周二', 'Tues.', 'Tuesday'),
  getWednesdayTip: weekday('周三', 'Wed.', 'Wednesday'),
  getThursdayTip: weekday('周四', 'Thur.', 'Thursday'),
  getFridayTip: weekday('周五', 'Fri.', 'Friday'),
  getSaturdayTip: weekday('周六', 'Sat.', 'Saturday'),
  getTodayTip: text('今天', 'Today'),
  getTomorrowTip: text('明天', 'Tomorrow'),
  getTheDayAfterTomorrowTip: text('后天'),
  getDayTip: text('天'),
  getDepartureTip: text('去程'),
  getReturnTripTip: text('返程'),
  getRoundTripTip: text('往返'),
  getCheckInTip: text('入住'),
  getCheckOutTip: text('离店'),
  getCheckInOutTip: text('入离'),
  getPickUpRentalCar: text('取车'),
  getReturnRentalCar: text('还车'),
  getPickReturnRentalCar: text('取/还车'),

  // Dialogs
  getMsgTip: text('提示'),
  getConfirmTip: text('确定', 'Ok'),
  getCancelTip: text('取消', 'Cancel'),
  getClearTip: text('清除', 'Clear'),
  getYesTip: text('是'),
  getNegativeTip: text('否'),
  getConfirmDeleteTip: text('确定删除'),
  getModifyUnSavedTip: text('修改尚未保存，是否确定离开？'),
  getAppDoubleClickExit: text('再按一次退出应用', 'Press again to exit'),
  getNotifyLanguageTip: text('切换语言后，页面将重新加载'),

  // Login and account
  getSlidvalidateInnerTip: text('向右滑动填充拼图', 'Slide right to fill puzzle'),
  slideValidateUseTime: text('验证通过，用时'),
  slideValidateFailure: text('拼图没有对准，请再试一次', 'Not in place, please try again'),
  getLoginNameTip: text('请输入登入名', 'Please enter user name'),
  getLoginPasswordTip: text('请输入登入密码', 'Please enter Password'),
  getLoginMobileTip: text('请输入手机号码', 'Please enter your mobile phone'),
  getLoginMobileErrorTip: text('请输入正确的手机号码', 'Please enter the correct mobile number'),
  getMobileCodeTip: text('请输入手机收到的验证码'),
  getEnterPasswordTip: text('请输入密码'),
  getBindEmailSuccess: text('邮箱绑定成功', 'Binded'),
  NewPasswordNullTip: text('请输入新密码', 'Please enter a new password'),
  TwicePasswordNotEqualTip: text('两次输入的密码不一致', 'passwords are not the same'),
  getComfirmInfoModifyPasswordSuccessTip: text('确认密码成功'),
  getComfirmInfoModifyPasswordFailureTip: text('密码修改失败'),
  getComfirmInfoModifyCredentialsSuccessTip: text('确认证件成功'),
  getComfirmInfoModifyCredentialsFailureTip: text('确认证件失败'),

  // Requests
  getApiExceptionTip: text('接口调用异常', 'Network error'),
  getApiTimeoutTip: text('请求超时', 'Network error'),
  getNetworkErrorTip: text('网络错误', 'Network error'),
  getApiMobileAppError: text('应用内部错误'),

  // Identity documents
  getIdCardTip: text('身份证'),
  getPassportTip: text('护照'),
  getHmPassTip: text('港澳通行证'),
  getTwPassTip: text('台湾通行证'),
  getTaiwanTip: text('台胞证'),
  getHvPassTip: text('回乡证'),
  getOtherTip: text('其他证件'),
  getTaiwanEpTip: text('入台证'),
  getResidencePermit: text('港澳台居民身份证'),
  getAlienPermanentResidenceIdCard: text('外国人永久居留身份证'),
  getMilitaryCard: text('军人证'),
  getCredentialTypeTip: text('请选择证件类型'),
  getCredentialNumberTip: text('请输入证件号码'),
  getCredentialNumberEmptyTip: text('该人员证件号为空，不可添加'),
  getMaintainCredentialsTip: text('请先维护证件信息'),
  getNoStaffNumberTip: text('您的账号没有员工号，预订等功能暂不可用，请联系公司管理员'),
  getSelectCountryTip: text('请选择国籍'),
  getSelectIssueCountryTip: text('选择发证国籍'),
  getValidateRulesEmptyTip: text('验证规则不存在'),
  getDiscountTip: text('折'),
  getFullPriceTip: text('全价'),
  getApkDownloadedTip: text('安装包下载完成'),
  getApkDownloadingTip: text('正在下载安装包'),
  getHcpUpdateErrorTip: text('更新失败'),
  getHcpUnZipTip: text('正在解压文件'),
  getFileDownloadingTip: text('正在下载文件'),
  getJSSDKScanTextTip: text('扫一扫'),
  getJSSDKNotExistsTip: text('JSSDK加载失败'),

  Train: {
    getCanSwipeIdCardTip: text('可刷身份证进站', 'Can Swipe ID Card To Enter Station'),
    getCannotBookMorePassengerTip: text('不能添加更多旅客'),
  },

  Order: {
    /** With the flag for orders that are paid later. */
    getBookTicketWaitingTip: (isPayLater = false): string =>
      `您的订单正在预订${isPayLater ? '，请稍后到“我的订单”中支付' : ''}`,
    getBookTicketWaitingApprovToPayTip: text(
      '下单成功！您的订单需要审批，请于审批完成后到订单列表进行支付',
    ),
  },

  Hotel: {
    getCannotBookMorePassengerTip: text('最多添加三位旅客'),
    getCannotBookMoreHotelPassengerTip: text('您已添加旅客'),
  },

  Flight: {
    getPassengerTypeEmployeeTip: text('员工'),
    getPassengerTypeSupplierTip: text('供应商'),
    getPassengerTypeCustomerTip: text('客户'),
    getPassengerTypeOtherTip: text('其它旅客类别'),
    getMaintainCredentialsTip: text('请先维护旅客的证件信息'),
    getMustAddOnePassengerTip: text('请至少添加一位旅客'),
    getApproverTip: text('请选择审批人'),
    getPlsSelectGoFlightTip: text('请先选择去程'),
    getAddMorePassengersTip: text('继续添加旅客'),
    getMustSelectOneCredentialTip: text('请选择一个证件'),
    getSelectedFlightInvalideTip: text('无效的航班信息'),
    getCannotBookMorePassengerTip: text('不能添加更多旅客'),
    getConfirmRemoveFlightSegmentTip: text('确定删除该航班？'),
    getTheLowestCabinNotFoundTip: text('航班舱位未找到'),
    getMobileTip: text('请输入旅客的手机号码'),
    getIllegalReasonTip: text('请选择超标原因'),
    getTravelTypeTip: text('请选择出行类型'),
    getrOderTravelPayTypeTip: text('请选择支付方式'),
  },

  PayWays: {
    getAliPayTip: text('支付宝支付', 'Alipay payment'),
    getWechatPayTip: text('微信支付', 'WeChat payment'),
    getTimeOverTip: text('支付时间已过，请查看订单状态', 'The time to pay is over'),
  },
};
