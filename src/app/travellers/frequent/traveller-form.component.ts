import {
  afterNextRender,
  Component,
  computed,
  inject,
  input,
  model,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { Ionic } from '~/core/ionic';
import { isIdNubmerValidate, typeOf } from '~/core/member/credential-checks';
import { CredentialPipe } from '~/core/member/credential.pipe';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { splitName, withNumberData, withType } from '~/core/member/traveller-rules';
import { asMeant } from '~/core/member/typed-document';
import { CredentialsType } from '~/core/records/enums';
import { FaultDirective } from '~/member/documents/credentials/fault.directive';
import { wrongIdNumber } from '~/member/documents/document-layout';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { type CountryField, documentCountries } from '~/pickers/select-country/document-countries';
import type { TravellerFormLook } from './traveller-looks';

/** The fields of one frequent traveller and the consent to their use. It stores nothing. */
@Component({
  selector: 'app-traveller-form',
  imports: [CredentialPipe, FaultDirective, FormsModule, Ionic],
  templateUrl: './traveller-form.component.html',
  styles: `
    .typed {
      padding-block: 0; /* the field brings its own height */
    }
    small {
      padding-bottom: 8px;
    }
  `,
})
export class TravellerFormComponent {
  private readonly dates = inject(SelectDateService);
  private readonly calendarService = inject(CalendarService);
  private readonly nameField = viewChild.required<IonInput>('nameField');

  readonly traveller = model.required<FrequentPassengerEntity>();
  readonly isAgreed = model(false);
  readonly look = input.required<TravellerFormLook>();

  protected readonly countries = [
    { label: '国籍', field: 'Country' },
    { label: '发证国', field: 'IssueCountry' },
  ] as const;
  private readonly chooseCountry = documentCountries(() => {
    const { Id, CountryCode, Country, IssueCountryCode, IssueCountry } = this.traveller();
    return { Id, Country: CountryCode || Country, IssueCountry: IssueCountryCode || IssueCountry };
  });

  /** The last character of an ID card's number tells that one before it is mistyped. */
  protected readonly numberFault = computed(() => {
    const { Number = '', ...document } = asMeant(this.traveller());
    const isComplete = typeOf(document) === CredentialsType.IdCard && Number.length === 18;
    return isComplete && !isIdNubmerValidate(Number) ? wrongIdNumber : '';
  });

  constructor() {
    afterNextRender(() => {
      // The screen is still sliding in.
      if (this.look().startsWithName) setTimeout(() => void this.nameField().setFocus(), 200);
    });
  }

  protected change(change: Partial<FrequentPassengerEntity>): void {
    this.traveller.update((traveller) => ({ ...traveller, ...change }));
  }

  protected onNameChange(name: string): void {
    this.change({ SurnameGivenname: name, ...splitName(name) });
  }

  protected onSelectType(type: CredentialsType): void {
    this.change(withNumberData({ ...this.traveller(), ...withType(type) }));
  }

  protected onNumberChange(number: string): void {
    this.change(withNumberData({ ...this.traveller(), Number: number }));
  }

  protected async onSelectBirthDate(): Promise<void> {
    const date = await this.dates.chooseBirthday(this.traveller().Birthday?.slice(0, 10));
    if (date) this.change({ Birthday: this.calendarService.getFormatedDate(date) });
  }

  protected async onSelectExpireDate(): Promise<void> {
    const thisYear = new Date().getFullYear();
    const date = await this.dates.chooseDate({
      title: '证件到期日期',
      min: thisYear,
      max: thisYear + 150,
    });
    if (!date) return;
    const ExpirationDate = this.calendarService.getFormatedDate(date);
    this.change({ ExpirationDate, isLongPeriodOfTime: false });
  }

  protected onSetLongTime(event: Event): void {
    event.stopPropagation(); // the row around it opens the wheels
    this.change({ isLongPeriodOfTime: true });
  }

  protected async selectCountry(field: CountryField): Promise<void> {
    const { Country, IssueCountry } = await this.chooseCountry(field);
    if (Country) this.change({ Country: Country.Name, CountryCode: Country.Code });
    if (IssueCountry)
      this.change({ IssueCountry: IssueCountry.Name, IssueCountryCode: IssueCountry.Code });
  }
}
