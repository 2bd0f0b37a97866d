import { Component, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { PublicCarService } from '../public-car.service';
import { RideBase, rideParts } from '../ride/ride.base';
import { RideService } from '../ride/ride.service';

@Component({
  selector: 'app-public-car-rental',
  imports: rideParts,
  providers: [{ provide: RideService, useExisting: PublicCarService }],
  templateUrl: '../ride/ride.html',
})
export class PublicCarRentalPage extends RideBase {
  protected override readonly carService = inject(PublicCarService);

  /** The numbers of earlier rides that hold what is typed, also those whose check has run out. */
  protected override readonly suggest = async (mobile: string): Promise<string[]> =>
    Object.keys(await this.carService.getLocalMobiles()).filter((one) => one.includes(mobile));

  protected verifyStaff(Mobile: string): Promise<string> {
    return this.carService.verifyStaff({ Mobile });
  }

  protected openRidePage(url: string): unknown {
    return CoreHelper.open('public-car-open-rental', { url });
  }
}

export const PublicCarRentalPageModule = screenRoutes(
  PublicCarRentalPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
