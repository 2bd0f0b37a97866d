import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { ShowtipDirective } from '~/widgets/showtip/showtip.directive';
import { BookCredentialComponent } from './book-credential.component';

/** The same in English, with the whole number. */
@Component({
  selector: 'app-book-credential-comp_en',
  imports: [CredentialPipe, Ionic, ShowtipDirective],
  templateUrl: './book-credential.component.html',
  styleUrl: './book-credential.component.css',
})
export class BookCredentialEnComponent extends BookCredentialComponent {
  protected override readonly texts = {
    title: 'Document:',
    maintain: 'Id maintain',
    modify: 'Modify',
    save: 'Save',
    type: 'IDCard:',
    number: 'IDNumber:',
    surname: 'Nature:',
    givenname: 'Name:',
  };
  protected override readonly numberField = 'Number';

  protected override documentScreen(): string {
    return 'member-credential-management_en';
  }
}
