/*
 * Offers a category tree that the parent owns and hands in. The choice and the wish to close leave
 * as outputs, and the panel does not hide itself: the parent has to take it away. For as long as
 * it exists, the back service holds a callback that emits closed.
 */
import { Component, DestroyRef, inject, input, output } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { BackService } from '~/core/back';
import { Ionic } from '~/core/ionic';
import { DialogDirective } from '~/widgets/dialog/dialog.directive';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import type { CategoryEntity } from '../bpm-records';
import { CategoryBranchesComponent } from '../categories/category-branches.component';
import type { CategoryTree } from '../categories/category-tree';

addIcons({ closeOutline });

/** Two levels of categories to choose one from, at the side of the screen. */
@Component({
  selector: 'app-category-panel',
  imports: [
    CategoryBranchesComponent,
    DialogDirective,
    Ionic,
    LoadMoreComponent,
    RefresherComponent,
  ],
  templateUrl: './category-panel.component.html',
  styleUrl: './category-panel.component.css',
})
export class CategoryPanelComponent {
  readonly tree = input.required<CategoryTree>();
  readonly selected = input<CategoryEntity>();
  readonly chosen = output<CategoryEntity>();
  readonly closed = output<void>();

  constructor() {
    // What cover returns is run when the panel is destroyed, so the covering ends together with
    // it.
    inject(DestroyRef).onDestroy(inject(BackService).cover(() => this.closed.emit()));
  }

  protected async refresh(event: RefresherCustomEvent): Promise<void> {
    // Completed first, so the refresher's spinner does not stay until the tree has been read.
    await event.target.complete();
    await this.tree().refresh();
  }
}
