import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { TmcSelectPassengerQlvPage } from '~/travellers/tmc-select-passenger/tmc-select-passenger-qlv.page';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';

/** The picker of several travellers, as the modal of flight screens. */
@Component({
  selector: 'app-select-flight-passenger',
  imports: [
    Ionic,
    BackButtonComponent,
    CredentialPipe,
    LoadMoreComponent,
    NgTemplateOutlet,
    RefresherComponent,
  ],
  templateUrl: '../tmc-select-passenger/tmc-select-passenger-qlv.page.html',
  styleUrl: '../tmc-select-passenger/tmc-select-passenger-qlv.page.css',
})
export class SelectFlightPassengerComponent extends TmcSelectPassengerQlvPage {}
