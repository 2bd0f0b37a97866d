/*
 * Puts the shared address list into the shop: logic, template and styles come from
 * `member/addresses`, so a change there shows here too.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { AddressListBase, addressListParts } from '~/member/addresses/address-list.base';

@Component({
  selector: 'app-mms-address-list',
  imports: addressListParts,
  templateUrl: '../../member/addresses/address-list.html',
  styleUrl: '../../member/addresses/address-list.css',
})
export class MmsAddressListPage extends AddressListBase {
  /**
   * The route name of the matching editor screen; it must equal its key in the shop routes.
   */
  protected readonly editor = 'mms-address-manage';
}

export const MmsAddressListPageModule = screenRoutes(MmsAddressListPage, AuthorizeGuard);
