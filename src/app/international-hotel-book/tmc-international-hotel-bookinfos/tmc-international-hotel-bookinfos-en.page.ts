import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { bookinfosImports, InterHotelBookinfosPageBase } from './inter-bookinfos.base';

/** The same in English; the form itself asks for documents. */
@Component({
  selector: 'app-tmc-international-hotel-bookinfos_en',
  imports: bookinfosImports,
  templateUrl: './tmc-international-hotel-bookinfos.page.html',
  styleUrl: './tmc-international-hotel-bookinfos.page.css',
})
export class TmcInternationalHotelBookinfosEnPage extends InterHotelBookinfosPageBase {
  protected override readonly isEn = true;
  protected readonly texts = { title: 'Reservation information', next: 'Next', nights: 'Night,' };
}

export const TmcInternationalHotelBookinfosEnPageModule = screenRoutes(
  TmcInternationalHotelBookinfosEnPage,
  StyleRouteGuard,
);
