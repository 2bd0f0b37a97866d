import { Directive, inject, input, OnInit, signal } from '@angular/core';
import type { InfiniteScrollCustomEvent, RefresherCustomEvent } from '@ionic/angular';
import { Places } from '~/core/company/places';
import { Ionic } from '~/core/ionic';
import type { CountryEntity } from '~/core/records/places';
import { PagedRows } from '~/pickers/places/paged-rows';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';

export const countryListImports = [Ionic, BackButtonComponent, OrComponent, RefresherComponent];

/** More than a screen holds: a list that fits asks for no further page. */
const pageSize = 30;

const englishNames = new Intl.DisplayNames('en', { type: 'region' });

/** "Germany", as English users read it in the list: the records have Chinese names only. */
const englishName = (code = ''): string | undefined =>
  /^[a-z]{2}$/i.test(code) ? englishNames.of(code.toUpperCase()) : undefined;

/** Lets the user choose a country from a long list. */
@Directive()
export abstract class CountryListBase implements OnInit {
  private readonly places = inject(Places);

  readonly title = input('');

  protected readonly keyword = signal('');
  protected readonly loading = signal(false);
  protected readonly found = new PagedRows<CountryEntity>(
    (keyword) => this.find(keyword),
    pageSize,
  );
  protected readonly pullingText?: string;
  protected readonly back = (): void => this.close();
  private readonly countries = signal<readonly CountryEntity[]>([]);

  ngOnInit(): void {
    void this.restart('');
  }

  /** Ends the choice, without a country when the user goes back. */
  protected abstract close(country?: CountryEntity): void;

  protected load(): Promise<readonly CountryEntity[]> {
    return this.places.getCountries();
  }

  /** `wanted` is trimmed and in lower case. */
  protected matches({ Name, Code }: CountryEntity, wanted: string): boolean {
    return [Name, Code, englishName(Code)].some((text) => text?.toLowerCase().includes(wanted));
  }

  protected async restart(keyword: string): Promise<void> {
    this.keyword.set(keyword);
    if (!this.countries().length) {
      this.loading.set(true);
      this.countries.set(await this.load().catch(() => []));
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

  private find(keyword: string): readonly CountryEntity[] {
    const wanted = keyword.trim().toLowerCase();
    return this.countries().filter((country) => this.matches(country, wanted));
  }
}
