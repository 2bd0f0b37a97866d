import { booleanAttribute, Component, computed, input, model } from '@angular/core';
import { addIcons } from 'ionicons';
import { caretDown, caretUp } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { type HotelPanelId, type HotelPanels, isPanelUsed } from '../rules/hotel-panels';
import { panelTexts } from './panel-texts';

addIcons({ caretDown, caretUp });

/** The tabs under a hotel list's header, each for one panel; a dot marks what narrows the list. */
@Component({
  selector: 'app-hotel-query',
  imports: [Ionic],
  template: `
    <ion-toolbar class="ui-foot-tabs">
      <div>
        @for (tab of tabs(); track tab) {
          <button
            [class.active]="activeFilter() === tab"
            [attr.aria-expanded]="activeFilter() === tab"
            (click)="onActive(tab)"
          >
            <span [class.ui-dot]="isMarked(tab)">{{ langOpt()[tab] }}</span>
            <ion-icon [name]="activeFilter() === tab ? 'caret-up' : 'caret-down'" />
          </button>
        }
      </div>
    </ion-toolbar>
  `,
  styles: `
    ion-toolbar {
      --min-height: 44px;
      --padding-start: 0;
      --padding-end: 0;
    }
    div {
      flex-wrap: wrap;
    }
    button {
      flex: 1 0 auto; /* English names need what they need */
      min-height: var(--app-tap);
      padding: 0 var(--app-space-4);
      color: inherit;
      white-space: nowrap;
    }
    @media (max-width: 359px) {
      button {
        gap: 2px;
        padding: 0 2px;
        font-size: var(--app-text-s);
      }
    }
    ion-icon {
      font-size: var(--app-text-xs);
      opacity: 0.6;
    }
  `,
})
export class HotelQueryComponent {
  readonly panels = input.required<HotelPanels>();
  readonly isAbroad = input(false, { transform: booleanAttribute });
  readonly langOpt = input(panelTexts);
  /** The open panel, if any. */
  readonly activeFilter = model<HotelPanelId>();

  protected readonly tabs = computed((): HotelPanelId[] => [
    ...(['Recommended', 'PriceStar'] as const),
    ...(this.isAbroad() ? [] : (['Location', 'Filter'] as const)),
  ]);

  /** Abroad the order leaves no mark. */
  protected isMarked(tab: HotelPanelId): boolean {
    return isPanelUsed(this.panels(), tab) && !(this.isAbroad() && tab === 'Recommended');
  }

  /** A second tap closes the panel. */
  protected onActive(tab: HotelPanelId): void {
    this.activeFilter.update((active) => (active === tab ? undefined : tab));
  }
}
