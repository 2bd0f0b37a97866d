import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { chevronForward, listOutline, repeatOutline } from 'ionicons/icons';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import type { OrganizationEntity } from '~/core/company/company.records';
import { HrInvitations } from '~/core/company/hr-invitations';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { StorageService } from '~/core/storage/storage.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { TreeCallbacks, TreeMode } from '~/widgets/tree/tree-node';
import { TreeViewComponent } from '~/widgets/tree/tree-view.component';
import { DepartmentStore } from './department-store';
import { childrenOf, findRoot, pathTo, treeItemOf } from './department-tree';

addIcons({ chevronForward, listOutline, repeatOutline });

/** Chooses a department, level by level or in a tree; closes with it. */
@Component({
  selector: 'app-organization',
  imports: [BackButtonComponent, Ionic, OrComponent, RefresherComponent, TreeViewComponent],
  templateUrl: './organization.component.html',
  styleUrl: './organization.component.css',
})
export class OrganizationComponent implements OnInit {
  private readonly store = inject(DepartmentStore);
  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalController);
  private readonly invitations = inject(HrInvitations);

  /** The company that invites somebody: its departments come level by level, and are not kept. */
  readonly hrId = input<string>();

  protected readonly isTreeMode = signal(false);
  protected readonly isLoading = signal(true);
  protected readonly message = signal('');
  protected readonly keyword = signal('');
  private readonly departments = signal<readonly OrganizationEntity[]>([]);
  /** The department whose level is open; the topmost at first. */
  private readonly opened = signal<OrganizationEntity | undefined>(undefined);

  private readonly root = computed(() => findRoot(this.departments()));
  protected readonly path = computed(() => {
    const opened = this.opened();
    const root = this.root();
    return !opened || opened.Id === root?.Id
      ? [root].filter((one) => !!one)
      : pathTo(opened, this.departments());
  });
  protected readonly rows = computed(() => {
    const keyword = this.keyword();
    const level = this.opened() ?? this.root();
    const below = level ? childrenOf(level, this.departments()) : [];
    const searched = this.hrId() ? below : this.departments();
    return keyword ? searched.filter(({ Name }) => Name?.includes(keyword)) : below;
  });
  private readonly parents = computed(
    () => new Set(this.departments().map(({ Parent }) => Parent?.Id)),
  );
  protected readonly treeItems = computed(() => this.departments().map(treeItemOf));

  protected readonly treeOptions = { mode: TreeMode.NoSelect };
  protected readonly treeCallbacks: TreeCallbacks<OrganizationEntity> = {
    nameClick: ({ item }) => item && this.choose(item),
  };

  protected readonly leave = (): Promise<boolean> => this.modals.dismiss();

  async ngOnInit(): Promise<void> {
    if (!this.hrId())
      this.isTreeMode.set(!!(await this.storage.get<boolean>(StorageKeys.departmentsAsTree)));
    await this.load();
  }

  protected async refresh(event: RefresherCustomEvent): Promise<void> {
    await this.load(true);
    await event.target.complete();
  }

  protected search(text: string | null | undefined): void {
    this.keyword.set(text?.trim() ?? '');
    if (!this.hrId()) this.opened.set(undefined);
  }

  protected open(department: OrganizationEntity): void {
    this.keyword.set('');
    this.opened.set(department);
    if (this.hrId()) void this.load();
  }

  protected readonly hasChildren = ({ Id }: OrganizationEntity): boolean =>
    !!this.hrId() || this.parents().has(Id);

  protected choose(department: OrganizationEntity): void {
    void this.modals.dismiss(department);
  }

  protected async changeMode(): Promise<void> {
    this.isTreeMode.update((isTree) => !isTree);
    await this.storage.set(StorageKeys.departmentsAsTree, this.isTreeMode());
    await this.load();
  }

  protected async load(isFresh = false): Promise<void> {
    this.isLoading.set(true);
    this.message.set('');
    try {
      const hrId = this.hrId();
      if (hrId) await this.loadLevel(hrId);
      else this.departments.set(await this.store.load(isFresh));
    } catch (failure) {
      this.message.set(CoreHelper.reasonOf(failure));
    } finally {
      this.isLoading.set(false);
    }
  }

  private async loadLevel(hrId: string): Promise<void> {
    const parent = this.opened() ?? { Id: '', Name: '部门' };
    const level = await this.invitations.getOrganization({ parentId: parent.Id, hrId });
    const below = level.map((one) => ({ ...one, Parent: parent }));
    const others = this.departments().filter(({ Parent }) => Parent?.Id !== parent.Id);
    this.departments.set([...others, ...below]);
  }
}
