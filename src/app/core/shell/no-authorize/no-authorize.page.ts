import { Routes } from '@angular/router';
import { NoAuthorizeComponent } from '~/core/identity/no-authorize/no-authorize.component';

export const NoAuthorizePageModule: Routes = [{ path: '', component: NoAuthorizeComponent }];
