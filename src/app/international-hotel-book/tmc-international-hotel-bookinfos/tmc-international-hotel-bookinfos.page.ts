import { Component } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { bookinfosImports, InterHotelBookinfosPageBase } from './inter-bookinfos.base';

@Component({
  selector: 'app-tmc-international-hotel-bookinfos',
  imports: bookinfosImports,
  templateUrl: './tmc-international-hotel-bookinfos.page.html',
  styleUrl: './tmc-international-hotel-bookinfos.page.css',
})
export class TmcInternationalHotelBookinfosPage extends InterHotelBookinfosPageBase {
  protected readonly texts = { title: '客房预订信息', next: '下一步', nights: '晚,共' };

  /** Nobody gets to the form without a document that leads abroad. */
  protected override async goOn(): Promise<void> {
    if (!(await this.hotelService.checkCredentialValidate())) return super.goOn();
    if (await CoreHelper.alert('请您先维护护照或者港澳台通行证', true))
      await CoreHelper.open('member-credential-management', { addNew: true });
  }
}

export const TmcInternationalHotelBookinfosPageModule = screenRoutes(
  TmcInternationalHotelBookinfosPage,
  StyleRouteGuard,
);
