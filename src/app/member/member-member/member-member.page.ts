/*
 * Lets the member edit his own record. loaded fetches it, member is the editable copy that the
 * form and the pickers alter through change, and onSave sends that copy and leaves the screen.
 * Birthday and region are views derived from the copy for display.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { userData } from '~/core/load/user-data';
import type { MemberEntity } from '~/core/member/member-records';
import { MemberService } from '~/core/member/member.service';
import { Overlays } from '~/core/overlays';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { screenExit } from '~/core/screen/screen-exit';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { type Region, RegionSheetComponent } from '../region/region-sheet.component';

/** What the member tells of himself. Only a loaded record can be changed and saved. */
@Component({
  selector: 'app-member-member',
  imports: [BackButtonComponent, FormsModule, Ionic],
  templateUrl: './member-member.page.html',
})
export class MemberMemberPage {
  private readonly memberService = inject(MemberService);
  private readonly overlays = inject(Overlays);
  private readonly dates = inject(SelectDateService);
  private readonly saving = new SingleRun();
  private readonly loaded = userData(async (): Promise<MemberEntity> => {
    // Both requests run side by side. A failed account request is tolerated and just leaves the
    // account out, whereas a failed member request fails the whole load.
    const [member, account] = await Promise.all([
      this.memberService.getMember(),
      this.memberService.getAccount().catch(() => undefined),
    ]);
    // Whoever never told anything has no record yet.
    const Birthday = member?.Birthday?.slice(0, 10);
    // Even for a member without a record this yields an object, so the form can be filled in. The
    // birthday keeps its first ten characters: '1990-05-17T00:00:00' becomes '1990-05-17'. Without
    // an account Id the last spread adds nothing.
    return { ...member, Birthday, ...(account?.Id && { Account: { Id: account.Id } }) };
  });

  /**
   * Writable, yet tied to the load: edits stay local until a newly loaded value replaces them.
   */
  protected readonly member = linkedSignal(() => this.loaded.value());
  /**
   * Stays empty as long as there is a record to show, so a failed reload does not displace the
   * form.
   */
  protected readonly failure = computed(() => {
    const failure = this.loaded.failure();
    return this.member() || failure === undefined ? '' : CoreHelper.reasonOf(failure);
  });
  /** Whoever never told it has one long before his time; that is saved as it came. */
  protected readonly birthday = computed(() => {
    const { Birthday = '' } = this.member() ?? {};
    // Hides the placeholder years from display and picker: '0001-01-01' gives '', while
    // '1990-05-17' passes. The record itself keeps its value.
    return /^(0001|1800)/.test(Birthday) ? '' : Birthday;
  });
  protected readonly region = computed(() => {
    const { Province, City, County } = this.member() ?? {};
    // Leaves out empty parts, so that a city without counties reads 浙江/杭州, with no slash at the
    // end.
    return [Province, City, County].filter(Boolean).join('/');
  });
  protected readonly isSaving = this.saving.running;
  protected readonly back = screenExit(signal(false));

  protected change(change: Partial<MemberEntity>): void {
    // Before the load there is nothing to change, and undefined stays undefined. Otherwise a
    // single edited field would become a record that onSave accepts.
    this.member.update((member) => member && { ...member, ...change });
  }

  protected async onSelectDate(): Promise<void> {
    const date = await this.dates.chooseBirthday(this.birthday());
    if (date) this.change({ Birthday: date.slice(0, 10) });
  }

  protected async onSelectCity(): Promise<void> {
    const region = await this.overlays.modal<RegionSheetComponent, Region>(
      RegionSheetComponent,
      { address: this.member() },
      { cssClass: 'ui-sheet' },
    );
    // The sheet returns province, city and county together, with '' for a missing county, so no
    // county of the former city survives the merge.
    if (region) this.change(region);
  }

  protected async onSave(): Promise<void> {
    const member = this.member();
    if (!member) return;
    try {
      // The alert and the way back belong to the run, so isSaving lasts until the screen is left
      // and a second tap in between does not save again.
      await this.saving.run(async () => {
        await this.memberService.saveMember(member);
        await CoreHelper.alert('保存成功', true);
        await this.back();
      });
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  protected reload(): void {
    this.loaded.reload();
  }
}

export const MemberMemberPageModule = screenRoutes(MemberMemberPage, AuthorizeGuard);
