import { Directive, inject, signal, viewChild } from '@angular/core';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { Ionic } from '~/core/ionic';
import { keywordList } from '~/core/load/filtered-list';
import { LangService } from '~/core/language/lang.service';
import { entered } from '~/core/screen/entered';
import { screenExit } from '~/core/screen/screen-exit';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import type { HotelTextItem } from '../model/hotel-records';
import type { HotelKeyword } from '../model/search-hotel-model';

/** What the shared template places. */
export const searchtextImports = [
  BackButtonComponent,
  Ionic,
  IonRefresherContent,
  LoadMoreComponent,
  OrComponent,
  RefresherComponent,
];

/** The search that a keyword narrows. */
export interface KeywordSearch {
  /** One page of what a text names, from 0. */
  searchHotelByText(keyword: string, page: number): Promise<HotelTextItem[]>;
  narrowBy(searchText: HotelKeyword): void;
}

/** The screen slides in before the keyboard opens. */
const slideTime = 300;

/** Hotels and places of the city that is searched, by name. The choice narrows the list behind. */
@Directive()
export abstract class HotelSearchtextBase {
  private readonly service = this.injectService();
  private readonly searchbar = viewChild(IonSearchbar);

  protected readonly placeholder: string = '搜索';
  /** Without a button only the keyboard confirms what is typed. */
  protected readonly hasConfirm: boolean = true;
  protected readonly config: string = inject(LangService).isCn ? '确定' : 'OK';
  protected readonly searchText = signal('');
  protected readonly results = keywordList<HotelTextItem>(
    (keyword, page) => this.service.searchHotelByText(keyword.trim(), page),
    20,
  );
  protected readonly waiting = Array.from({ length: 15 }, (_, row) => row);
  private readonly leave = screenExit(signal(false));

  constructor() {
    entered(({ kw = '' }, why) => {
      if (why !== 'returned') this.type(kw);
      if (why === 'created') setTimeout(() => void this.searchbar()?.setFocus(), slideTime);
    });
  }

  protected abstract injectService(): KeywordSearch;

  protected type(text: string): void {
    this.searchText.set(text);
    void this.results.set({ keyword: text });
  }

  protected onSelect(chosen?: HotelTextItem): void {
    const Text = this.searchbar()?.value ?? ''; // it tells of what is typed a moment later
    this.service.narrowBy(chosen ?? this.named(Text) ?? { Text });
    void this.leave();
  }

  /** A typed text that names what was found stands for that. */
  protected named(text: string): HotelTextItem | undefined {
    return this.results.items().find((item) => text && item.Text === text);
  }
}
