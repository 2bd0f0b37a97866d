/*
 * Asks for the user's addresses in pages but shows the collection that MemberService holds, so
 * changes made there appear without a new request. A first entry reads title, selection mode and
 * goPath from the query and restarts the pages, while a return just drops what has been deleted.
 * Tapping an address hands it to MemberService, and in selection mode also goes back. The editor
 * receives goPath along with the address or the wish to add one.
 */
import { Directive, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { createOutline } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { PagedList } from '~/core/load/paged-list';
import { SingleRun } from '~/core/load/single-run';
import type { AddressEntity } from '~/core/member/member-records';
import { MemberService } from '~/core/member/member.service';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { wechatAddresses } from './wechat-address';

addIcons({ createOutline });

export const addressListParts = [BackButtonComponent, Ionic, LoadMoreComponent];

/** Where the user has goods sent to. An order lets him choose one of these addresses. */
@Directive()
export abstract class AddressListBase {
  private readonly memberService = inject(MemberService);
  private readonly importWechatAddress = wechatAddresses();
  private readonly backButton = viewChild.required(BackButtonComponent);
  /**
   * Shared by choosing, editing, adding and the import from WeChat, so these steps all go through
   * the same runner.
   */
  private readonly step = new SingleRun();

  /** The screen that adds and edits. */
  protected abstract readonly editor: string;
  protected readonly title = signal('收货地址');
  protected readonly isSelectAddress = signal(false);
  /** Where an address that is chosen by saving it is used. */
  private readonly goPath = signal('');
  protected readonly isWechatMini = CoreHelper.isWechatMini();
  protected readonly addresses = toSignal(this.memberService.getAddressSource(), {
    initialValue: [],
  });
  /** Asks for the pages; what shows is what the service holds of them. */
  protected readonly pages = new PagedList<AddressEntity>({
    pageSize: 20,
    fetch: async (PageIndex) => {
      const reply = await firstValueFrom(this.memberService.getAddressList({ PageIndex }));
      // A refusal has to fail the page; returned as an empty list it would look like the end of
      // the addresses.
      if (!reply.Status) throw reply.Message;
      return reply.Data ?? [];
    },
  });

  constructor() {
    entered((query, why) => {
      // Title, mode and loaded pages stay as they are on a return.
      if (why === 'returned') return this.dropDeleted();
      this.title.set(query['title'] || '收货地址');
      this.isSelectAddress.set(query['select-address'] === 'true');
      // Relies on the mode set just above: outside selection mode goPath stays empty, whatever the
      // query says.
      this.goPath.set((this.isSelectAddress() && query['goPath']) || '');
      void this.open(query['data'] === 'onAdd');
    });
  }

  protected onAddressClick(address: AddressEntity): void {
    // Set before going back, so that the page behind already finds the choice.
    this.memberService.setSelectedAddress(address);
    if (this.isSelectAddress()) void this.step.run(() => this.backButton().popToPrePage());
  }

  protected onEdit({ Id }: AddressEntity, event: Event): void {
    // Keeps the click from reaching enclosing elements, whose own click handlers would run as
    // well.
    event.stopPropagation();
    void this.step.run(() => this.edit({ addressId: Id }));
  }

  protected onAdd(): void {
    void this.step.run(() => this.edit(this.newAddress()));
  }

  protected async onAddFromWechatMini(): Promise<void> {
    try {
      const address = await this.step.run(this.importWechatAddress);
      if (address) void CoreHelper.alert('添加成功');
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  private edit(query: object): Promise<unknown> {
    const goPath = this.goPath();
    // An empty goPath is left out of the query, and the editor reads a missing one as empty.
    return CoreHelper.open(this.editor, { ...query, ...(goPath && { goPath }) });
  }

  /** Those that the editor has deleted: the pages still to come have moved up. */
  private dropDeleted(): void {
    const isGone = ({ Id }: AddressEntity) => !this.memberService.findAddress(Id);
    // With pages of 20, deleting two addresses of the first page moves numbers 21 and 22 onto it,
    // and a plain request for page 2 would skip them.
    if (this.pages.items().some(isGone)) void this.pages.remove(isGone);
  }

  private newAddress() {
    // The first address is proposed as the default one; the editor compares this value with the
    // text 'true'.
    return { data: 'onAdd', isDefault: !this.addresses().length };
  }

  /** An order without any address has the first one added at once, in place of this list. */
  private async open(isAdding: boolean): Promise<void> {
    const isHere = stillHere();
    const goPath = this.goPath();
    await this.pages.restart();
    // Checked after the restart, since until then an empty list does not yet mean that the user
    // has no address.
    if (!isHere() || !isAdding || !goPath || this.addresses().length) return;
    await CoreHelper.go(CoreHelper.getRoutePath(this.editor), {
      queryParams: { ...this.newAddress(), goPath },
      replaceUrl: true,
    });
  }
}
