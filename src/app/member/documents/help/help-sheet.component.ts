/*
 * Shows a title, a paragraph for each line and a button that closes the sheet.
 */
import { Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { Ionic } from '~/core/ionic';

/** A few lines of explanation, in a sheet. */
@Component({
  selector: 'app-help-sheet',
  imports: [Ionic],
  template: `
    <div class="ui-sheet-body">
      <header>
        <h2>{{ title() }}</h2>
      </header>
      <div class="ui-pad">
        @for (line of lines(); track line) {
          <p>{{ line }}</p>
        }
      </div>
      <div class="ui-bar"><ion-button (click)="close()">我知道了</ion-button></div>
    </div>
  `,
})
export class HelpSheetComponent {
  private readonly modals = inject(ModalController);

  readonly title = input('');
  /**
   * The template tracks each line by its own text, so the lines should differ.
   */
  readonly lines = input<readonly string[]>([]);

  protected close(): void {
    // Without an id, Ionic dismisses the topmost modal, which is this sheet while its button can
    // be pressed.
    void this.modals.dismiss();
  }
}
