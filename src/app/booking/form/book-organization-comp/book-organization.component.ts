import { Component, inject, input, linkedSignal, output } from '@angular/core';
import type { CodedName } from '~/core/records/people';
import { BookingPickers } from '~/booking/form/booking-pickers';
import type { OrganizationChange } from '~/booking/form/combind-info';
import { PickOrTypeField } from '~/booking/form/pick-or-type-field/pick-or-type-field.component';

/** The department that a traveller's journey is charged to. */
@Component({
  selector: 'app-book-organization-comp',
  imports: [PickOrTypeField],
  template: `
    <app-pick-or-type-field
      [label]="langOpt().department"
      [otherLabel]="langOpt().other"
      [value]="state().organization.Name"
      [texts]="[{ placeholder: '名称', value: state().otherOrganizationName }]"
      [isOther]="state().isOtherOrganization"
      (isOtherChange)="change({ isOtherOrganization: $event })"
      (typed)="change({ otherOrganizationName: $event.text })"
      (pick)="searchOrganization()"
    />
  `,
})
export class BookOrganizationComponent {
  private readonly pickers = inject(BookingPickers);

  readonly organization = input<CodedName>({});
  readonly isOtherOrganization = input(false);
  readonly otherOrganizationName = input<string>();
  readonly langOpt = input({ department: '部门', other: '其他' });
  /** All of it after every change. */
  readonly ionChange = output<OrganizationChange>();

  protected readonly state = linkedSignal<OrganizationChange>(() => ({
    organization: this.organization(),
    isOtherOrganization: this.isOtherOrganization(),
    otherOrganizationName: this.otherOrganizationName(),
  }));

  async searchOrganization(): Promise<void> {
    if (this.state().isOtherOrganization) return;
    const organization = await this.pickers.organization();
    if (organization) this.change({ organization });
  }

  protected change(change: Partial<OrganizationChange>): void {
    this.state.update((state) => ({ ...state, ...change }));
    this.ionChange.emit(this.state());
  }
}
