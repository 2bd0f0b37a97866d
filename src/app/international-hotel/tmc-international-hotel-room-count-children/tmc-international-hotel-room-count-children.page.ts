/*
 * Edits the guests of the search for hotels abroad, with children that can be added, removed or
 * given an age. Each edit goes through `change`, which writes a new condition to
 * InternationalHotelService; the screen shows the condition that comes back from there as a
 * signal. Nothing is held here as a draft, so there is nothing to save on leaving.
 */
import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { addIcons } from 'ionicons';
import { addOutline, trashOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { screenExit } from '~/core/screen/screen-exit';
import { AddNumberComponent } from '~/widgets/add-number/add-number.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { InternationalHotelService } from '../international-hotel.service';
import type { InterHotelSearchCondition } from '../model/inter-hotel-search-condition';

addIcons({ addOutline, trashOutline });

type Child = InterHotelSearchCondition['children'][number];

/**
 * With two children a third can be added; with three the user is told that no more fit.
 */
const mostChildren = 3;
/**
 * Age 0 is falsy and so reads as under one year; 1 gives "1岁".
 */
const ageText = (age: number) => (age ? `${age}岁` : '小于1岁');

/** Who stays in a room. Each change counts at once, however the user leaves. */
@Component({
  selector: 'app-tmc-international-hotel-room-count-children',
  imports: [
    AddNumberComponent,
    BackButtonComponent,
    Ionic,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
  ],
  templateUrl: './tmc-international-hotel-room-count-children.page.html',
})
export class TmcInternationalHotelRoomCountChildrenPage {
  private readonly hotelService = inject(InternationalHotelService);
  private readonly actionSheets = inject(ActionSheetController);

  protected readonly searchCondition = toSignal(this.hotelService.getSearchConditionSource(), {
    requireSync: true,
  });
  protected readonly ageText = ageText;
  protected readonly onConfirm = screenExit(signal(false));
  /**
   * Keeps repeated taps from stacking several age sheets.
   */
  private readonly choosing = new SingleRun();

  protected change(change: Partial<InterHotelSearchCondition>): void {
    // Takes the service's current condition and lays the change over it, so fields not named in
    // the change survive.
    const condition = this.hotelService.getSearchCondition();
    this.hotelService.setSearchConditionSource({ ...condition, ...change });
  }

  protected onAddChild(): void {
    const { children } = this.searchCondition();
    // Shown with the first child, as removal by swiping left is not visible on the screen.
    if (!children.length) void CoreHelper.toast('左滑删除新增项', 1000);
    if (children.length >= mostChildren) void CoreHelper.toast('不能添加更多', 1000);
    else this.change({ children: [...children, { age: 1 }] });
  }

  protected onRemove(child: Child): void {
    // Compares the object and not the age, so of two children aged 5 just the chosen one goes.
    this.change({ children: this.searchCondition().children.filter((one) => one !== child) });
  }

  protected async onModifyChildAge(child: Child): Promise<void> {
    const age = await this.choosing.run(() => this.chooseAge());
    // Tested against undefined and not for falsiness, because 0 is a valid age.
    if (age === undefined) return;
    // Read after the sheet has closed, so that changes made meanwhile are kept. If the child is
    // gone by then, no age changes.
    const { children } = this.searchCondition();
    this.change({ children: children.map((one) => (one === child ? { age } : one)) });
  }

  private async chooseAge(): Promise<number | undefined> {
    // Eighteen buttons whose index is the age, from 0 to 17; `data` hands that number back when
    // the sheet closes.
    const sheet = await this.actionSheets.create({
      header: '儿童年龄',
      cssClass: 'child-age',
      buttons: Array.from({ length: 18 }, (_, age) => ({
        text: ageText(age),
        data: age,
        cssClass: 'btn-age',
      })),
    });
    await sheet.present();
    // Closing the sheet without a choice leaves data undefined, which onModifyChildAge takes as no
    // change.
    return (await sheet.onDidDismiss<number>()).data;
  }
}

export const TmcInternationalHotelRoomCountChildrenPageModule = screenRoutes(
  TmcInternationalHotelRoomCountChildrenPage,
  StyleRouteGuard,
);
