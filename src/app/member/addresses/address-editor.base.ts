/*
 * Builds the address on the form from two layers, what was loaded or prefilled and what the user
 * has typed over it. Entering the screen runs read, which sets up both layers from the query and
 * takes back input that an interrupted save left in MemberService. Saving checks the merged
 * address, sends it as new or changed, and then goes back or on to goPath. Subclasses supply the
 * list's path, and one SingleRun is shared by saving and deleting.
 */
import { computed, Directive, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { Params } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { isLoggedIn } from '~/core/identity/roles';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { placeProblem, regionOf } from '~/core/member/addresses';
import type { AddressEntity } from '~/core/member/member-records';
import { MemberService } from '~/core/member/member.service';
import { asMeant } from '~/core/member/typed-document';
import { Overlays } from '~/core/overlays';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { type Region, RegionSheetComponent } from '../region/region-sheet.component';

export const addressEditorParts = [BackButtonComponent, FormsModule, Ionic];

/** Adds, changes or deletes one delivery address. What is typed is a copy until it is saved. */
@Directive()
export abstract class AddressEditorBase {
  private readonly memberService = inject(MemberService);
  private readonly overlays = inject(Overlays);
  private readonly identity = currentIdentity();
  private readonly backButton = viewChild.required(BackButtonComponent);
  private readonly saving = new SingleRun();

  /** Where back leads when nothing lies behind. */
  protected abstract readonly list: string;
  protected readonly isAdd = signal(false);
  /**
   * Empty means that a save goes back to the page before; otherwise the save also selects the
   * address and navigates to this path.
   */
  protected readonly goPath = signal('');
  /** What the form begins with; what the user changes lies over it. */
  private readonly given = signal<AddressEntity>({});
  /**
   * Holds just the changed fields. A name typed while prefill still waits for the member therefore
   * survives when the given layer is filled in later.
   */
  private readonly typed = signal<AddressEntity>({});
  protected readonly address = computed((): AddressEntity => {
    const given = this.given();
    const typed = this.typed();
    const region = regionOf(typed);
    // The street that a new address begins with lies where the user lives.
    const isElsewhere = this.isAdd() && !!region && region !== regionOf(given);
    // The order decides: the blank street hides the prefilled one but yields to a typed one. If
    // the profile lies in region A and the user picks region B, the street is empty until he types
    // one, and picking A again brings the prefilled street back.
    return { ...given, ...(isElsewhere && { Address: '' }), ...typed };
  });
  protected readonly region = computed(() => regionOf(this.address()));
  /** A change needs the address that it is made to: without one nothing is saved or deleted. */
  protected readonly canSend = computed(
    () => !this.saving.running() && (this.isAdd() || !!this.given().Id),
  );

  constructor() {
    // Coming back to this screen must not read again, as that would throw away what has been
    // typed.
    entered((query, why) => why !== 'returned' && void this.read(query));
  }

  protected change(change: Partial<AddressEntity>): void {
    this.typed.update((typed) => ({ ...typed, ...change }));
  }

  protected async onSelectCity(): Promise<void> {
    const region = await this.overlays.modal<RegionSheetComponent, Region>(
      RegionSheetComponent,
      { address: this.address() },
      { cssClass: 'ui-sheet' },
    );
    // A sheet closed without a choice gives nothing, and the region stays as it was.
    if (region) this.change(region);
  }

  protected async onSave(): Promise<void> {
    const problem = this.findProblem();
    if (problem) return void CoreHelper.alert(problem);
    // Noted before the save, so that the catch can tell whether the save itself has set another
    // page to return to after login.
    const wanted = CoreHelper.getToPageAfterAuthorize();
    try {
      await this.saving.run(() => this.save());
    } catch (failure) {
      // Who has been sent to log in comes back to a new form.
      if (CoreHelper.getToPageAfterAuthorize() !== wanted)
        this.memberService.unsavedAddress = { id: this.given().Id, typed: this.typed() };
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  protected async onDelete(): Promise<void> {
    if (!(await CoreHelper.alert('确定删除', true, '确定', '取消'))) return;
    await this.saving.run(async () => {
      // A failed request becomes a reply with a false Status, so the steps below handle it like a
      // refusal by the server.
      const reply = await this.memberService.removeAddress(this.address().Id).catch((failure) => {
        console.error('Address', failure);
        return { Status: false, Message: '' };
      });
      void CoreHelper.alert(reply.Message || (!reply.Status && '操作失败'));
      await this.backButton().popToPrePage();
    });
  }

  /**
   * Gives the first problem found, in the order name, mobile, place. An empty text lets onSave go
   * on.
   */
  private findProblem(): string {
    const address = asMeant(this.address());
    if (!address.Recipient) return '请输入收货人姓名';
    return address.Mobile ? placeProblem(address) : '请输入收货人手机号码';
  }

  private async save(): Promise<void> {
    // Taken before the requests, because the user may leave while they run; the check at the end
    // then keeps him from being pulled to goPath.
    const isHere = stillHere();
    // One object serves the whole save: the Country assigned to a new address is also there when
    // the address is selected below.
    const address = asMeant(this.address());
    if (this.isAdd())
      await this.memberService.addAddress(Object.assign(address, { Country: '中国' }));
    else await this.memberService.modifyAddress(address);
    const goPath = this.goPath();
    if (!goPath) {
      await this.backButton().popToPrePage();
      return;
    }
    // Whoever waits there goes on with this address.
    this.memberService.setSelectedAddress(address);
    if (isHere()) await CoreHelper.navController.navigateBack(goPath);
  }

  private async read({ goPath = '', data, isDefault, addressId }: Params): Promise<void> {
    this.goPath.set(goPath);
    this.isAdd.set(data === 'onAdd');
    const unsaved = this.memberService.unsavedAddress;
    // Cleared at once, so the kept input is offered a single time, even if another address is
    // opened now.
    this.memberService.unsavedAddress = undefined;
    // Compared as text, since the query gives '7' where the record may hold 7. For a new address
    // both sides are missing and match as 'undefined'.
    this.typed.set(unsaved && `${unsaved.id}` === `${addressId}` ? unsaved.typed : {});
    // Without this the address opened before would stay on the form, and canSend would allow
    // changing it, until the new one has loaded.
    this.given.set({});
    try {
      if (this.isAdd()) await this.prefill(isDefault === 'true');
      else this.given.set({ ...(await this.memberService.loadAddress(addressId)) });
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  /** A new address begins with what is known of the user. */
  private async prefill(IsDefault: boolean): Promise<void> {
    if (!isLoggedIn(this.identity())) return;
    // Set before the requests, so the default flag is in place even if the user saves before they
    // answer.
    this.given.set({ IsDefault });
    // Each request catches its own failure, so one that fails does not cost the other's data.
    const [account, member] = await Promise.all([
      this.memberService.getAccount().catch(() => undefined),
      this.memberService.getMember().catch(() => undefined),
    ]);
    const { Province, City, County, Address } = member ?? {};
    // The name comes first from the account, the mobile first from the member; an empty text also
    // falls through to the other source.
    this.given.set({
      IsDefault,
      Recipient: account?.RealName || member?.Nickname,
      Mobile: member?.Mobile || account?.Mobile,
      Province,
      City,
      County,
      Address,
    });
  }
}
