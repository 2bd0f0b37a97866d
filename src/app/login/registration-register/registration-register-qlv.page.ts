/*
 * Gives the registration screen a second component with its own selector and route module. Logic,
 * template and styles are those of RegistrationRegisterPage.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { registrationImports, RegistrationRegisterPage } from './registration-register.page';

/** The same in the product's own look. */
@Component({
  selector: 'app-registration-register_qlv',
  imports: registrationImports,
  templateUrl: './registration-register.page.html',
  styleUrl: './registration-register.page.css',
})
export class RegistrationRegisterQlvPage extends RegistrationRegisterPage {
  /**
   * Set after the base constructor has run, so code in that constructor would still see true.
   */
  protected override readonly icons = false;
}

export const RegistrationRegisterQlvPageModule = screenRoutes(
  RegistrationRegisterQlvPage,
  StyleRouteGuard,
);
