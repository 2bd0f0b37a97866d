import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { userData } from '~/core/load/user-data';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';

interface LoginDevice {
  Id: string;
  Name: string;
}

/** The devices that the account has logged in on. The user removes those that are not his. */
@Component({
  selector: 'app-account-device',
  imports: [BackButtonComponent, Ionic, RefresherComponent],
  templateUrl: './account-device.page.html',
})
export class AccountDevicePage {
  private readonly apiService = inject(ApiService);
  private readonly removing = new SingleRun();
  private readonly loaded = userData(async () => {
    const request = requestFor('ApiPasswordUrl-Device-List');
    return (await this.apiService.getPromiseData<LoginDevice[] | null>(request)) ?? [];
  });

  protected readonly items = linkedSignal(() => this.loaded.value());
  protected readonly failure = computed(
    () =>
      !this.items() &&
      this.loaded.failure() !== undefined &&
      CoreHelper.reasonOf(this.loaded.failure()),
  );
  protected readonly toggleChecked = signal(false);
  protected readonly selectedId = signal<string | undefined>(undefined);

  protected refresh(event?: RefresherCustomEvent): void {
    this.loaded.reload();
    void event?.target.complete();
  }

  /** "管理" lets the user choose a device, "删除" removes the chosen one. */
  protected async manage(): Promise<void> {
    if (!this.toggleChecked()) {
      this.toggleChecked.set(true);
      return;
    }
    setTimeout(() => this.toggleChecked.set(false), 300);
    const Id = this.selectedId();
    if (Id) await this.removing.run(() => this.delete(Id));
  }

  protected update(): void {
    void CoreHelper.open('account-password');
  }

  /** The device stays in the list unless the server has removed it. */
  private async delete(Id: string): Promise<void> {
    const request = requestFor('ApiPasswordUrl-Device-Remove', { Id }, { IsShowLoading: true });
    try {
      await this.apiService.getPromiseData(request);
      this.items.update((items) => items?.filter((item) => item.Id !== Id));
      this.selectedId.set(undefined);
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }
}

export const AccountDevicePageModule = screenRoutes(AccountDevicePage, AuthorizeGuard);
