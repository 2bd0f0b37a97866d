/*
 * Shows one field of the registration form and writes what is entered straight into the record it
 * was given, so the owner of the record sees the value without an event. The kind of control is
 * derived from the record; a date comes from the date wheel, and a code can be sent to the number
 * in the field.
 */
import { ChangeDetectorRef, Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { Ionic } from '~/core/ionic';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { CodeButtonComponent } from '~/widgets/code-button/code-button.component';
import { controlOf, type QrCodeRegisterInfo, yearsOf } from '../registration/qr-code-records';
import { RegistrationCode } from '../registration/registration-code';

/** A field of the form that a registration code opens. What the user enters goes into its record. */
@Component({
  selector: 'app-qrcode-item',
  imports: [CodeButtonComponent, FormsModule, Ionic],
  templateUrl: './qrcode-item.component.html',
  styles: `
    :host {
      display: block;
    }

    /* More rows follow, though the kit takes these for the last of their list. */
    ion-item {
      --inner-border-width: 0 0 0.55px !important;
    }

    b {
      color: var(--ion-color-danger);
    }

    ion-radio-group {
      display: flex;
      min-height: 48px;
    }

    ion-radio {
      width: 96px;
    }
  `,
})
export class QrcodeItemComponent {
  private readonly calendarService = inject(CalendarService);
  private readonly dateService = inject(SelectDateService);
  private readonly changes = inject(ChangeDetectorRef);

  readonly item = input.required<QrCodeRegisterInfo>();

  /**
   * Every field has a sender of its own; no countdown is passed in, unlike in MobileLogin.
   */
  private readonly code = new RegistrationCode();

  /**
   * Computed again only when another record is passed in, since the record's plain properties are
   * not signals.
   */
  protected readonly control = computed(() => controlOf(this.item()));
  protected readonly isPicked = computed(
    () => !!this.item().IsAllowModify && this.control() === 'date',
  );
  protected readonly countDown = this.code.seconds;
  protected readonly okText = LanguageHelper.getConfirmTip();
  protected readonly cancelText = LanguageHelper.getCancelTip();

  protected sendCode(): void {
    void this.code.send(this.item().Value ?? '');
  }

  protected async onSelectDatetime(): Promise<void> {
    // Taken before the wait, so the chosen day goes into the record for which the wheel was
    // opened.
    const item = this.item();
    // Turns "2024/03/05 08:00" into "2024-03-05"; without a value the wheel gets no preselected
    // day.
    const day = item.Value?.slice(0, 10).replaceAll('/', '-');
    const date = await this.dateService.selectDate({
      title: item.Name,
      values: day ? [day] : [],
      ...yearsOf(item),
    });
    item.Value = this.calendarService.getFormatedDate(date);
    // The record is changed in place and the input still holds the same object, so Angular has to
    // be told to check the view again.
    this.changes.markForCheck();
  }
}
