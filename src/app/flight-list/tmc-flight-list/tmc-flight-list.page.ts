import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { CanDeactivateGuard } from '~/core/routes/can-deactivate.guard';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listParts } from './list-parts';
import { TmcFlightListPageBase } from './tmc-flight-list.base';

@Component({
  selector: 'app-tmc-flight-list',
  imports: [listParts],
  templateUrl: './tmc-flight-list.page.html',
  styleUrl: './tmc-flight-list.page.css',
})
export class TmcFlightListPage extends TmcFlightListPageBase {
  protected readonly look = { hasCaption: true };
}

export const TmcFlightListPageModule: Routes = [
  {
    path: '',
    component: TmcFlightListPage,
    canActivate: [StyleRouteGuard],
    canDeactivate: [CanDeactivateGuard],
  },
];
