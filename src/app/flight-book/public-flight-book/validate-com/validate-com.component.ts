import { Component, computed, ElementRef, inject, input, type OnInit, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, closeCircle, shieldCheckmarkOutline, syncOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import type { BookDto } from '~/core/records/booking';
import { PublicFlightService } from '~/flight/public-flight.service';
import { checked, travellersOf, type ValidatedTraveller, ValidateStatus } from './validation';

addIcons({
  checkmarkCircle,
  closeCircle,
  shieldCheckmarkOutline,
  syncOutline,
});

/**
 * Asks whether the travellers may have the soldiers' fare that they chose, in a popover. Closes with
 * true once all of them may and the user goes on.
 */
@Component({
  selector: 'app-validate-com',
  imports: [Ionic],
  templateUrl: './validate-com.component.html',
  styleUrl: './validate-com.component.css',
})
export class ValidateComComponent implements OnInit {
  private readonly flights = inject(PublicFlightService);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly dto = input.required<BookDto>();

  protected readonly ValidateStatus = ValidateStatus;
  protected readonly items = signal<readonly ValidatedTraveller[]>([]);
  /** Why nobody could be checked. */
  protected readonly failure = signal('');
  protected readonly status = computed(() => {
    const all = this.items().map(({ status }) => status);
    if (this.failure() || all.includes(ValidateStatus.fail)) return ValidateStatus.fail;
    return all.includes(ValidateStatus.validating) ? ValidateStatus.validating : ValidateStatus.ok;
  });
  protected readonly title = computed(
    () =>
      ({
        [ValidateStatus.validating]: '验证中',
        [ValidateStatus.ok]: '验证成功',
        [ValidateStatus.fail]: '验证失败',
      })[this.status()],
  );

  ngOnInit(): void {
    this.items.set(travellersOf(this.dto().Passengers ?? []));
    void this.validate();
  }

  protected onOk(): void {
    this.close(this.status() === ValidateStatus.ok);
  }

  protected back(): void {
    this.close();
  }

  private async validate(): Promise<void> {
    try {
      const { Status, Data, Message } = await this.flights.bookValidateInfo(this.dto());
      const failures = Status ? [] : (Data ?? []);
      const items = checked(this.items(), failures);
      if (Status || items.some(({ status }) => status === ValidateStatus.fail)) {
        this.items.set(items);
        return;
      }
      if (!this.element.isConnected) return; // the user has closed it
      this.close();
      await CoreHelper.alert(failures[0]?.Message || Message || '验证失败');
    } catch (failure) {
      this.failure.set(CoreHelper.reasonOf(failure));
    }
  }

  private close(isConfirmed?: boolean): void {
    void this.element.closest('ion-popover')?.dismiss(isConfirmed);
  }
}
