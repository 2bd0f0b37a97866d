import { inject } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import type { AddressEntity } from '~/core/member/member-records';
import { MemberService } from '~/core/member/member.service';
import { MiniProgram } from '~/platform/hosts/mini-program';

interface WechatAddress {
  userName?: string;
  postalCode?: string;
  provinceName?: string;
  cityName?: string;
  countyName?: string;
  detailInfo?: string;
  telNumber?: string;
  country?: string;
}

const placeOf = ({ Province, City, County, Address }: AddressEntity) =>
  [Province, City, County, Address].join('');

/**
 * Lets the user of WeChat's mini program choose one of his addresses there, and keeps it. Gives the
 * address as it is held, also when it was there before; nothing when he chose none. For the fields of
 * screens and services.
 */
export function wechatAddresses(): () => Promise<AddressEntity | undefined> {
  const memberService = inject(MemberService);
  const apiService = inject(ApiService);
  const miniProgram = new MiniProgram();

  return async () => {
    apiService.showLoadingView({ msg: '请稍候...' });
    try {
      const chosen = await miniProgram.ask<WechatAddress>('/pages/address/index');
      if (!chosen) return undefined;
      const address: AddressEntity = {
        Recipient: chosen.userName,
        Postcode: chosen.postalCode,
        Province: chosen.provinceName,
        City: chosen.cityName,
        County: chosen.countyName,
        Address: chosen.detailInfo,
        Mobile: chosen.telNumber,
        Country: chosen.country || '中国',
      };
      const held = memberService.findAddressBy((one) => placeOf(one) === placeOf(address));
      if (held) return held;
      await memberService.addAddress(address);
      return address;
    } finally {
      apiService.hideLoadingView();
    }
  };
}
