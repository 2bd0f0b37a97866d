/*
 * Tells what the logged-in user is as a staff member: which home he gets, for whom he may book and
 * what his workbench offers. Each change of user sets the role anew from the identity, while the
 * staff record and the employers are loaded on demand and shared between callers. The booking
 * questions all go through `getStaffAsync`, and differ in whether a failed load reaches the caller
 * or counts as no record. Workbenches are left to a `WorkbenchStore` and applications to
 * `HrInvitations`, whose members are passed on under the same names.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity, forEachUser } from '~/core/identity/current-identity';
import { IdentityService } from '~/core/identity/identity.service';
import {
  firstRole,
  isBpmHome,
  isLoggedIn,
  isPublicHome,
  isTmcHome,
  Role,
} from '~/core/identity/roles';
import { userLoad } from '~/core/load/user-load';
import { StaffBookType } from '~/core/records/enums';
import type { StaffEntity } from '~/core/records/people';
import { StorageService } from '~/core/storage/storage.service';
import type { ConfirmedInfo, HrEntity, WorkbenchGroup } from './company.records';
import { HrInvitations } from './hr-invitations';
import { WorkbenchStore } from './workbench-store';

export type { Role };

/** The user as staff member: role, staff record, workbench and the companies that employ him. */
@Injectable({ providedIn: 'root' })
export class HrService {
  private readonly api = inject(ApiService);
  private readonly identityService = inject(IdentityService);
  private readonly invitations = inject(HrInvitations);
  private readonly identity = currentIdentity();
  /**
   * An empty answer is not kept, so the next caller asks the server again.
   */
  private readonly staff = userLoad((isShowLoading: boolean) => this.loadStaff(isShowLoading), {
    key: () => 0, // whether the loading overlay shows makes no other load
    keep: (staff) => !!staff,
  });
  private readonly hrs = userLoad(() =>
    this.api.getPromiseData<HrEntity[]>(requestFor('HrApiUrl-Workbench-Hrs', {})),
  );
  private readonly workbenches = new WorkbenchStore({
    method: 'HrApiUrl-Workbench-Load',
    company: 'HrId',
    storageKey: StorageKeys.workbenches,
  });

  /**
   * Has to be set up as a field: the constructor's first `initRole` already sends a role into it.
   */
  readonly roleSource = new BehaviorSubject<Role>('public');
  readonly workbenchesUpdatedSource = this.workbenches.updated;

  /**
   * These can be handed on as bare references because they are arrow functions tied to their own
   * instance. `invitations` has to be declared above them, since fields are set up in order.
   */
  readonly getHrInvitation = this.invitations.getHrInvitation;
  readonly getHrInvitationSource = this.invitations.getHrInvitationSource;
  readonly setHrInvitationSource = this.invitations.setHrInvitationSource;
  readonly invitationAdd = this.invitations.invitationAdd;
  readonly getPolicy = this.invitations.getPolicy;
  readonly getCostCenter = this.invitations.getCostCenter;
  readonly getOrganization = this.invitations.getOrganization;
  readonly getListAsync = this.invitations.getListAsync;
  readonly handle = this.invitations.handle;

  readonly isTmcHome = isTmcHome;
  readonly isPublicHome = isPublicHome;
  readonly isBpmHome = isBpmHome;

  constructor() {
    // The role from the identity is there at once, and the one stored from the last run replaces
    // it when the read ends: a user without numbers starts as "public" and may then turn to "bpm".
    // A later change of user goes by the identity again, as the stored role is read only once.
    forEachUser(() => this.initRole());
    void inject(StorageService)
      .get<Role>(StorageKeys.lastRole)
      .then((role) => this.setRoleSource(role));
  }

  /** "tmc" and "public" only; `roleSource` has all. */
  getRoleSource(): Observable<Role> {
    // Someone who subscribes while the role is "bpm" gets no value until it changes to one of the
    // other two.
    return this.roleSource.pipe(filter((role) => role !== 'bpm'));
  }

  setRoleSource(role?: Role): void {
    // No role leaves the current one standing, which is what happens when none was stored.
    if (role) this.roleSource.next(role);
  }

  initRole(): void {
    this.setRoleSource(firstRole(this.identity()));
  }

  hasTmcRole(): boolean {
    return !!this.identity()?.Numbers?.AgentId;
  }

  getHrId(): string | undefined {
    return this.identity()?.Numbers?.HrId;
  }

  /** Says to who has no staff number that he can look, but not book. */
  tellWithoutNumber(): void {
    if (!this.getHrId()) void CoreHelper.alert(LanguageHelper.getNoStaffNumberTip());
  }

