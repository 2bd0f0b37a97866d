import { Component } from '@angular/core';
import { LoginGuard, UnrouteHomeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { IndividualHome, individualHomeParts } from './individual-home.base';

@Component({
  selector: 'app-tab-public-home',
  imports: individualHomeParts,
  templateUrl: './tab-public-home.page.html',
})
export class TabPublicHomePage extends IndividualHome {}

export const TabPublicHomePageModule = screenRoutes(
  TabPublicHomePage,
  StyleRouteGuard,
  UnrouteHomeGuard,
  LoginGuard,
);
