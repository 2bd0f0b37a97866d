/** The way to WeChat's web interface. */
export class WechatHelper {
  /** The address that the interface is signed for. */
  static LaunchUrl = '';
}
