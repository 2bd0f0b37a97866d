/*
 * Holds the application that a user is filling in, sends it, and lets others look up and answer
 * the applications made. Forms share one held invitation: they replace it through the setter, read
 * or follow it through the getters, and `invitationAdd` lays the last fields over it before
 * `invitationData` flattens it into the server's names. The lookups keep nothing and ask the
 * server on every call.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { ResponseEntity } from '~/core/api/response-entity';
import { typedName } from '~/core/member/typed-document';
import type { HrInvitation, InvitationEntity, OrganizationEntity } from './company.records';

interface Named {
  Id: string;
  Name: string;
}

interface NamedQuery {
  name: string;
  hrId: string;
}

/** What the server takes as an application to join a company's staff list. */
export const invitationData = (invitation: HrInvitation): Record<string, unknown> => {
  // These four may be missing, in which case their ids and names go out as undefined. The birthday
  // is cut to its date: "1990-02-03T00:00:00" becomes "1990-02-03", and a missing one becomes an
  // empty text.
  const { policy, organization, costCenter, country } = invitation;
  return {
    RoleId: invitation.roleIds,
    RoleName: invitation.roleNames,
    PolicyId: policy?.Id,
    PolicyName: policy?.Name,
    OrganizationId: organization?.Id,
    OrganizationName: organization?.Name,
    CostCenterName: costCenter?.Name,
    CostCenterId: costCenter?.Id,
    Country: country?.Code,
    CountryId: country?.Id,
    CountryCode: country?.Code,
    Name: invitation.name && typedName(invitation.name),
    Number: invitation.number,
    Gender: invitation.gender === '女' ? 'F' : 'M',
    Birthday: (invitation.birthday ?? '').slice(0, 10),
    HrId: invitation.hrId,
  };
};

/** Applications to join a company's staff list: filling one in, and answering those of others. */
@Injectable({ providedIn: 'root' })
export class HrInvitations {
  private readonly api = inject(ApiService);
  /**
   * Null until something is set. `getHrInvitation` then returns a new empty object, so writing to
   * that object changes nothing here.
   */
  private readonly current = new BehaviorSubject<HrInvitation | null>(null);

  /** The one being filled in. */
  readonly getHrInvitation = (): HrInvitation => this.current.value ?? {};

  /**
   * Whoever subscribes before the first invitation is set hears nothing until then; whoever comes
   * later gets the current one at once.
   */
  readonly getHrInvitationSource = (): Observable<HrInvitation> =>
    this.current.pipe(filter((invitation) => !!invitation));

  /**
   * Replaces the whole invitation. A caller who changes one field has to pass the others along.
   */
  readonly setHrInvitationSource = (invitation: HrInvitation): void =>
    this.current.next(invitation);

  /** The whole reply: `Code` "exist" tells of an earlier application. */
  readonly invitationAdd = (fields: HrInvitation): Promise<ResponseEntity> => {
    const held = this.getHrInvitation();
    // Given fields win over held ones, even when given as undefined. `hrId` alone falls back to
    // the held value then: held "5" and given undefined sends "5". The merged invitation is only
    // sent; the held one stays as it was.
    const invitation = { ...held, ...fields, hrId: fields.hrId ?? held.hrId };
    return this.api.getPromise(requestFor('HrApiUrl-Invitation-Add', invitationData(invitation)));
  };

  /**
   * Gives the whole reply, with the list inside it, where `getCostCenter` promises the bare list.
   */
  readonly getPolicy = ({ name, hrId }: NamedQuery): Observable<ResponseEntity<Named[]>> =>
    this.api.getResponse(requestFor('HrApiUrl-Invitation-Policy', { Name: name, HrId: hrId }));

  readonly getCostCenter = ({ name, hrId }: NamedQuery): Promise<Named[]> =>
    this.api.getPromiseData(
      requestFor('HrApiUrl-Invitation-CostCenter', { Name: name, HrId: hrId }),
    );

  /** Without nodes that name themselves as their parent. */
  readonly getOrganization = async (query: {
    parentId: string;
    hrId: string;
  }): Promise<OrganizationEntity[]> => {
    const data = { ParentId: query.parentId, HrId: query.hrId };
    const request = requestFor('HrApiUrl-Invitation-Organization', data);
    const nodes = (await this.api.getPromiseData<OrganizationEntity[] | null>(request)) ?? [];
    // The parent record counts before `ParentId`: node 3 with parent record 1 stays even if its
    // `ParentId` is 3, but goes when it has no parent record. Following children down from such a
    // node would lead back to it without end.
    return nodes.filter(({ Id, Parent, ParentId }) => Id !== (Parent?.Id ?? ParentId));
  };

  /** Those that wait for an answer. */
  readonly getListAsync = (): Promise<InvitationEntity[]> =>
    this.api.getPromiseData(requestFor('HrApiUrl-Invitation-List', {}));

  readonly handle = (id: string, status: number | string): Promise<unknown> =>
    this.api.getPromiseData(requestFor('HrApiUrl-Invitation-Handle', { Id: id, Status: status }));
}
