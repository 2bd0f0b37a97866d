/*
 * Puts the shared address list on a member screen behind AuthorizeGuard; behaviour, template and
 * styles come from the addresses folder.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { AddressListBase, addressListParts } from '../addresses/address-list.base';

@Component({
  selector: 'appmember--address-list',
  imports: addressListParts,
  templateUrl: '../addresses/address-list.html',
  styleUrl: '../addresses/address-list.css',
})
export class MemberAddressListPage extends AddressListBase {
  /**
   * MemberAddressManagePage names this list in turn, so the two strings belong together.
   */
  protected readonly editor = 'member-address-manage';
}

export const MemberAddressListPageModule = screenRoutes(MemberAddressListPage, AuthorizeGuard);
