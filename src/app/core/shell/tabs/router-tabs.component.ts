import { Component, ContentChild, ContentChildren, QueryList, ViewChild } from '@angular/core';
import { IonTabs } from '@ionic/angular/common';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';

/**
 * Ionic's tabs over the router. Its own component for them brings every element of the kit along,
 * and the first screen would wait for all of them.
 */
@Component({
  selector: 'ion-tabs',
  imports: [IonRouterOutlet],
  template: `
    <div class="tabs-inner" #tabsInner>
      <ion-router-outlet
        #outlet
        tabs="true"
        (stackWillChange)="onStackWillChange($event)"
        (stackDidChange)="onStackDidChange($event)"
      />
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      contain: layout size style;
    }
    .tabs-inner {
      position: relative;
      flex: 1;
      contain: layout size style;
    }
  `,
})
export class RouterTabs extends IonTabs {
  @ViewChild('outlet', { read: IonRouterOutlet }) readonly outlet!: IonRouterOutlet;
  @ContentChild(IonTabBar) readonly tabBar!: IonTabBar;
  @ContentChildren(IonTabBar) readonly tabBars!: QueryList<IonTabBar>;
  /** Those that work without a router. */
  readonly tabs = new QueryList<never>();
}
