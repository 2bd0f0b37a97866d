import { inject } from '@angular/core';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { isAgent } from '~/core/identity/roles';
import type { StaffEntity } from '~/core/records/people';
import { LangService } from '~/core/language/lang.service';
import { LoginService } from '~/login/login.service';

/** Whether new staff have still to replace the initial password or to confirm their documents. */
export function isInfoDue(staff: StaffEntity, isAgent: boolean): boolean {
  const { Password, IsModifyPassword, IsConfirmInfo } = staff;
  const isPasswordDue = !!Password && !IsModifyPassword;
  if (isAgent) return isPasswordDue; // agents have no documents to confirm
  const isTold = IsModifyPassword !== undefined || IsConfirmInfo !== undefined;
  return isTold && (isPasswordDue || !IsConfirmInfo);
}

/**
 * What has to be settled when a company user arrives at his home: one thing after the other, so that
 * no question covers another one. For the fields of screens.
 */
export class ArrivalChecks {
  private readonly tmcService = inject(TmcService);
  private readonly hrService = inject(HrService);
  private readonly identityService = inject(IdentityService);
  private readonly loginService = inject(LoginService);
  private readonly langService = inject(LangService);

  private readonly steps = [
    () => this.isNoAdministrator(),
    () => this.doForcedActions(),
    () => this.isStaffConfirmed(),
    () => this.askForDocuments(),
    () => this.goOn(),
  ];
  private staff?: StaffEntity;
  private isAsked = false;
  private round = 0;

  /** False when the user left his home before the end: the rest waits for his return. */
  async run(): Promise<boolean> {
    const round = ++this.round;
    const home = CoreHelper.Router.url;
    for (const step of this.steps) {
      if (CoreHelper.Router.url !== home) {
        this.loginService.dropWantedPage();
        return false;
      }
      const isStaying = await step().catch((failure) => {
        if (CoreHelper.getTicket()) console.error('Arrival', failure); // else he has logged out
        return true; // one thing that cannot be told keeps no other from being settled
      });
      if (!isStaying || round !== this.round) return true;
    }
    return true;
  }

  /** To the page that the user wanted before he had to log in, also once he is back from where a step led. */
  async goOn(): Promise<boolean> {
    this.langService.translate();
    await this.loginService.openWantedPage();
    return true;
  }

  /** The account that administers a company has no use for the phone. */
  private async isNoAdministrator(): Promise<boolean> {
    const { Account } = await this.tmcService.getTmc(false, false);
    const identity = await this.identityService.getIdentityAsync();
    if (!Account?.Id || Account.Id !== identity?.Id) return true;
    await CoreHelper.alert('管理员请使用电脑端登录', true); // the login screen closes what is open
    await this.loginService.logout();
    return false;
  }

  private async doForcedActions(): Promise<boolean> {
    await this.loginService.checkIfForceAction();
    return !!CoreHelper.getTicket();
  }

  private async isStaffConfirmed(): Promise<boolean> {
    this.staff = await this.hrService.getStaffAsync(true);
    const identity = await this.identityService.getIdentityAsync();
    if (!this.staff || !isInfoDue(this.staff, isAgent(identity))) return true;
    await CoreHelper.open('tmc-confirm-information');
    return false;
  }

  /** Once for each home screen. */
  private async askForDocuments(): Promise<boolean> {
    const { AccountId } = this.staff ?? {};
    if (!AccountId || this.isAsked) return true;
    if ((await this.tmcService.getStaffCredentials(AccountId)).length) return true;
    this.isAsked = true;
    const isNow = await CoreHelper.alert('您尚未维护证件信息！', true, '现在维护', '稍后维护');
    if (!isNow) return true;
    const queryParams = { fromConformCredentials: true, addNew: true };
    await CoreHelper.open('member-credential-management', queryParams);
    return false;
  }
}
