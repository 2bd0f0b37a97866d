import { Component } from '@angular/core';
import { searchPickImports } from '~/widgets/search-pick/search-pick';
import { AddContactsModal } from './addcontacts-modal.component';

@Component({
  selector: 'app-addcontacts-modal-df',
  imports: searchPickImports,
  templateUrl: '../../../widgets/search-pick/search-pick.html',
})
export class AddcontactsModalDfComponent extends AddContactsModal {
  protected override readonly placeholder = '员工号、姓名、空格键 开始查询';
}
