import { Component, DestroyRef, inject, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { addOutline, closeOutline, removeOutline } from 'ionicons/icons';
import { BackService } from '~/core/back';
import { Ionic } from '~/core/ionic';
import type { CategoryEntity } from '../bpm-records';
import type { CategoryTree } from './category-tree';

addIcons({ addOutline, closeOutline, removeOutline });

/** Two levels of categories to choose one from, at the side of the screen. */
@Component({
  selector: 'app-category-panel',
  imports: [Ionic],
  templateUrl: './category-panel.component.html',
  styleUrl: './category-panel.component.css',
  host: { '(keydown.escape)': 'closed.emit()' },
})
export class CategoryPanelComponent {
  readonly tree = input.required<CategoryTree>();
  readonly selected = input<CategoryEntity>();
  readonly chosen = output<CategoryEntity>();
  readonly closed = output<void>();

  constructor() {
    inject(DestroyRef).onDestroy(inject(BackService).cover(() => this.closed.emit()));
  }
}
