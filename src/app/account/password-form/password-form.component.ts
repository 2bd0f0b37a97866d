/*
 * Builds the list of password fields and writes what is typed back into the two-way bound
 * PasswordModel. The parent owns that model and so sees each change at once; nothing is checked or
 * sent here.
 */
import { booleanAttribute, Component, computed, input, model, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { eye, eyeOff } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { PasswordModel } from './password-model';

addIcons({ eye, eyeOff });

/** The fields for a new password, and for the old one when that is asked for. */
@Component({
  selector: 'app-password-form',
  imports: [Ionic],
  templateUrl: './password-form.component.html',
})
export class PasswordFormComponent {
  readonly passwordModel = model.required<PasswordModel>();
  readonly isShowOldPassword = input(true);
  /** Lets the user see what he types. */
  readonly hasEyes = input(false, { transform: booleanAttribute });
  readonly newHint = input.required<string>();
  readonly sureHint = input.required<string>();

  private readonly eyeOn = signal(false);
  private readonly eyeNew = signal(false);
  private readonly eyeCon = signal(false);

  /**
   * Each row carries its own eye signal rather than its value, so showing one password neither
   * rebuilds the list nor reveals the others. The const assertions keep the field names literal,
   * as type() needs a key of PasswordModel.
   */
  protected readonly rows = computed(() => [
    ...(this.isShowOldPassword()
      ? [{ field: 'OldPassword', label: '原密码', hint: '请填写原密码', eye: this.eyeOn } as const]
      : []),
    { field: 'NewPassword', label: '新密码', hint: this.newHint(), eye: this.eyeNew } as const,
    { field: 'SurePassword', label: '确认密码', hint: this.sureHint(), eye: this.eyeCon } as const,
  ]);

  /**
   * Makes a new object, because a signal ignores an update that returns the same reference. A
   * cleared field becomes '', which changeProblem treats like one never typed.
   */
  protected type(field: keyof PasswordModel, text: string | number | null | undefined): void {
    this.passwordModel.update((typed) => ({ ...typed, [field]: String(text ?? '') }));
  }
}
