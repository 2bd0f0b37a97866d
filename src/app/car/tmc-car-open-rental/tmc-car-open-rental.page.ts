/*
 * Shows the partner's page for rides that a company pays for, with the behaviour inherited from
 * the base. It uses the same service instance as the form, so the address set there arrives here.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { TmcCarService } from '../tmc-car.service';
import { RidePageBase, ridePageParts } from '../ride/ride-page.base';
import { RideService } from '../ride/ride.service';

@Component({
  selector: 'app-tmc-car-open-rental',
  imports: ridePageParts,
  providers: [{ provide: RideService, useExisting: TmcCarService }],
  templateUrl: '../ride/ride-page.html',
})
export class TmcCarOpenRentalPage extends RidePageBase {}

export const TmcCarOpenRentalPageModule = screenRoutes(TmcCarOpenRentalPage, AuthorizeGuard);
