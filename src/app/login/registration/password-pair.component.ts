/*
 * Renders two password inputs and passes what is typed to the parent through two-way models. It
 * does not compare them: whoever binds the models has to do so before sending.
 */
import { booleanAttribute, Component, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { lockClosedOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';

// Registers the icon under the name that the template uses, before an instance renders.
addIcons({ lockClosedOutline });

/** The last two rows of a registration: the new password, typed twice. */
@Component({
  selector: 'app-password-pair',
  imports: [FormsModule, Ionic],
  template: `
    <ion-item>
      @if (icons()) {
        <ion-icon slot="start" name="lock-closed-outline" />
      }
      <ion-input
        type="password"
        aria-label="密码"
        placeholder="请输入密码"
        autocomplete="new-password"
        [clearOnEdit]="false"
        [(ngModel)]="password"
      />
    </ion-item>
    <ion-item lines="none">
      @if (icons()) {
        <ion-icon slot="start" name="lock-closed-outline" />
      }
      <ion-input
        type="password"
        aria-label="确认密码"
        placeholder="请再次输入密码"
        autocomplete="new-password"
        [clearOnEdit]="false"
        [(ngModel)]="surePassword"
      />
    </ion-item>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class PasswordPairComponent {
  readonly password = model('');
  readonly surePassword = model('');
  /**
   * The transform lets a parent write the bare attribute icons for true; without the attribute the
   * rows have no icons.
   */
  readonly icons = input(false, { transform: booleanAttribute });
}
