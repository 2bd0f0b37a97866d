import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { PublicCarService } from '../public-car.service';
import { RidePageBase, ridePageParts } from '../ride/ride-page.base';
import { RideService } from '../ride/ride.service';

@Component({
  selector: 'app-public-car-open-rental',
  imports: ridePageParts,
  providers: [{ provide: RideService, useExisting: PublicCarService }],
  templateUrl: '../ride/ride-page.html',
})
export class PublicCarOpenRentalPage extends RidePageBase {}

export const PublicCarOpenRentalPageModule = screenRoutes(PublicCarOpenRentalPage, AuthorizeGuard);
