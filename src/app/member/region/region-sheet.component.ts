/*
 * A sheet that leads from province to city to county and closes with the three names. names holds
 * the choice and lists the districts on offer at each level; levels joins the two for the
 * template. Opening walks down the given address, and each choice loads the level below. Both go
 * through load, which drops answers that a later request has overtaken.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { reasonOf } from '~/core/helper/dialogs';
import { Ionic } from '~/core/ionic';
import type { AddressEntity, DistrictEntity } from '~/core/member/member-records';
import { MemberService } from '~/core/member/member.service';

addIcons({ closeOutline });

/** Where an address lies. A few cities have no counties. */
export type Region = Required<Pick<AddressEntity, 'Province' | 'City' | 'County'>>;

type Level = 0 | 1 | 2;
/**
 * The position in this tuple is the level, and names, lists and prompts follow the same order.
 */
const fields = ['Province', 'City', 'County'] as const;

/** Chooses province, city and county; closes with them once they are complete. */
@Component({
  selector: 'app-select-district',
  imports: [Ionic],
  templateUrl: './region-sheet.component.html',
  styleUrl: './region-sheet.component.css',
})
export class RegionSheetComponent {
  private readonly memberService = inject(MemberService);
  private readonly modals = inject(ModalController);

  /** What is chosen so far. */
  readonly address = input<Partial<Region>>({});

  /**
   * A missing part becomes '', so there are three names in any case. A new address replaces what
   * was chosen.
   */
  protected readonly names = linkedSignal(() => fields.map((field) => this.address()[field] ?? ''));
  protected readonly lists = signal<readonly (readonly DistrictEntity[])[]>([[], [], []]);
  protected readonly failure = signal('');
  protected readonly prompts = ['请选择省', '请选择市', '请选择区/县'];
  protected readonly levels = computed(() =>
    this.lists().map((districts, level) => ({ districts, name: this.names()[level]! })),
  );
  /** The list that each level waits for: a later choice replaces it. */
  private readonly asked = signal<DistrictEntity['Id'] | undefined>(undefined);

  constructor() {
    void this.open();
  }

  protected async choose(level: number, district: DistrictEntity): Promise<void> {
    // Names above the level stay and those below are cleared, since they belong to the former
    // choice: 江苏 at level 0 turns 浙江, 杭州, 西湖区 into 江苏 and two empty names.
    const names = this.names().map((name, i) =>
      i < level ? name : i === level ? district.Name : '',
    );
    this.names.set(names);
    if (level === 2) return this.close();
    const below = await this.load((level + 1) as Level, district.Id);
    // Just an empty answer closes the sheet. undefined means that the load failed or was
    // overtaken, and then the sheet has to stay open.
    if (below && !below.length && level === 1) await this.close(); // a city without counties
  }

  /**
   * Follows the names down level by level, as each list needs the Id of the district above. For
   * 浙江/杭州 it loads provinces, cities and counties, and stops there for want of a county. names is
   * first read after an await, because the constructor runs before the address is set.
   */
  protected async open(): Promise<void> {
    let parent: DistrictEntity['Id'] | undefined = 0;
    for (const level of [0, 1, 2] as const) {
      const districts: readonly DistrictEntity[] | undefined = await this.load(level, parent!);
      parent = districts?.find(({ Name }) => Name === this.names()[level])?.Id;
      // Compares with undefined instead of testing for a falsy value, as 0 is a proper Id here:
      // the provinces hang under it. A failed or overtaken load ends the walk as well.
      if (parent === undefined) return;
    }
  }

  protected leave(): void {
    void this.modals.dismiss();
  }

  /** Nothing when the load failed, or another choice was made meanwhile. */
  private async load(
    level: Level,
    ParentId: DistrictEntity['Id'],
  ): Promise<readonly DistrictEntity[] | undefined> {
    // Remembers the latest request. When 江苏 is tapped while the cities of 浙江 are still loading,
    // the Id no longer matches and the late answer is ignored.
    this.asked.set(ParentId);
    this.failure.set('');
    // Empties this level and those below at once, so nobody can pick a district of the former
    // parent while the new list loads.
    this.lists.update((lists) => lists.map((list, i) => (i < level ? list : [])));
    try {
      const districts = (await this.memberService.getDistrictList({ ParentId })) ?? [];
      if (this.asked() !== ParentId) return undefined;
      this.lists.update((lists) => lists.map((list, i) => (i === level ? districts : list)));
      return districts;
    } catch (failure) {
      // The failure of an overtaken request is no news to the user, who is already waiting for
      // another list.
      if (this.asked() === ParentId) this.failure.set(reasonOf(failure));
      return undefined;
    }
  }

  private async close(): Promise<void> {
    // The cast holds because names is built from the three fields and keeps that length. For a
    // city without counties, County is ''.
    const [Province, City, County] = this.names() as [string, string, string];
    await this.modals.dismiss({ Province, City, County } satisfies Region);
  }
}
