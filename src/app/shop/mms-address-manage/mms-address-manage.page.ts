/*
 * Puts the shared address editor into the shop: the base class and template come from
 * `member/addresses`, and this class adds one route name.
 */
import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { AddressEditorBase, addressEditorParts } from '~/member/addresses/address-editor.base';

@Component({
  selector: 'app-mms-address-manage',
  imports: addressEditorParts,
  templateUrl: '../../member/addresses/address-editor.html',
})
export class MmsAddressManagePage extends AddressEditorBase {
  /**
   * Must equal the key of the address list in the shop routes.
   */
  protected readonly list = 'mms-address-list';
}

export const MmsAddressManagePageModule = screenRoutes(MmsAddressManagePage, AuthorizeGuard);
