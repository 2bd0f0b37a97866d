/*
 * Keeps a new diary entry in signals while it is filled in, and sends it on submit. The two
 * choosers write their signal only when something was chosen, so closing one without a choice
 * leaves the earlier value. A supervisor is required before anything is sent. After a successful
 * save the page marks itself as saved, tells the user and goes back.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import type { SelectItem } from '~/core/company/company.records';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import type { CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { screenRoutes } from '~/core/routes/screens';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { BpmApiService } from '../bpm-api.service';
import type { SupervisorPickComponent } from './supervisor-pick.component';

/** Plans a piece of work. */
@Component({
  selector: 'app-add-diary',
  imports: [BackButtonComponent, Ionic],
  templateUrl: './add-diary.page.html',
})
export class AddDiaryPage implements CanComponentDeactivate {
  private readonly bpmApiService = inject(BpmApiService);
  private readonly dates = inject(SelectDateService);
  private readonly overlays = inject(Overlays);
  private readonly back = viewChild.required(BackButtonComponent);

  private readonly isSaved = signal(false);

  protected readonly saving = new SingleRun();
  /** What the user never touched is not sent. */
  protected readonly content = signal<string | undefined>(undefined);
  protected readonly planTime = signal<string | undefined>(undefined);
  protected readonly supervisor = signal<SelectItem | undefined>(undefined);

  async canDeactivate(): Promise<boolean> {
    // Text that was typed and then cleared counts as empty, so leaving asks nothing.
    const isEmpty = !this.content() && !this.planTime() && !this.supervisor();
    if (isEmpty || this.isSaved()) return true;
    return !!(await CoreHelper.alert('是否放弃？', true, '是', '否'));
  }

  protected async choosePlanTime(): Promise<void> {
    const year = new Date().getFullYear();
    const values = this.planTime() ? [this.planTime()!] : [];
    // Twenty years are offered around the current one: in 2025 they run from 2015 to 2034.
    const date = await this.dates.chooseDate({ values, min: year - 10, max: year + 9 });
    if (date) this.planTime.set(date);
  }

  protected async chooseSupervisor(): Promise<void> {
    const chosen = await this.overlays.modal<SupervisorPickComponent, SelectItem>(
      import('./supervisor-pick.component').then((file) => file.SupervisorPickComponent),
    );
    if (chosen) this.supervisor.set(chosen);
  }

  protected async onSubmit(): Promise<void> {
    // Read once, so the supervisor that was checked is the one sent, whatever changes during the
    // save.
    const supervisor = this.supervisor();
    if (!supervisor) {
      await CoreHelper.alert('请选择监督人');
      return;
    }
    const { Text: Name, Value: Id } = supervisor;
    await this.saving.run(async () => {
      try {
        await this.bpmApiService.addDiary({
          Content: this.content(),
          PlanTime: this.planTime(),
          Supervisor: { Id, Name },
          SupervisorName: Name,
        });
      } catch (failure) {
        await CoreHelper.alert(CoreHelper.reasonOf(failure));
        // The page stays open with its fields intact and still unsaved, so the user can try again.
        return;
      }
      // Has to come before going back: the fields are still filled, and canDeactivate would ask
      // whether to abandon them.
      this.isSaved.set(true);
      await CoreHelper.alert('新增成功');
      await this.back().popToPrePage();
    });
  }
}

export const AddDiaryPageModule = screenRoutes(AddDiaryPage);
