/*
 * Shows the "my" tab of TabPublicMyPage as a skin, with the same template and logic.
 */
import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { publicMyParts, TabPublicMyPage } from './tab-public-my.page';

@Component({
  selector: 'app-tab-public-my_qlv',
  imports: publicMyParts,
  templateUrl: './tab-public-my.page.html',
})
export class TabPublicMyQlvPage extends TabPublicMyPage {
  /**
   * Assigned after the parent's fields; its computed rows read it lazily and so see true.
   */
  protected override readonly isSkin = true;
}

export const TabPublicMyQlvPageModule = screenRoutes(TabPublicMyQlvPage);
