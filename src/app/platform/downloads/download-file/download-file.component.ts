/*
 * Lists the downloads that DownloadService holds and redraws as its signal changes. A tap on a
 * failed row starts the download again, a tap on a completed one opens the file, and a row still
 * in progress is disabled. The list itself keeps no state of its own.
 */
import { Component, inject } from '@angular/core';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { ConfigService } from '~/core/storage/config.service';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { isPicture, openPictures } from '~/widgets/pictures/open-pictures';
import type { DownloadItem } from '../download-item';
import { DownloadService } from '../download.service';

addIcons({ close });

/** The downloads of this run; a stored file opens at a tap. */
@Component({
  selector: 'app-download-file',
  imports: [Ionic, IonProgressBar, BackButtonComponent],
  template: `
    <ion-header aria-label="下载">
      <ion-toolbar><app-back-button [backFn]="close" /></ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <ion-list inset>
        @for (item of downloadItems(); track item.url) {
          <ion-item
            button
            [detail]="!!item.filePath"
            [disabled]="!item.isCompleted && !item.isFailed"
            (click)="item.isFailed ? downloads.retry(item) : onOpenFile(item)"
          >
            <ion-label>
              {{ item.name }}{{ stateOf(item) }}
              <ion-progress-bar color="secondary" [value]="item.progress" />
            </ion-label>
          </ion-item>
        }
      </ion-list>
    </ion-content>
  `,
})
export class DownloadFileComponent {
  private readonly modals = inject(ModalController);
  private readonly configService = inject(ConfigService);

  protected readonly downloads = inject(DownloadService);
  protected readonly downloadItems = this.downloads.downloadItems;
  /**
   * An arrow function, because the back button receives it as a bare value and calls it without
   * this component as its receiver.
   */
  protected readonly close = () => this.modals.dismiss();

  /**
   * Failure is tested first, because a failed item keeps the progress it had reached. A progress
   * of 0.995 reads "99.50%".
   */
  protected stateOf({ isFailed, isCompleted, progress }: DownloadItem): string {
    if (isFailed) return ' 下载失败，点击重试';
    return isCompleted ? '下载完成' : ` ${(100 * progress).toFixed(2)}%`;
  }

  protected async onOpenFile({ url, filePath }: DownloadItem): Promise<void> {
    // In a browser a completed item has an empty path, and its row can still be tapped; there is
    // nothing to open then.
    if (!filePath) return;
    try {
      // A picture is recognised by its address and also shown from there, not from the stored
      // file; other files are handed to the phone by their path.
      if (isPicture(url)) {
        await openPictures([{ imageUrl: url }], 0, await this.configService.getConfigAsync());
      } else await PluginHelper.openLocalFile(filePath);
    } catch (failure) {
      // Whatever went wrong in loading the configuration or opening the file ends here as a
      // message; the item stays completed and can be tapped again.
      void CoreHelper.alert(failure);
    }
  }
}