  /** Nothing while nobody is logged in. */
  async getStaffAsync(force = false, isShowLoading = false): Promise<StaffEntity | undefined> {
    // A failure to get the identity counts as nobody being logged in. A failure to load the staff
    // record, further down, is passed on to the caller.
    const identity = await this.identityService.getIdentityAsync().catch(() => null);
    if (!isLoggedIn(identity)) return undefined;
    const staff = force ? this.staff.fresh(isShowLoading) : this.staff.get(isShowLoading);
    // A user without a record gives undefined, the same as when nobody is logged in.
    return (await staff) ?? undefined;
  }

  /** Nothing when the staff record cannot be had. */
  async getBookType(isShowLoading = true): Promise<StaffBookType | undefined> {
    return (await this.staffIfAny(isShowLoading))?.BookType;
  }

  /** Books only for himself. Rejects when a company's staff record cannot be had: that is no "no". */
  async isSelfBookType(): Promise<boolean> {
    // Only a user with an `HrId` who is no agent is sure to have a staff record, so only his
    // failed load rejects. For agents and individual users the failure means there is none, and
    // the answer is false.
    const isStaff = !!this.getHrId() && !this.hasTmcRole();
    const staff = await (isStaff ? this.getStaffAsync(false, true) : this.staffIfAny());
    return staff?.BookType === StaffBookType.Self;
  }

  /** Books for others as well. */
  async isAllBookType(): Promise<boolean> {
    const staff = await this.staffIfAny();
    // A record without a book type counts as booking for others, but no record at all does not. So
    // for a user without a record both this and `isSelfBookType` are false.
    return !!staff && (staff.BookType || StaffBookType.All) === StaffBookType.All;
  }

  async getWorkbenches(force = false): Promise<WorkbenchGroup[] | null> {
    const menu = await this.workbenches.get(force);
    // An empty menu is answered with null, so callers have one case to check and not two.
    return menu?.length ? menu : null;
  }

  /** Where the workbenches of this user's employers are stored; empty without an employer. */
  getCacheKey(): string {
    return this.workbenches.key();
  }

  /** Drops the staff record and the workbenches; they are loaded when next asked for. */
  disposal(): void {
    // Drops only what is held for the staff record and the workbenches; the role and the list of
    // employers stay.
    this.staff.forget();
    this.workbenches.forget();
  }

  /** What a workbench item shows beside its name. */
  getUrlData(dataUrl: string): Promise<{ label?: string }> {
    return this.api.getPromiseData(requestFor('HrApiUrl-Workbench-GetData', { DataUrl: dataUrl }));
  }

  /** The companies that employ the user. */
  async getHrs(): Promise<HrEntity[]> {
    // Without a ticket the answer is an empty list and no request is made.
    return this.identity()?.Ticket ? this.hrs.get() : [];
  }

  /** The ticket for another of these companies. */
  async changeHr(hr: HrEntity): Promise<{ TicketId: string }> {
    // The server's `HrId` is the company's `Number` here, not another id of the record.
    const data = { HrId: hr.Number };
    const request = requestFor('HrApiUrl-Workbench-ChangeHr', data, { IsShowLoading: true });
    // The server answers with the bare ticket, which is wrapped for the callers.
    return { TicketId: await this.api.getPromiseData<string>(request) };
  }

  comfirmInfo({ IsModifyCredentials, IsModifyPassword }: ConfirmedInfo): Promise<unknown> {
    // Spreading false or undefined adds nothing, so only confirmed flags are sent: true for the
    // password and false for the credentials gives `{ IsModifyPassword: true }`.
    const data = {
      ...(IsModifyCredentials && { IsModifyCredentials }),
      ...(IsModifyPassword && { IsModifyPassword }),
    };
    return this.api.getPromiseData(
      requestFor('HrApiUrl-Staff-ComfirmInfo', data, { IsShowLoading: true }),
    );
  }

  comfirmInfoModifyPassword(): Promise<unknown> {
    return this.comfirmInfo({ IsModifyPassword: true });
  }

  comfirmInfoModifyCredentials(): Promise<unknown> {
    return this.comfirmInfo({ IsModifyCredentials: true });
  }

  private staffIfAny(isShowLoading = true): Promise<StaffEntity | undefined> {
    // Turns a failed load into undefined, for the questions where having no record is an ordinary
    // answer.
    return this.getStaffAsync(false, isShowLoading).catch(() => undefined);
  }

  private async loadStaff(IsShowLoading: boolean): Promise<StaffEntity | null> {
    const options = { IsShowLoading, forceRefresh: true };
    const request = requestFor('HrApiUrl-Staff-Get', undefined, options);
    const staff = await this.api.getPromiseData<StaffEntity | null>(request);
    // Others are returned as they came, null included. Only somebody who books for himself needs
    // his own account and name in the record.
    if (staff?.BookType !== StaffBookType.Self) return staff;
    const { Id, Name } = this.identity() ?? {};
    // An empty text is filled in as well as a missing value, while what the server did send is
    // kept.
    return { ...staff, AccountId: staff.AccountId || Id || undefined, Name: staff.Name || Name };
  }
}
