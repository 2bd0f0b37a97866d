import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import type { WorkbenchGroup, WorkbenchItem } from '~/core/company/company.records';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';

/** Where a home's menu comes from. */
export interface MenuSource {
  getWorkbenches(): Promise<WorkbenchGroup[] | null>;
  /** The held menu when the user changes, perhaps none, then every renewed one. */
  readonly workbenchesUpdatedSource: Observable<WorkbenchGroup[] | null>;
}

/** The menu of a home and the labels on its icons. For the fields of screens. */
export class WorkbenchMenu {
  private readonly hrService = inject(HrService);
  private readonly labels = signal<ReadonlyMap<string, string>>(new Map());
  private turn = 0;

  /** Nothing while the first one loads. */
  readonly groups = signal<readonly WorkbenchGroup[] | undefined>(undefined);
  readonly failure = signal('');

  constructor(private readonly source: MenuSource) {
    source.workbenchesUpdatedSource.pipe(takeUntilDestroyed()).subscribe((menu) => {
      if (menu?.length) this.show(menu);
      else void this.load();
    });
    inject(DestroyRef).onDestroy(() => this.turn++);
  }

  readonly labelOf = (item: WorkbenchItem): string => this.labels().get(labelAddress(item)) ?? '';

  /** Asks anew for the labels, such as how many tasks wait, and for the menu when that has failed. */
  refresh(): void {
    void (this.failure() ? this.load() : this.loadLabels());
  }

  private async loadLabels(): Promise<void> {
    const items = (this.groups() ?? []).flatMap(({ Value }) => Value);
    const addresses = new Set(items.map(labelAddress).filter((address) => address));
    await Promise.all(
      [...addresses].map(async (address) => {
        const { label = '' } = await this.hrService
          .getUrlData(address)
          .catch(() => ({ label: '' }));
        this.labels.update((labels) => new Map(labels).set(address, label));
      }),
    );
  }

  private show(menu: readonly WorkbenchGroup[]): void {
    if (menu === this.groups()) return; // asked for here, and told of as renewed
    this.turn++;
    this.failure.set('');
    this.groups.set(menu);
    void this.loadLabels();
  }

  private async load(): Promise<void> {
    const turn = ++this.turn;
    this.failure.set('');
    this.groups.set(undefined);
    try {
      const menu = await this.source.getWorkbenches();
      if (turn === this.turn) this.show(menu ?? []);
    } catch (failure) {
      if (turn !== this.turn) return;
      this.failure.set(CoreHelper.reasonOf(failure));
      this.groups.set([]);
    }
  }
}

/** Where an item's label comes from: a parameter of its address. */
const labelAddress = ({ Url }: WorkbenchItem): string =>
  Url?.url?.toLowerCase().includes('dataurl')
    ? CoreHelper.getValueFromQueryString('dataUrl', Url.url)
    : '';
