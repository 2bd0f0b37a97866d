import { Directive, inject, signal, viewChild } from '@angular/core';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonList } from '@ionic/angular/ion-list';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { codePage, markAsked, OUTSIDE_ACCOUNT, takeAsked } from './outside-accounts';

interface Binding {
  Id: string;
  Name: string;
}

/** What stands for the user in the other program. */
export interface BindingCode {
  Code?: string;
  SdkType?: 'App' | 'Mini';
  NickName?: string;
}

export const outsideAccountImports = [
  BackButtonComponent,
  Ionic,
  IonItemOption,
  IonItemOptions,
  IonItemSliding,
  OrComponent,
];

/** How long a row takes to slide shut. */
const closingTime = 300;

/**
 * Lists the user's accounts of another program, binds and removes them. To bind one, the web view leaves
 * for the backend's page, which opens the app again with a code.
 */
@Directive()
export abstract class OutsideAccountPage {
  private readonly apiService = inject(ApiService);
  protected readonly account = inject(OUTSIDE_ACCOUNT);

  private readonly list = viewChild.required(IonList);

  protected readonly appName = CoreHelper.CONFIG.appTitle;
  protected readonly items = signal<readonly Binding[]>([]);
  /** The rows show their delete buttons. */
  protected readonly toggleChecked = signal(false);
  protected readonly isShowBindButton = signal(false);
  /** Tells the user where to bind an account while there is none. */
  protected readonly hasHint: boolean = true;
  /** Another way back than to the screen before. */
  protected readonly back?: () => void;

  constructor() {
    entered(() => {
      void this.load();
      void this.useStartCode();
    });
    void this.offerBinding();
  }

  protected async bind(): Promise<void> {
    markAsked(this.account.route);
    CoreHelper.redirect(codePage(this.account));
  }

  protected async delete({ Id }: Binding): Promise<void> {
    if (await this.change('Remove', { Id })) {
      this.items.update((items) => items.filter((item) => item.Id !== Id));
    }
  }

  protected async toggleDeleteButton(): Promise<void> {
    await this.list().closeSlidingItems();
    if (!this.toggleChecked()) this.toggleChecked.set(true);
    else setTimeout(() => this.toggleChecked.set(false), closingTime);
  }

  protected async bindCode(code: BindingCode): Promise<void> {
    if (await this.change('Bind', code)) await this.load();
  }

  /** The code that the app was started with; the parameters that brought it are used up. */
  protected takeStartCode(): BindingCode | undefined {
    const { codeKey } = this.account;
    const Code = CoreHelper.getQueryParamers()[codeKey];
    CoreHelper.removeQueryParamers(codeKey);
    return Code ? { Code } : undefined;
  }

  private async useStartCode(): Promise<void> {
    const { name, route } = this.account;
    const isAsked = takeAsked(route);
    if (CoreHelper.getQueryParamers()['path'] !== route) return;
    const code = this.takeStartCode();
    if (!code) return;
    // A link from a stranger would bind his account, which could then log in as the user.
    if (isAsked || (await CoreHelper.ask(`是否将此${name}账号绑定到您的账号？`))) {
      await this.bindCode(code);
    }
  }

  private async offerBinding(): Promise<void> {
    const settings = await this.apiService.getAppConfig().catch(() => undefined);
    this.isShowBindButton.set(this.account.isOffered(settings));
  }

  private async load(): Promise<void> {
    const request = requestFor(this.method('List'));
    try {
      this.items.set((await this.apiService.getPromiseData<Binding[] | null>(request)) ?? []);
    } catch (failure) {
      console.error(request.Method, failure); // the rows stay
    }
  }

  /** Shows what the backend says to it; true when it is done. */
  private async change(action: 'Bind' | 'Remove', data: object): Promise<boolean> {
    const request = requestFor(this.method(action), data, { IsShowLoading: true });
    try {
      const { Status, Message } = await this.apiService.getPromise(request);
      void CoreHelper.alert(Message);
      return Status;
    } catch (failure) {
      void CoreHelper.alert(failure);
      return false;
    }
  }

  private method(action: string): string {
    return `ApiPasswordUrl-${this.account.kind}-${action}`;
  }
}
