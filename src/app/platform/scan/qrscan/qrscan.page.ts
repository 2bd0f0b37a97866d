import {
  afterNextRender,
  booleanAttribute,
  Component,
  ElementRef,
  inject,
  input,
  OnDestroy,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { addIcons } from 'ionicons';
import { flashlightOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { stillHere } from '~/core/screen/still-here';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { openScanResult } from '../open-scan-result';
import { ScanService } from '../scan.service';

addIcons({ flashlightOutline });

/** The screen has slid in by then. */
const openingTime = 240;

/** Shows the camera, which lies behind the web view, and reads one code. */
@Component({
  selector: 'app-qrscan',
  imports: [Ionic, BackButtonComponent],
  templateUrl: './qrscan.page.html',
  styleUrl: './qrscan.page.scss',
  encapsulation: ViewEncapsulation.None, // whatever lies around the screen lets the camera through
})
export class QrscanPage implements OnDestroy {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly scanService = inject(ScanService);
  private readonly backButton = viewChild.required(BackButtonComponent);

  /** The result goes back to who asked for it, and does not open by itself. */
  readonly autoClose = input(false, { transform: booleanAttribute });

  protected readonly isLighting = signal(false);
  protected readonly isMovingScanBar = signal(false);
  /** The one scan of this visit has ended, or the user has left it. */
  private readonly isOver = signal(false);

  constructor() {
    afterNextRender(() => {
      const isHere = stillHere();
      setTimeout(() => requestAnimationFrame(() => this.scan(isHere)), openingTime);
    });
  }

  /** Nobody waits for another code: who comes back from what opened meanwhile is led on. */
  ionViewDidEnter(): void {
    if (this.isOver()) void this.backButton().popToPrePage();
  }

  /** Whatever leads away from the screen ends the scan. */
  ionViewWillLeave(): void {
    if (this.isOver()) return;
    this.stop().catch(console.warn);
    this.scanService.endScan();
  }

  ngOnDestroy(): void {
    this.ionViewWillLeave();
  }

  protected async onEnableLight(isLighting: boolean): Promise<void> {
    this.isLighting.set(isLighting);
    await (isLighting ? this.scanService.enableLight() : this.scanService.disableLight());
  }

  private async scan(isHere: () => boolean): Promise<void> {
    if (!isHere()) return;
    try {
      this.isMovingScanBar.set(true);
      this.markAround(true);
      await this.scanService.show();
      await this.scanService.resumePreview();
      const text = await this.scanService.scan(isHere);
      if (!isHere()) return;
      await this.stop();
      if (text !== undefined && !this.autoClose()) {
        this.scanService.endScan(text);
        await openScanResult(text);
      } else {
        await this.backButton().popToPrePage();
        this.scanService.endScan(text);
      }
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  private async stop(): Promise<void> {
    this.isOver.set(true);
    this.isMovingScanBar.set(false);
    this.markAround(false);
    await this.scanService.pausePreview();
    await this.scanService.hide();
    await this.scanService.cancelScan().catch(() => undefined); // it has ended by itself
  }

  private markAround(isScanning: boolean): void {
    for (let element: HTMLElement | null = this.element; element; element = element.parentElement) {
      element.classList.toggle('qr-scanning', isScanning);
    }
  }
}

export const QrscanPageModule = screenRoutes(QrscanPage);
