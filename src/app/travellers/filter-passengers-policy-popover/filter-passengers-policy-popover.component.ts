import { Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { PopoverController } from '@ionic/angular/popover-controller';
import type { Observable } from 'rxjs';
import { HrService } from '~/core/company/hr.service';
import { Ionic } from '~/core/ionic';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';

/**
 * Whose policy filters a list. Closes with a copy of that traveller, or with "isUnFilterPolicy"; the
 * booking's own entries stay as they are until the opener applies it.
 */
@Component({
  selector: 'app-filter-passengers-policy-popover',
  imports: [HiddenNumberPipe, Ionic],
  templateUrl: './filter-passengers-policy-popover.component.html',
  styles: `
    :host {
      display: block;
      background: var(--ion-background-color);
    }
  `,
})
export class FilterPassengersPolicyPopoverComponent implements OnInit {
  private readonly hrService = inject(HrService);
  private readonly popovers = inject(PopoverController);
  private readonly destroyRef = inject(DestroyRef);

  readonly bookInfos$ = input.required<Observable<readonly TravellerEntry[]>>();

  protected readonly bookInfos = signal<readonly TravellerEntry[]>([]);
  /** Whose policy filters; empty for nobody's. */
  protected readonly filterId = signal('');
  /** The traveller that the popover closes with. */
  private readonly selectedId = signal('');
  private readonly selectedItem = computed(() =>
    this.bookInfos().find(({ id }) => id === this.selectedId()),
  );

  async ngOnInit(): Promise<void> {
    const isSelf = await this.hrService.isSelfBookType().catch(() => false);
    this.bookInfos$()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((all) => this.show(isSelf ? all.slice(0, 1) : all, isSelf));
  }

  protected choose(id: string): void {
    this.filterId.set(id);
    if (id) this.selectedId.set(id);
  }

  protected confirm(): void {
    const chosen = this.selectedItem();
    const isFilterPolicy = !!this.filterId();
    const none = isFilterPolicy ? undefined : 'isUnFilterPolicy';
    void this.popovers.dismiss(chosen ? { ...chosen, isFilterPolicy } : none);
  }

  private show(list: readonly TravellerEntry[], isSelf: boolean): void {
    this.bookInfos.set(list);
    this.filterId.set(list.find((one) => one.isFilterPolicy)?.id ?? '');
    const reselected = list.find((one) => one.isReselect);
    if (isSelf || list.length === 1) this.selectedId.set(list[0]?.id ?? '');
    else if (reselected) this.choose(reselected.id);
  }
}
