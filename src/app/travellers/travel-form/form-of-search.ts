import { inject, Injectable } from '@angular/core';
import { meantFor } from '~/booking/travel-forms';
import { markedForm } from '~/core/company/travel-form-travellers';
import { TravelForms } from '~/core/company/travel-forms';
import {
  getTravelFormNumberFromQueryParamers,
  isStartedTravelForm,
} from '~/core/company/travel-form-number';
import { IdentityService } from '~/core/identity/identity.service';
import type { TravelFormPassenger, TravelUrlInfo } from '~/core/records/travel-form';
import type { SearchedBooking } from './opened-form';

/** A booking that can take over its travellers from a travel form. */
interface BookingByForm extends Pick<SearchedBooking, 'getBookInfos'> {
  selectAndAddTravelForm(
    filter: (forms: TravelUrlInfo[]) => TravelUrlInfo[],
  ): Promise<{ ok: boolean }>;
}

/** The travel form that a company may ask for before its staff search. */
@Injectable({ providedIn: 'root' })
export class FormOfSearch {
  private readonly travelForms = inject(TravelForms);
  private readonly identityService = inject(IdentityService);

  /**
   * Lets the user choose one of his own, if need be; false when he has still to do so. The one that the
   * app was started with is chosen already; its order names it even if it is not on the list.
   */
  async isClear(booking: BookingByForm): Promise<boolean> {
    const bookInfos = booking.getBookInfos();
    const isDue = await this.travelForms.checkIfShouldAddTravelNumberPassenger(bookInfos);
    if (!isDue) return isDue === false;
    const Id = (await this.identityService.getIdentityAsync())?.Id;
    const isStarted = !!getTravelFormNumberFromQueryParamers();
    const accounts = bookInfos.length
      ? bookInfos.map(({ passenger }) => passenger.AccountId)
      : [Id];
    const isTravelling = ({ AccountId }: TravelFormPassenger) =>
      !!AccountId && accounts.includes(AccountId);
    const { ok } = await booking.selectAndAddTravelForm((forms) =>
      isStarted
        ? forms.filter(isStartedTravelForm).map((form) => markedForm(form, true, isTravelling))
        : meantFor(
            bookInfos,
            forms.filter(
              ({ Passengers }) => Id && Passengers?.some(({ AccountId }) => AccountId === Id),
            ),
          ),
    );
    return ok || isStarted;
  }
}
