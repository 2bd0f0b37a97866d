import { Injectable } from '@angular/core';
import { BehaviorSubject, EMPTY, Observable } from 'rxjs';
import type { ResponseEntity } from '~/core/api/response-entity';
import type { StaffBookType } from '~/core/records/enums';
import type { IdentityEntity, StaffEntity } from '~/core/records/people';
import type {
  ConfirmedInfo,
  HrEntity,
  HrInvitation,
  InvitationEntity,
  OrganizationEntity,
  WorkbenchGroup,
} from './company.records';

/** Picks the home, tab bar and product services: company user, individual, workbench user. */
export type Role = 'tmc' | 'public' | 'bpm';

const later = () => Promise.reject(new Error('尚未提供'));

/** The user as staff member: role, staff record, workbench, organisations. */
@Injectable({ providedIn: 'root' })
export class HrService {
  readonly roleSource = new BehaviorSubject<Role>('public');
  readonly workbenchesUpdatedSource = new BehaviorSubject<WorkbenchGroup[] | null>(null);

  /** "tmc" and "public" only; `roleSource` has all. */
  readonly getRoleSource: () => Observable<Role> = () => this.roleSource;
  readonly setRoleSource: (role: Role) => void = (role) => this.roleSource.next(role);
  readonly hasTmcRole: () => boolean = () => false;
  readonly hasPublicRole: () => boolean = () => true;
  readonly isTmcHome: (identity: IdentityEntity | null) => boolean = () => false;
  readonly isPublicHome: (identity: IdentityEntity | null) => boolean = () => false;
  readonly isBpmHome: (identity: IdentityEntity | null) => boolean = () => false;
  readonly checkHasHrId: () => boolean = () => false;
  readonly getHrId: () => string | undefined = () => undefined;
  readonly getStaffAsync: (
    force?: boolean,
    isShowLoading?: boolean,
  ) => Promise<StaffEntity | undefined> = later;
  readonly getBookType: (isShowLoading?: boolean) => Promise<StaffBookType | undefined> = later;
  readonly isSelfBookType: () => Promise<boolean> = later;
  readonly isAllBookType: () => Promise<boolean> = later;
  readonly getWorkbenches: (force?: boolean) => Promise<WorkbenchGroup[] | null> = later;
  readonly updateWorkbenches: () => void = () => undefined;
  readonly getUrlData: (dataUrl: string) => Promise<{ label?: string }> = later;
  readonly getHrs: () => Promise<HrEntity[]> = later;
  readonly changeHr: (hr: HrEntity) => Promise<{ TicketId: string }> = later;
  readonly comfirmInfo: (info: ConfirmedInfo) => Promise<unknown> = later;
  readonly comfirmInfoModifyPassword: () => Promise<unknown> = later;
  readonly comfirmInfoModifyCredentials: () => Promise<unknown> = later;
  readonly getHrInvitation: () => HrInvitation = () => ({});
  readonly getHrInvitationSource: () => Observable<HrInvitation> = () => EMPTY;
  readonly setHrInvitationSource: (invitation: HrInvitation) => void = () => undefined;
  readonly invitationAdd: (fields: HrInvitation) => Promise<ResponseEntity> = later;
  readonly getPolicy: (query: {
    name: string;
    hrId: string;
  }) => Observable<ResponseEntity<{ Id: string; Name: string }[]>> = () => EMPTY;
  readonly getCostCenter: (query: {
    name: string;
    hrId: string;
  }) => Promise<{ Id: string; Name: string }[]> = later;
  readonly getOrganization: (query: {
    parentId: string;
    hrId: string;
  }) => Promise<OrganizationEntity[]> = later;
  readonly getListAsync: () => Promise<InvitationEntity[]> = later;
  readonly handle: (id: string, status: number | string) => Promise<unknown> = later;
}
