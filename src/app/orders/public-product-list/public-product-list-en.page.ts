import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PublicProductListPage } from './public-product-list.page';

/** The English address of the same screen; the page's translation does the rest. */
@Component({
  selector: 'app-public-product-list',
  imports: [Ionic, BackButtonComponent],
  templateUrl: '../list/product-list.html',
  host: { 'data-look': 'en' }, // tells it from the screen with the same selector
})
export class PublicProductListEnPage extends PublicProductListPage {}

export const PublicProductListEnPageModule = screenRoutes(PublicProductListEnPage, StyleRouteGuard);
