import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AddcontactsModalDfComponent } from '~/booking/form/addcontacts-modal/addcontacts-modal-df.component';
import { BookAddcontactsComponent } from './book-addcontacts.component';

@Component({
  selector: 'app-book-addcontacts-comp-df',
  imports: [Ionic],
  templateUrl: './book-addcontacts.component.html',
  styleUrl: './book-addcontacts.component.css',
})
export class BookAddcontactsDfComponent extends BookAddcontactsComponent {
  protected override readonly modal = AddcontactsModalDfComponent;
  protected override readonly heading = '授权查看账号信息：';
  protected override readonly colon = '：';
}
