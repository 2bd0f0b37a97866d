import { Component, computed, input, output } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import type { WorkbenchGroup, WorkbenchItem } from '~/core/company/company.records';
import type { ImageConfig } from '~/core/storage/config.service';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

/** The menu of a home: titled groups of icons. */
@Component({
  selector: 'app-workbench-grid',
  imports: [IonBadge, IonSkeletonText, LazyLoadDirective],
  templateUrl: './workbench-grid.component.html',
  styleUrl: './workbench-grid.component.css',
})
export class WorkbenchGridComponent {
  /** Nothing while they load. */
  readonly groups = input<readonly WorkbenchGroup[] | undefined>();
  readonly config = input<ImageConfig>({});
  readonly nameOf = input<(item: WorkbenchItem) => string>(({ Name }) => Name);
  /** A short text on an item's icon. */
  readonly badgeOf = input<(item: WorkbenchItem) => string | number>(() => '');
  /** Why there is no menu. */
  readonly failure = input('');
  readonly choose = output<WorkbenchItem>();
  readonly retry = output<void>();

  protected readonly filled = computed(() => this.groups()?.filter(({ Value }) => Value.length));
  protected readonly waiting = Array.from({ length: 10 }, (_, cell) => cell);
}
