import {
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import type Cropper from 'cropperjs';
import { SingleRun } from '~/core/load/single-run';
import { screenExit } from '~/core/screen/screen-exit';

/** Settings of the crop box, and bounds of the picture that comes out. */
export type CropperOptions = Cropper.Options & Cropper.GetCroppedCanvasOptions;

/** The cropped picture, both times as the same JPEG data URL. */
export interface CroppedImage {
  fileValue: string;
  imageUrl: string;
}

/** Crops and turns a picture, full screen. Gives the result, or null when the user cancels. */
@Component({
  selector: 'app-img-picker',
  template: `
    <h2 hidden>裁剪图片</h2>
    <div class="picture">
      <img #picture alt="初始化的图片" [src]="imgUrl()" (load)="reset()" />
    </div>
    <footer>
      <button type="button" (click)="cancel()">取消</button>
      <button type="button" (click)="rotate()">旋转</button>
      <button type="button" [disabled]="!cropper() || taking.running()" (click)="ok()">完成</button>
    </footer>
  `,
  styleUrl: './img-picker.component.scss',
  encapsulation: ViewEncapsulation.None, // the cropping widget makes its own elements
})
export class ImgPickerComponent {
  /** Closes this very screen: the user may have left it while the picture was sent. */
  private readonly close = screenExit(signal(true));
  private readonly destroyRef = inject(DestroyRef);

  readonly imgUrl = input.required<string>();
  readonly cropperOptions = input<CropperOptions>({});

  /** What becomes of the picture; unless it gives true the user stays with it. */
  readonly take = input<(picture: CroppedImage) => Promise<boolean>>(async () => true);

  protected readonly taking = new SingleRun();
  protected readonly cropper = signal<Cropper | undefined>(undefined);

  private readonly picture = viewChild.required<ElementRef<HTMLImageElement>>('picture');

  constructor() {
    this.destroyRef.onDestroy(() => this.cropper()?.destroy());
  }

  protected async reset(): Promise<void> {
    const { default: CropperWidget } = await import('cropperjs');
    if (this.destroyRef.destroyed) return;
    this.cropper()?.destroy();
    const box = 0.9 * innerWidth;
    // The box stands still; the picture is dragged, enlarged and turned beneath it.
    const cropper = new CropperWidget(this.picture().nativeElement, {
      dragMode: 'move',
      center: true,
      autoCropArea: 0.01, // as small as the least size below allows: a square
      background: false,
      cropBoxMovable: false,
      cropBoxResizable: false,
      toggleDragModeOnDblclick: false,
      minCanvasWidth: innerWidth,
      minCanvasHeight: innerHeight,
      minContainerWidth: innerWidth,
      minContainerHeight: innerHeight,
      minCropBoxWidth: box,
      minCropBoxHeight: box,
      ...this.cropperOptions(),
    });
    this.cropper.set(cropper);
  }

  protected rotate(): void {
    this.cropper()?.rotate(45);
  }

  protected cancel(): void {
    void this.close(null);
  }

  protected async ok(): Promise<void> {
    const canvas = this.cropper()!.getCroppedCanvas(this.cropperOptions());
    const imageUrl = canvas.toDataURL('image/jpeg', 0.8);
    const picture: CroppedImage = { fileValue: imageUrl, imageUrl };
    if (await this.taking.run(() => this.take()(picture))) await this.close(picture);
  }
}
