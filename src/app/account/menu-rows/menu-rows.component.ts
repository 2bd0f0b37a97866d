/*
 * Turns a list of MenuRow records into a card: it drops the rows that are switched off and carries
 * out the tap on a row. The rows are plain data from the parent, so a new list, not a change
 * inside the old one, updates the card.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { addIcons } from 'ionicons';
import { lockClosed } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { AuthorityDirective } from '~/core/rights/authority.directive';
import type { MenuRow } from './menu-row';

addIcons({ lockClosed });

/** A card of rows that lead on, show a value or switch something. */
@Component({
  selector: 'app-menu-rows',
  imports: [AuthorityDirective, Ionic],
  templateUrl: './menu-rows.component.html',
  styles: `
    /* A long value wraps, not what it belongs to. */
    ion-note {
      max-width: 65%;
      text-align: end;
      text-wrap: balance;
    }
    small {
      display: block;
    }
  `,
})
export class MenuRowsComponent {
  readonly rows = input.required<readonly MenuRow[]>();
  readonly heading = input<string>();
  /** Keeps the page translation away from the rows' texts. */
  readonly untranslated = input(false, { transform: booleanAttribute });

  /**
   * The default covers rows that leave shown undefined; an explicit false removes the row.
   */
  protected readonly shownRows = computed(() => this.rows().filter(({ shown = true }) => shown));

  /**
   * A path wins over run when a row has both. Without isDirect the path first goes through
   * getRoutePath; a row with neither does nothing.
   */
  protected open({ path, isDirect, queryParams, run }: MenuRow): void {
    if (path) void CoreHelper.go(isDirect ? path : CoreHelper.getRoutePath(path), { queryParams });
    else run?.();
  }
}
