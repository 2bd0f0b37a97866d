import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { pause } from '~/core/time/pause';
import { createRequest } from './create-request';
import { PayChannelType } from './pay-channel';
import type { PayPageOptions } from './pay-records';

/** The channels that pay on a web page of their own. */
@Injectable({ providedIn: 'root' })
export class PayPages {
  private readonly api = inject(ApiService);

  /** True when the bank's page was opened. In the installed app it is then still open. */
  readonly payIcbc = (options: PayPageOptions & { onBrowserClose?: () => void }) =>
    this.open(PayChannelType.Icbc, options, async (url) => {
      const { onBrowserClose, header_bar_title = '工行支付' } = options;
      return CoreHelper.jump(CoreHelper.Router, url, {
        isOpenAsModal: true,
        isBlank: true,
        isEnableCheckIfCanBack: false,
        title: header_bar_title,
        isHideTitle: false, // its back button is the way out of the payment
        browserOpts: {
          onBrowserClose,
          header_bar_title,
          show_header_bar: 'yes',
          show_header_bar_back_arrow: 'yes',
          show_header_bar_color: CoreHelper.CONFIG.themeColor,
          show_header_bar_close_color: '#ffffff',
          show_header_bar_nav_btn_color: '#ffffff',
          progressBarColor: CoreHelper.CONFIG.progressBarColor,
        },
      });
    });

  /** True when the partner's page takes the place of the app. */
  readonly payPartner = (options: PayPageOptions) =>
    this.open(PayChannelType.KxrPay, options, async (url) => {
      this.api.showLoadingView({ msg: '' });
      await pause(200);
      CoreHelper.redirect(url);
      void pause(200).then(() => this.api.hideLoadingView());
      return true;
    });

  private async open(
    type: PayChannelType,
    { tradeNo, key, method = 'TmcApiOrderUrl-Pay-Create', formData }: PayPageOptions,
    show: (url: string) => Promise<boolean>,
  ): Promise<boolean> {
    const { inReq: fields, inReqData: data } = formData ?? {};
    const request = createRequest(
      { createMethod: method, orderId: tradeNo, key, fields, data },
      type,
    );
    try {
      const { Status, Message, Data } = await this.api.getPromise<{ Url?: string }>(request);
      if (Data?.Url) return await show(Data.Url);
      if (!Status && Message) await CoreHelper.alert(Message);
    } catch (error) {
      console.error(error);
    }
    return false;
  }
}
