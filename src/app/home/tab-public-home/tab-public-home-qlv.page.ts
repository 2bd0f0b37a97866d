import { Component } from '@angular/core';
import { LoginGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { IndividualHome, individualHomeParts } from './individual-home.base';

@Component({
  selector: 'app-tab-public-home_qlv',
  imports: individualHomeParts,
  templateUrl: './tab-public-home.page.html',
})
export class TabPublicHomeQlvPage extends IndividualHome {
  protected override readonly title = '因私出行';
}

export const TabPublicHomeQlvPageModule = screenRoutes(TabPublicHomeQlvPage, LoginGuard);
