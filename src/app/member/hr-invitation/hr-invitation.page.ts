/*
 * Lets an invited person complete an application whose first values come from the query of the
 * link. They become one Invitation signal, which the form and the pickers alter through change.
 * onAddInvitation checks the required values; send then posts the record, reports the outcome in
 * alerts and goes to the root page.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { Params } from '@angular/router';
import { OrganizationComponent } from '~/booking/form/organization/organization.component';
import type { HrInvitation, OrganizationEntity, SelectItem } from '~/core/company/company.records';
import { HrInvitations } from '~/core/company/hr-invitations';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { SearchCostCenterComponent } from './search-costcenter.component';

type Invitation = HrInvitation & { positionNames?: string; countryName?: string };

/** An invitation to join a company's staff, which the invited person completes and sends back. */
@Component({
  selector: 'app-hr-invitation',
  imports: [BackButtonComponent, FormsModule, Ionic],
  templateUrl: './hr-invitation.page.html',
})
export class HrInvitationPage {
  private readonly invitations = inject(HrInvitations);
  private readonly overlays = inject(Overlays);
  private readonly dates = inject(SelectDateService);
  /**
   * Its running flag is what the template gets as isLoading. Two quick taps on the button lead to
   * one request.
   */
  private readonly sending = new SingleRun();

  protected readonly hrInvitationItem = signal<Invitation>({});
  protected readonly isLoading = this.sending.running;

  constructor() {
    // On a return from another page the record stays, or else what the person has entered so far
    // would be lost. Any other entry replaces the whole record with the values of the query.
    entered((query, why) => why !== 'returned' && this.hrInvitationItem.set(invitationOf(query)));
  }

  /**
   * Merges one level deep into a new object. Nested values such as organization or costCenter are
   * replaced whole, so callers have to pass them complete.
   */
  protected change(change: Partial<Invitation>): void {
    this.hrInvitationItem.update((item) => ({ ...item, ...change }));
  }

  protected async onOrganization(): Promise<void> {
    const hrId = this.hrInvitationItem().hrId;
    const organization = await this.overlays.modal<OrganizationComponent, OrganizationEntity>(
      OrganizationComponent,
      { hrId },
    );
    // Closing the modal without a choice leaves the earlier organisation in place.
    if (organization) this.change({ organization });
  }

  protected async onCostCenter(): Promise<void> {
    const found = await this.overlays.modal<SearchCostCenterComponent, SelectItem>(
      SearchCostCenterComponent,
      { hrId: this.hrInvitationItem().hrId },
    );
    // The search answers with Value and Text, while the record wants Id and Name: { Value: '5',
    // Text: 'Sales' } is stored as { Id: '5', Name: 'Sales' }.
    if (found) this.change({ costCenter: { Id: found.Value, Name: found.Text } });
  }

  protected async onBirthday(): Promise<void> {
    const { birthday } = this.hrInvitationItem();
    const date = await this.dates.chooseBirthday(birthday);
    if (date) this.change({ birthday: date });
  }

  protected async onAddInvitation(): Promise<void> {
    const { hrId, name, gender, number } = this.hrInvitationItem();
    // Comes before the other checks, because without hrId nobody knows which company the
    // application is for, however complete the rest is.
    if (!hrId) {
      void CoreHelper.alert('邀请信息不完整，请重新打开邀请链接');
      return;
    }
    // The first gap wins, so one toast names one field: gender, then number, then name. With
    // gender '女', number '1024' and name ' ', the blank trims to '' and the result is 姓名必填. With
    // nothing missing the result is false.
    const missing =
      (!gender && '性别必填') || (!number && '员工号必填') || (!name?.trim() && '姓名必填');
    if (missing) {
      void CoreHelper.toast(missing, 2000, 'middle');
      return;
    }
    try {
      // send throws the server's message on a refusal, so a refusal and a broken connection end in
      // the same alert, and the form keeps its values for another try.
      await this.sending.run(() => this.send());
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  private async send(): Promise<void> {
    // Taken before the first await, while the screen is certain to be the current one. Asked again
    // after the alerts, it keeps goRoot from pulling the user off a page he has opened meanwhile.
    const isHere = stillHere();
    const { Status, Code, Message } = await this.invitations.invitationAdd(this.hrInvitationItem());
    // The code counts in any spelling of upper and lower case, so 'Exist' matches. An application
    // that is already there ends like a new one, on the root page, but with other texts: first the
    // advice to log in again, then 您已提交申请.
    const isKnown = Code?.toLowerCase() === 'exist';
    if (!Status && !isKnown) throw Message;
    const login = '如后台已通过申请，请重新登录';
    // One after the other: an alert closes the one before it.
    for (const text of Status ? ['申请成功！', login] : [login, '您已提交申请'])
      await CoreHelper.alert(text, true);
    if (isHere()) await CoreHelper.goRoot('');
  }
}

/** Every field is there, so that nothing of an earlier invitation goes out with this one. */
const invitationOf = (query: Params): Invitation => ({
  hrId: query['hrid'] ?? query['hrId'] ?? '',
  name: query['name'] ?? '',
  number: query['number'] ?? '',
  gender: query['gender'] ?? '',
  birthday: '',
  positionNames: query['positionNames'] ?? '',
  roleIds: query['roleIds'] ?? '',
  roleNames: query['roleNames'] ?? '',
  costCenter: { Id: query['costCenterId'] ?? '', Name: query['costCenterName'] ?? '' },
  organization: { Id: query['organizationId'] ?? '', Name: query['organizationName'] ?? '' },
  policy: { Id: query['policyId'] ?? '', Name: query['policyName'] ?? '' },
  country: { Id: query['countriesId'] ?? '', Code: '' },
  countryName: query['countriesName'] || '中国',
});

export const HrInvitationPageModule = screenRoutes(
  HrInvitationPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
