import { Component } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';

/** The number under which the operator's website is filed; a tap opens the public register. */
@Component({
  selector: 'app-icp-filing',
  template: `<button type="button" class="ui-sub" (click)="icpClick()">{{ icp.number }}</button>`,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      padding-bottom: var(--ion-safe-area-bottom);
    }
    button {
      min-height: var(--app-tap);
    }
  `,
})
export class IcpFilingComponent {
  protected readonly icp = CoreHelper.CONFIG.icp;

  protected async icpClick(): Promise<void> {
    try {
      await CoreHelper.jump(CoreHelper.Router, this.icp.url, {
        title: 'ICP/IP地址/域名信息备案管理系统',
        isHideTitle: false, // its back button is the only way back on some phones
        browserOpts: {
          show_header_bar_color: CoreHelper.CONFIG.themeColor,
          show_header_bar_close_color: '#ffffff',
          show_header_bar_nav_btn_color: '#ffffff',
        },
        isEnableCheckIfCanBack: false,
      });
    } catch (failure) {
      console.error('ICP filing', failure);
      void CoreHelper.alert(failure);
    }
  }
}
