/*
 * Lets the user walk through categories in a modal and closes it with the one chosen. One
 * FilteredList serves both views: level by level, its filter is moved to another parent; as a
 * tree, the same list is the tree's top. The stored preference is read first, then the list loads.
 * Searching and stepping both change that list's filter, while opened remembers which category it
 * belongs to.
 */
import { Component, computed, inject, OnInit, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { chevronForward, listOutline } from 'ionicons/icons';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { Ionic } from '~/core/ionic';
import { StorageService } from '~/core/storage/storage.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { BpmApiService } from '../bpm-api.service';
import type { CategoryEntity } from '../bpm-records';
import { CategoryBranchesComponent } from '../categories/category-branches.component';
import { categoryLevel } from '../categories/category-level';
import { CategoryTree } from '../categories/category-tree';

addIcons({ chevronForward, listOutline });

/**
 * The ParentId that stands for the top level here; it is sent as it is, and not left out as in
 * categoryLevel's default filter.
 */
const top = '0';

/**
 * Chooses a product category, level by level or in a tree, as the user has the company's departments
 * shown; closes with it.
 */
@Component({
  selector: 'app-category-picker',
  imports: [
    BackButtonComponent,
    CategoryBranchesComponent,
    Ionic,
    LoadMoreComponent,
    OrComponent,
    RefresherComponent,
  ],
  templateUrl: './category-picker.component.html',
})
export class CategoryPickerComponent implements OnInit {
  private readonly api = inject(BpmApiService);
  private readonly modals = inject(ModalController);
  private readonly storage = inject(StorageService);

  protected readonly isTreeMode = signal(false);
  protected readonly level = categoryLevel(this.api, { ParentId: top, Name: '' }, 20);
  /**
   * Shares the list above instead of making its own, so the top is not loaded separately for the
   * tree. Calling refresh on the tree restarts that list too.
   */
  protected readonly tree = new CategoryTree(this.api, this.level);
  /** The category whose level is open; none at the top. */
  protected readonly opened = signal<CategoryEntity | undefined>(undefined);
  protected readonly keyword = computed(() => this.level.filter().Name ?? '');

  /**
   * An arrow function, so it keeps its this when handed on as a callback. It dismisses without
   * data, which tells the opener that nothing was chosen.
   */
  protected readonly leave = (): Promise<boolean> => this.modals.dismiss();

  async ngOnInit(): Promise<void> {
    // A preference that was never stored counts as false, which means level by level.
    this.isTreeMode.set(!!(await this.storage.get<boolean>(StorageKeys.departmentsAsTree)));
    await this.level.restart();
  }

  /** A search begins at the top. */
  protected doSearch(text: string | null | undefined): void {
    // The results no longer belong to the category that was open, so it is cleared along with the
    // move to the top.
    this.opened.set(undefined);
    void this.level.set({ ParentId: top, Name: text?.trim() ?? '' });
  }

  protected onNextHierachy(category?: CategoryEntity): void {
    this.opened.set(category);
    // A category with Id '7' gives ParentId '7'; a call without a category goes back to '0'.
    void this.level.set({ ParentId: category?.Id ?? top });
  }

  protected onItemSelect(category: CategoryEntity): void {
    // The category travels as the modal's data, and the opener reads it from there.
    void this.modals.dismiss(category);
  }
}
