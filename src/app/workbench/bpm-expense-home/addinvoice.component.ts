/*
 * Takes a picture of a receipt, merges what recognition reads into the record, and sends both
 * together. Record and picture are two signals: a picked image is kept first and recognised
 * afterwards, while typed values go straight into the record. A successful save closes the form
 * with true, which makes the screen that opened it reload; cancelling closes it with false.
 * Cancelling and the modal's own way out ask the same question through mayLeave.
 */
import { Component, inject, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { alertCircle, closeCircle } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { askBeforeModalLeaves } from '~/core/screen/modal-leave';
import { screenExit } from '~/core/screen/screen-exit';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { ImgControlComponent, type PickedImage } from '~/widgets/img-control/img-control.component';
import { openPictures } from '~/widgets/pictures/open-pictures';
import { CcsService, type InvoiceEntity, type InvoicePicture } from '../ccs.service';
import { recognised } from './recognised';

addIcons({ alertCircle, closeCircle });

type Field = keyof InvoiceEntity;

/**
 * Smallest side of the crop box, 80% of the window width when the module is loaded: 300 for a
 * width of 375. A later resize does not change it.
 */
const boxSide = 0.8 * innerWidth;

/** A new receipt: its photo fills in what the server can read, the user does the rest. */
@Component({
  selector: 'app-addinvoice',
  imports: [ImgControlComponent, Ionic],
  templateUrl: './addinvoice.component.html',
  styleUrl: './addinvoice.component.css',
})
export class AddinvoiceComponent {
  private readonly ccsService = inject(CcsService);
  private readonly dates = inject(SelectDateService);
  /** Closes this very form: the user may have left it and opened another while it was saved. */
  private readonly close = screenExit(signal(true));

  protected readonly vm = signal<InvoiceEntity>({});
  /** Apart from the record: it is sent whatever the server could read in it. */
  protected readonly picture = signal<PickedImage | undefined>(undefined);
  protected readonly invoiceTypes = signal<readonly { code: string; text: string }[]>([]);
  protected readonly saving = new SingleRun();
  protected readonly cropperOptions = {
    autoCropArea: 0.95,
    cropBoxMovable: true,
    cropBoxResizable: true,
    movable: true,
    minCropBoxWidth: boxSide,
    minCropBoxHeight: boxSide,
  };

  protected readonly amounts: readonly [string, Field][] = [
    ['金额', 'Amount'],
    ['税额', 'Tax'],
  ];
  protected readonly names: readonly [string, Field][] = [
    ['抬头', 'Title'],
    ['开票方', 'Drawer'],
  ];
  protected readonly numbers: readonly [string, Field][] = [
    ['发票号码', 'Number'],
    ['发票代码', 'Code'],
    ['校验码', 'CheckCode'],
  ];

  constructor() {
    void this.loadTypes();
    askBeforeModalLeaves(() => this.mayLeave());
  }

  /**
   * A cleared field may give null or undefined; both become '', which mayLeave counts as empty. A
   * 0 is kept.
   */
  protected set(field: Field, value: unknown): void {
    this.vm.update((vm) => ({ ...vm, [field]: value ?? '' }));
  }

  protected async onImagesChange(picture: PickedImage | undefined): Promise<void> {
    this.picture.set(picture);
    const file = fileOf(picture);
    if (!file) return;
    try {
      const found = await this.ccsService.getRecognize(file.FileValue);
      if (this.picture() !== picture) return; // removed or replaced meanwhile
      if (found) this.vm.update((vm) => recognised(vm, found));
      else void CoreHelper.toast('发票识别失败');
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure, '发票识别失败'));
    }
  }

  protected onViewPic({ imageUrl, fileValue }: PickedImage): void {
    void openPictures([{ imageUrl: imageUrl || fileValue }]);
  }

  protected async onSelectDate(): Promise<void> {
    const date = await this.dates.chooseDate({ title: '开票日期' });
    if (date) this.set('Date', date);
  }

  protected async onCancel(): Promise<void> {
    if (await this.mayLeave()) await this.close(false);
  }

  protected async onAdd(): Promise<void> {
    await this.saving.run(async () => {
      try {
        // If the save fails, close is skipped: the record and the picture stay in the form for
        // another try.
        await this.ccsService.addInvoice(this.vm(), fileOf(this.picture()));
        await this.close(true);
      } catch (failure) {
        void CoreHelper.alert(CoreHelper.reasonOf(failure));
      }
    });
  }

  private async mayLeave(): Promise<boolean> {
    // A picture alone is enough to ask. Of the fields only truthy values count, so a form whose
    // fields hold '' or 0 closes without a question.
    const isEmpty = !this.picture() && !Object.values(this.vm()).some(Boolean);
    return isEmpty || !!(await CoreHelper.alert('是否放弃？', true, '是', '否'));
  }

  /** The server may give numbers for codes, and texts in a receipt. */
  private async loadTypes(): Promise<void> {
    // If the types cannot be loaded, the list is empty and the form can still be filled in.
    const types = await this.ccsService.getReceiptType().catch(() => []);
    this.invoiceTypes.set(types.map(({ Code, Text }) => ({ code: String(Code), text: Text })));
  }
}

/**
 * Takes what follows the last comma, so a data URL loses its head and text without a comma stays
 * whole. No picture, or one with an empty fileValue, gives undefined, and then recognition is
 * skipped.
 */
const fileOf = (picture?: PickedImage): InvoicePicture | undefined =>
  picture?.fileValue
    ? { FileName: picture.fileName, FileValue: picture.fileValue.split(',').at(-1)! }
    : undefined;
