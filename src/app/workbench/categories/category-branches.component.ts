/*
 * Presents one level of a category tree and reports which category the user chose. It keeps no
 * state of its own: the loaded levels and the set of unfolded categories live in the CategoryTree
 * passed in, and the list to show is passed beside it. Components that are given the same tree
 * therefore agree on what is unfolded.
 */
import { Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { addOutline, removeOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { CategoryEntity } from '../bpm-records';
import type { CategoryLevel } from './category-level';
import type { CategoryTree } from './category-tree';

addIcons({ addOutline, removeOutline });

/** The categories of one level, each with those below it once it is unfolded. */
@Component({
  selector: 'app-category-branches',
  imports: [Ionic],
  templateUrl: './category-branches.component.html',
  styles: `
    :host {
      display: block;
      font-size: var(--app-text-m);
    }
    .below {
      padding-inline-start: var(--app-space-16);
    }
    .branch {
      display: flex;
      border-bottom: 1px solid var(--ion-border-color);
    }
    .branch button {
      min-height: 48px;
    }
    .fold {
      width: var(--app-tap);
      color: var(--ion-color-secondary);
      font-size: var(--app-text-xl);
    }
    .name {
      flex: 1;
      color: inherit;
      text-align: start;
    }
    .name:first-child {
      padding-inline-start: var(--app-tap);
      color: var(--ion-color-medium);
    }
    .branch .active {
      color: var(--ion-color-secondary);
      font-weight: 600;
    }
    ion-skeleton-text {
      height: 20px;
      margin: 14px 0;
    }
    .ui-link {
      min-height: var(--app-tap);
      padding-inline-start: calc(var(--app-tap) + var(--app-space-16));
    }
  `,
})
export class CategoryBranchesComponent {
  /**
   * Unfolding goes through this object's toggle, and childrenOf gives the level below a category,
   * or undefined while it is folded.
   */
  readonly tree = input.required<CategoryTree>();
  readonly level = input.required<CategoryLevel>();
  /** How many levels can be unfolded, this one included. */
  readonly depth = input(Infinity);
  readonly selected = input<CategoryEntity>();
  /**
   * An input cannot be written from inside, so a choice is marked only after the owner has taken
   * it from here and set selected.
   */
  readonly chosen = output<CategoryEntity>();
}
