import { Component } from '@angular/core';
import { searchPickImports } from '~/widgets/search-pick/search-pick';
import { AddContactsModal } from './addcontacts-modal.component';

/** The same in English. */
@Component({
  selector: 'app-addcontacts-modal_en',
  imports: searchPickImports,
  templateUrl: '../../../widgets/search-pick/search-pick.html',
})
export class AddcontactsModalEnComponent extends AddContactsModal {
  protected override readonly placeholder = 'employee name,employee number,mobile phone';
  protected override readonly isTranslated = true;
}
