/*
 * Puts the shared address editor on a member screen behind AuthorizeGuard; behaviour and template
 * come from the addresses folder.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { AddressEditorBase, addressEditorParts } from '../addresses/address-editor.base';

@Component({
  selector: 'app-member-address-manage',
  imports: addressEditorParts,
  templateUrl: '../addresses/address-editor.html',
})
export class MemberAddressManagePage extends AddressEditorBase {
  /**
   * The counterpart of editor in MemberAddressListPage; a new name has to be entered there, too.
   */
  protected readonly list = 'member-address-list';
}

export const MemberAddressManagePageModule = screenRoutes(MemberAddressManagePage, AuthorizeGuard);
