/*
 * Shows and checks the fields of one identity document, keeping the record in a two-way model that
 * the host shares. The layout and the type of document decide which fields appear, and from these,
 * the record and the loaded rules the faults are computed. Inputs, date wheels and country lists
 * write through change, which replaces the record and so brings the faults up to date. The host
 * calls saveAdd or saveModify before it uses the record, and goes on when the answer is true.
 */
import {
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  model,
  OnInit,
  signal,
} from '@angular/core';
import { addIcons } from 'ionicons';
import { helpCircleOutline } from 'ionicons/icons';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { Ionic } from '~/core/ionic';
import { typeOf } from '~/core/member/credential-checks';
import { CredentialPipe } from '~/core/member/credential.pipe';
import { MemberService } from '~/core/member/member.service';
import { countryText, withNumberData } from '~/core/member/traveller-rules';
import { asMeant } from '~/core/member/typed-document';
import { CredentialsType } from '~/core/records/enums';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { type CountryField, documentCountries } from '~/pickers/select-country/document-countries';
import { pointToField } from '~/widgets/booking/point-to-field';
import type { ValidateRule } from '~/widgets/validator/rules';
import {
  DocumentField,
  DocumentLayout,
  DocumentLayouts,
  faultOf,
  fieldsOf,
  withType,
} from '../document-layout';
import { DocumentRecord, withOneName } from '../document-record';
import { DocumentTexts, documentTexts, fieldHints, fieldLabels } from '../document-texts';
import { DocumentHelp } from '../help/document-help';
import { FaultDirective } from './fault.directive';

addIcons({ helpCircleOutline });

/** Years that the date wheels offer, counted from this one. */
const yearsOf = { Birthday: [-120, 0], ExpirationDate: [0, 150] } as const;

type DateField = keyof typeof yearsOf;
/** Chosen from a list or on wheels that open over the form. */
type PickedField = DateField | CountryField;

/**
 * The keys of yearsOf decide what counts as a date, so a field added there also gets the date
 * wheel and shows its fault at once.
 */
const isDate = (field: DocumentField): field is DateField => field in yearsOf;
const isPicked = (field: DocumentField): field is PickedField =>
  isDate(field) || field === 'Country' || field === 'IssueCountry';

/** The form of one identity document. It stores nothing: its host saves the record or books with it. */
@Component({
  selector: 'app-credentials-comp',
  imports: [Ionic, CredentialPipe, FaultDirective],
  templateUrl: './credentials.component.html',
  styleUrl: './credentials.component.css',
})
export class CredentialsComponent implements OnInit {
  private readonly memberService = inject(MemberService);
  private readonly dateService = inject(SelectDateService);
  private readonly calendarService = inject(CalendarService);
  private readonly injector = inject(Injector);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  protected readonly help = inject(DocumentHelp);

  /**
   * Replaced by a new object on each change and not altered in place, or the computed fields and
   * faults would not notice.
   */
  readonly credential = model.required<DocumentRecord>();
  readonly langOpt = input<DocumentTexts>(documentTexts);
  readonly layout = input<DocumentLayout>(DocumentLayouts.booking);
  /** Types that the product does not take. */
  readonly filteredCredentialsTypes = input<readonly CredentialsType[]>([]);
  /** Shows how to split a name. */
  readonly hasNameNote = input(true);

  protected readonly labels = fieldLabels;
  protected readonly hints = fieldHints;
  protected readonly isPicked = isPicked;
  protected readonly isDate = isDate;
  protected readonly countryHint = LanguageHelper.getSelectCountryTip();
  protected readonly identityTypes = computed(() =>
    this.layout().types.filter((type) => !this.filteredCredentialsTypes().includes(type)),
  );
  protected readonly type = computed(() => typeOf(this.credential()));
  /**
   * The issuing country is left out when the host's texts have no label for it. A field that is
   * left out is not checked either.
   */
  protected readonly fields = computed(() =>
    fieldsOf(this.credential(), this.layout()).filter(
      (field) => field !== 'IssueCountry' || this.langOpt().lssuingcou,
    ),
  );
  /**
   * Holds an entry for each visible field, and an empty entry means that nothing is wrong. The
   * messages and the check before saving both read this map, so they cannot disagree.
   */
  protected readonly faults = computed(
    () =>
      new Map(
        this.fields().map((field) => [
          field,
          faultOf(field, this.credential(), this.layout(), this.rules()),
        ]),
      ),
  );
  protected readonly typeName = computed(() =>
    String(new CredentialPipe().transform(this.type()) ?? ''),
  );
  protected readonly confirmText = LanguageHelper.getConfirmTip();
  protected readonly cancelText = LanguageHelper.getCancelTip();

  /**
   * Empty until ngOnInit has loaded the rules for a booking. The faults are computed again when
   * they arrive, and other layouts go on without them.
   */
  private readonly rules = signal<readonly ValidateRule[]>([]);
  /**
   * Fields that the user has been to; until then, or until a save is tried, a fault in a text
   * field is not shown.
   */
  private readonly touched = signal<ReadonlySet<DocumentField>>(new Set());
  private readonly isSaveTried = signal(false);
  /**
   * Given as a function, so that the codes are read from the record of the moment and not from the
   * one at creation.
   */
  private readonly chooseCountry = documentCountries(() => {
    const { Id, showCountry, showIssueCountry } = this.credential();
    return { Id, Country: showCountry?.Code, IssueCountry: showIssueCountry?.Code };
  });

