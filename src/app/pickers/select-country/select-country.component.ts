import { Component, inject, input, signal } from '@angular/core';
import type { InfiniteScrollCustomEvent, RefresherCustomEvent } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';
import { Places } from '~/core/company/places';
import { Ionic } from '~/core/ionic';
import type { CountryEntity } from '~/core/records/places';
import { PagedRows } from '~/pickers/places/paged-rows';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';

/** What the country picker closes with. */
export interface CountryAnswer {
  requestCode: string;
  /** Missing when the user went back. */
  selectedItem?: CountryEntity;
}

/** Chooses a country, in a modal. */
@Component({
  selector: 'app-select-country',
  imports: [Ionic, BackButtonComponent, OrComponent, RefresherComponent],
  templateUrl: './select-country.component.html',
})
export class SelectCountryComponent {
  private readonly places = inject(Places);
  private readonly modals = inject(ModalController);

  readonly title = input('');
  readonly requestCode = input('');

  protected readonly keyword = signal('');
  protected readonly loading = signal(false);
  protected readonly found = new PagedRows((keyword) => this.find(keyword), 15);
  protected readonly back = (): void => this.close();
  private readonly countries = signal<readonly CountryEntity[]>([]);

  constructor() {
    void this.restart('');
  }

  protected async restart(keyword: string): Promise<void> {
    this.keyword.set(keyword);
    if (!this.countries().length) {
      this.loading.set(true);
      this.countries.set(await this.places.getCountries().catch(() => []));
      this.loading.set(false);
    }
    this.found.restart(this.keyword());
  }

  protected async refresh(event: RefresherCustomEvent): Promise<void> {
    await this.restart('');
    await event.target.complete();
  }

  protected async more(event: InfiniteScrollCustomEvent): Promise<void> {
    this.found.more();
    await event.target.complete();
  }

  protected close(selectedItem?: CountryEntity): void {
    const answer: CountryAnswer = { requestCode: this.requestCode(), selectedItem };
    void this.modals.dismiss(answer);
  }

  private find(keyword: string): readonly CountryEntity[] {
    const wanted = keyword.trim().toLowerCase();
    return this.countries().filter(({ Name, Code }) =>
      [Name, Code].some((text) => text.toLowerCase().includes(wanted)),
    );
  }
}
