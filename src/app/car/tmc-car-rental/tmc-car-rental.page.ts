/*
 * The ride form for company travellers: the base settles the number, and this page adds what the
 * company asks for before requesting the partner's address. Loading the company's record starts
 * with the page, and the request waits for it.
 */
import { Component, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { CompanyRide } from '../ride/company-ride';
import { RideBase, rideParts } from '../ride/ride.base';
import { RideService } from '../ride/ride.service';
import { TmcCarService } from '../tmc-car.service';

@Component({
  selector: 'app-tmc-car-rental',
  imports: rideParts,
  providers: [{ provide: RideService, useExisting: TmcCarService }],
  templateUrl: '../ride/ride.html',
})
export class TmcCarRentalPage extends RideBase {
  /**
   * The same instance that the base injects, typed here to reach the company's own calls.
   */
  protected override readonly carService = inject(TmcCarService);
  protected override readonly company = new CompanyRide();

  // Without the company's record the form asks for nothing but the number.
  private readonly loaded = this.company
    .load()
    .catch((failure: unknown) => console.error('company of a ride', failure));

  protected override async firstMobile(): Promise<string | undefined> {
    // New numbers are appended, so the first entry is the one checked earliest.
    return (await this.carService.getLocalMobiles())[0];
  }

  protected async verifyStaff(Mobile: string): Promise<string> {
    await this.loaded; // or a quick tap would pass by what the company asks for
    const passenger = this.company.passenger();
    // An empty address makes the base stop without opening anything.
    if (!passenger) return '';
    const dto = { Passengers: [passenger] };
    return this.carService.verifyStaff({ Mobile, dto, CarSupplierType: '2' });
  }

  protected openRidePage(url: string): unknown {
    // The address arrives already encoded once by the base; the opened screen decodes it.
    return CoreHelper.go('tmc-car-open-rental', { queryParams: { url } });
  }
}

export const TmcCarRentalPageModule = screenRoutes(
  TmcCarRentalPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