  async ngOnInit(): Promise<void> {
    if (!this.layout().isForBooking) return;
    const saveType = this.credential().isModified ? 'Modify' : 'Add';
    this.rules.set(await this.memberService.getValidateRules(saveType));
  }

  /** Checks a new document and lets the user confirm name and number; false: it may not be used. */
  async saveAdd(): Promise<boolean> {
    this.isSaveTried.set(true);
    // Takes the first faulty field in the order of the form, and that is where the user is led.
    const wrong = this.fields().find((field) => this.faults().get(field));
    if (wrong) {
      const marker = { attribute: 'documentfield', id: wrong };
      // Needs an ion-content around the form, as closest gives null without one.
      await pointToField(marker, this.element.closest('ion-content')!, this.injector);
      return false;
    }
    const document = withNumberData(withOneName(asMeant(this.credential())));
    // The user confirms the prepared document and not the raw input; the same values are then put
    // into the record.
    const isConfirmed = await this.memberService.confirmTipMessage(document);
    // Happens whatever the user answers, so after a refusal he goes on editing the prepared
    // values.
    this.credential.set({ ...document }); // name and number are in capitals now
    return isConfirmed;
  }

  /** The same for a document that is changed. */
  async saveModify(): Promise<boolean> {
    if (!(await this.saveAdd())) return false;
    // Marked after the confirmation, so a document that was refused is not passed on as modified.
    this.change({ isModified: true });
    return true;
  }

  /** What is wrong with a field, once the user has been there; empty dates say so at once. */
  protected messageOf(field: DocumentField): string {
    const isShown = isDate(field) || this.isSaveTried() || this.touched().has(field);
    // Just the display is held back: saveAdd refuses a faulty field whether or not its message was
    // visible.
    return isShown ? (this.faults().get(field) ?? '') : '';
  }

  protected change(change: Partial<DocumentRecord>): void {
    this.credential.update((document) => ({ ...document, ...change }));
  }

  protected write(field: DocumentField, text?: string | null): void {
    // A cleared input may give null or undefined; an empty text is stored in its place, so the old
    // value does not stay.
    this.change({ [field]: text ?? '' });
  }

  protected touch(field: DocumentField): void {
    // A new Set is needed, since a signal given the same Set again would see no change and the
    // message would not appear.
    this.touched.update((fields) => new Set([...fields, field]));
  }

  protected onSelectIdType(type: CredentialsType): void {
    this.credential.set(withType(this.credential(), type, this.layout()));
  }

  protected valueOf(field: PickedField): string | undefined {
    const { showCountry, showIssueCountry, ...document } = this.credential();
    if (isDate(field)) return document[field];
    const country = field === 'Country' ? showCountry : showIssueCountry;
    // The name 中国 with the code CN reads 中国(CN). Without a code there is nothing to show, and a
    // missing name leaves the code in brackets.
    return country?.Code && `${country.Name ?? ''}(${country.Code})`;
  }

  protected pick(field: DocumentField): void {
    // Text fields are ignored here, as they are typed and open nothing.
    if (!isPicked(field)) return;
    void (isDate(field) ? this.selectDate(field) : this.selectCountry(field));
  }

  /** While booking, the name of a passport may be written in either way. */
  protected hasNameSwitch(field: DocumentField): boolean {
    if (!this.layout().isForBooking) return false;
    return field === 'Surname' || (field === 'Name' && this.type() === CredentialsType.Passport);
  }

  private async selectDate(field: DateField): Promise<void> {
    // Turns the offsets of yearsOf into years: if this year is 2025, a birthday gets 1905 and
    // 2025, an expiry date 2025 and 2175.
    const thisYear = new Date().getFullYear();
    // An empty birthday starts the wheel at 1970-01-01; an expiry date passes no starting value,
    // even when one is already set.
    const start = field === 'Birthday' ? this.credential().Birthday || '1970-01-01' : '';
    // The start is cut to its date and written with dashes, so '1990/05/06 00:00' is passed as
    // '1990-05-06'.
    const date = await this.dateService.selectDate({
      title: this.langOpt()[fieldLabels[field][0]!],
      values: start ? [start.slice(0, 10).replaceAll('/', '-')] : [],
      yearValues: yearsOf[field].map((years) => thisYear + years),
      canSelectAll: true,
    });
    this.write(field, this.calendarService.getFormatedDate(date.slice(0, 10)));
  }

  private async selectCountry(field: CountryField): Promise<void> {
    // Either country may be missing from the answer, and its fields then stay as they are. Text,
    // code and the shown object are written together, because valueOf shows the object while the
    // record also carries the text and the code.
    const { Country, IssueCountry } = await this.chooseCountry(field);
    if (Country)
      this.change({
        Country: countryText(Country),
        CountryCode: Country.Code,
        showCountry: Country,
      });
    if (IssueCountry)
      this.change({
        IssueCountry: countryText(IssueCountry),
        IssueCountryCode: IssueCountry.Code,
        showIssueCountry: IssueCountry,
      });
  }
}
