import { Component, computed, inject, OnInit, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { chevronForward, listOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { BpmApiService } from '../bpm-api.service';
import type { CategoryEntity } from '../bpm-records';
import { categoryLevel } from '../quotation/category-level';

addIcons({ chevronForward, listOutline });

const top = '0';

/** Chooses a product category, level by level; closes with it. */
@Component({
  selector: 'app-category-picker',
  imports: [BackButtonComponent, Ionic, LoadMoreComponent, OrComponent, RefresherComponent],
  templateUrl: './category-picker.component.html',
})
export class CategoryPickerComponent implements OnInit {
  private readonly modals = inject(ModalController);

  protected readonly level = categoryLevel(inject(BpmApiService), { ParentId: top, Name: '' }, 20);
  /** The category whose level is open; none at the top. */
  protected readonly opened = signal<CategoryEntity | undefined>(undefined);
  protected readonly keyword = computed(() => this.level.filter().Name ?? '');

  protected readonly leave = (): Promise<boolean> => this.modals.dismiss();

  ngOnInit(): void {
    void this.level.restart();
  }

  /** A search begins at the top. */
  protected doSearch(text: string | null | undefined): void {
    this.opened.set(undefined);
    void this.level.set({ ParentId: top, Name: text?.trim() ?? '' });
  }

  protected onNextHierachy(category?: CategoryEntity): void {
    this.opened.set(category);
    void this.level.set({ ParentId: category?.Id ?? top });
  }

  protected onItemSelect(category: CategoryEntity): void {
    void this.modals.dismiss(category);
  }
}
