import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { MemberService } from '~/core/member/member.service';
import type { HotelEntity, PassengerHotelPolicy } from '~/core/records/hotels';
import type { HotelEntry } from '../model/hotel-records';
import { companyHotelLook } from '../rules/company-look';
import { allAllowed, policyRequest, verdictKey } from '../rules/room-verdicts';
import { HotelCalls } from './hotel-calls';

/** Asks what the travellers' policies say of a hotel's room plans. */
@Injectable({ providedIn: 'root' })
export class HotelVerdicts {
  private readonly calls = new HotelCalls(inject(ApiService), 'TmcApiHotelUrl');
  private readonly memberService = inject(MemberService);

  /** Rejects when the listed travellers' policies cannot be had: nobody is judged by a guess. */
  async load(
    hotel: HotelEntity,
    travellers: readonly HotelEntry[],
    CityCode: string | undefined,
    isShowLoading = false,
  ): Promise<PassengerHotelPolicy[]> {
    const keysOf = (isOutside: boolean) =>
      travellers
        .filter(({ isNotWhitelist }) => !!isNotWhitelist === isOutside)
        .flatMap((one) => verdictKey(one) ?? []);
    const ask = async (accountIds: string[]) => {
      const data = policyRequest(hotel, accountIds, travellers);
      return (await this.calls.verdicts({ ...data, CityCode }, isShowLoading)) ?? [];
    };
    const listed = keysOf(false);
    const [verdicts, outside] = await Promise.all([
      listed.length && hotel.Rooms?.length ? ask(listed) : [],
      this.ofOutsiders(hotel, keysOf(true), ask),
    ]);
    return [...verdicts, ...outside];
  }

  /** Nobody's policy knows them: they may book anything, or what the booker himself may. */
  private async ofOutsiders(
    hotel: HotelEntity,
    keys: string[],
    ask: (accountIds: string[]) => Promise<PassengerHotelPolicy[]>,
  ): Promise<PassengerHotelPolicy[]> {
    if (!companyHotelLook().isSkin) return keys.map((key) => allAllowed(hotel, key));
    if (!keys.length) return [];
    try {
      const { Id } = await this.memberService.getMember();
      const [own] = Id ? await ask([Id]) : [];
      return own ? keys.map((PassengerKey) => ({ ...own, PassengerKey })) : [];
    } catch (failure) {
      console.error('ofOutsiders', failure); // without a verdict they are refused, the others are not
      return [];
    }
  }
}
