import {
  booleanAttribute,
  Component,
  ElementRef,
  inject,
  input,
  model,
  viewChild,
} from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { addOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { canLoadImage } from '../pictures/can-load-image';
import type { CropperOptions, CroppedImage, ImgPickerComponent } from './img-picker.component';

addIcons({ addOutline });

/** A picture that the user chose. */
export interface PickedImage {
  fileName: string;
  /** The picture as a data URL; empty for one of the gallery. */
  fileValue: string;
  imageUrl: string;
  name?: string;
}

/** The tile beside a form's picture field: takes a picture, has it cropped and hands it over. */
@Component({
  selector: 'app-img-control',
  imports: [IonIcon],
  template: `
    <button type="button" aria-label="添加图片" (click)="onSelectFile()">
      <ion-icon name="add-outline" aria-hidden="true" />
    </button>
    <input #chooser type="file" accept="image/*" hidden (change)="crop()" />
  `,
  styles: `
    :host {
      display: inline-block;
    }
    button {
      display: grid;
      place-items: center;
      width: 5em;
      height: 5em;
      border: 1px solid var(--ion-border-color);
      border-radius: var(--app-radius-m);
      color: var(--ion-color-medium);
    }
    ion-icon {
      font-size: var(--app-text-2xl);
    }
  `,
})
export class ImgControlComponent {
  private readonly actionSheets = inject(ActionSheetController);
  private readonly overlays = inject(Overlays);

  /** A tap asks where the picture comes from; otherwise it opens the system's file chooser. */
  readonly chooseScene = input(false, { transform: booleanAttribute });
  /** Offers the pictures that the user uploaded before. */
  readonly canSelectFromGallery = input(true, { transform: booleanAttribute });
  /** Settings of the crop screen, laid over its own. */
  readonly cropperOptions = input<CropperOptions>();
  /** Sends the picture; unless it gives true the crop screen stays. */
  readonly send = input<(picture: PickedImage) => Promise<boolean>>();
  /** The picture chosen last. */
  readonly file = model<PickedImage>();

  private readonly chooser = viewChild.required<ElementRef<HTMLInputElement>>('chooser');

  /** Also for those who draw their own control, and hide this one. */
  async onSelectFile(): Promise<void> {
    if (!this.chooseScene()) {
      this.choose();
      return;
    }
    const gallery = { text: '从图库中选择', handler: () => void this.openPhotoGallery() };
    const sheet = await this.actionSheets.create({
      buttons: [
        ...(this.canSelectFromGallery() ? [gallery] : []),
        { text: '拍照', handler: () => this.choose('camera') },
        { text: '相册', handler: () => this.choose() },
      ],
    });
    await sheet.present();
  }

  protected async crop(): Promise<void> {
    const chooser = this.chooser().nativeElement;
    const file = chooser.files?.[0];
    if (!file) return;
    const imgUrl = URL.createObjectURL(file);
    chooser.value = ''; // the same file can be chosen again
    const cropped = await this.openCropper(imgUrl, file.name);
    URL.revokeObjectURL(imgUrl);
    if (cropped) this.file.set({ ...cropped, fileName: file.name });
  }

  private async openCropper(
    imgUrl: string,
    fileName: string,
  ): Promise<CroppedImage | null | undefined> {
    if (!(await canLoadImage(imgUrl))) {
      void CoreHelper.toast('无法打开图片');
      return null;
    }
    const { ImgPickerComponent } = await import('./img-picker.component');
    const send = this.send();
    return this.overlays.modal<ImgPickerComponent, CroppedImage | null>(ImgPickerComponent, {
      imgUrl,
      cropperOptions: this.cropperOptions(),
      take: send && ((picture) => send({ ...picture, fileName })),
    });
  }

  private choose(source?: 'camera'): void {
    const chooser = this.chooser().nativeElement;
    if (source) chooser.setAttribute('capture', source);
    else chooser.removeAttribute('capture');
    chooser.click();
  }

  private async openPhotoGallery(): Promise<void> {
    const { PhotoGallaryComponent } = await import('./photo-gallary.component');
    const url = await this.overlays.modal<object, string>(PhotoGallaryComponent);
    if (url) this.file.set({ name: url, fileName: url, imageUrl: url, fileValue: '' });
  }
}
