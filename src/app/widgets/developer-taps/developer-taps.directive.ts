import { booleanAttribute, Directive, input, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { openDeveloperOptions } from '~/platform/developer/developer-access';

/** Hides the way to the developer options behind repeated taps on a header. */
@Directive({ selector: '[appDeveloperTaps]', host: { '(click)': 'tap()' } })
export class DeveloperTapsDirective {
  /** False where a look of the screen does not offer them. */
  readonly appDeveloperTaps = input(true, { transform: booleanAttribute });

  private readonly left = signal(CoreHelper.avdCount);

  protected async tap(): Promise<void> {
    if (!this.appDeveloperTaps()) return;
    const left = this.left() - 1;
    this.left.set(left);
    if (left < 0) {
      if (await CoreHelper.alert('打开开发者选项', true, '是', '否')) {
        await openDeveloperOptions();
      }
    } else if (left <= 3) {
      void CoreHelper.toast(`再点击${left}步进入开发者选项`, 1000, 'middle');
    }
  }
}
