/*
 * Edits a product that is held as one record in a signal. A change of a field, price or detail
 * builds a new record and passes it to edit, which also notes that leaving must ask. The product
 * comes from the list, the address or the server, or else starts empty. Settings and currencies
 * load beside it and may answer in any order, so extensions and tag chips are filled in after
 * whichever load comes last. A successful save clears the note of changes and goes back.
 */
import { Component, computed, inject, signal, TemplateRef, viewChild } from '@angular/core';
import { addIcons } from 'ionicons';
import { addOutline, trashOutline } from 'ionicons/icons';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import type { SelectItem } from '~/core/company/company.records';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import type { CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { StorageService } from '~/core/storage/storage.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { AddModifyComponent, type AddModifyItem } from '../add-modify/add-modify.component';
import { BpmApiService } from '../bpm-api.service';
import type { BpmPrice, BpmSettings, CategoryEntity } from '../bpm-records';
import type { CategoryPickerComponent } from '../category-picker/category-picker.component';
import {
  completed,
  namesOf,
  newProduct,
  type ProductDetail,
  type ProductEntity,
  productToModify,
  withCategory,
  withExtensions,
} from '../product';
import { markedTags, type TagChip, TagStripComponent, toggleTag } from '../tag-strip.component';

addIcons({ addOutline, trashOutline });

/** A new product, or the one that the list of products hands over. */
@Component({
  selector: 'app-bpm-product-addmodify',
  imports: [AddModifyComponent, BackButtonComponent, Ionic, TagStripComponent],
  templateUrl: './bpm-product-addmodify.page.html',
  styles: `
    .detail {
      width: 100%;
    }
  `,
})
export class BpmProductAddmodifyPage implements CanComponentDeactivate {
  private readonly bpmApiService = inject(BpmApiService);
  private readonly overlays = inject(Overlays);
  private readonly storage = inject(StorageService);
  private readonly back = viewChild.required(BackButtonComponent);
  private readonly prices = viewChild<TemplateRef<unknown>>('prices');
  private readonly details = viewChild<TemplateRef<unknown>>('details');
  private readonly marks = viewChild<TemplateRef<unknown>>('marks');
  /** By the user: then every way out asks. */
  private readonly isChanged = signal(false);

  protected readonly rules = 'Torvane.Domain.Entities.Product.ProductEntity';
  protected readonly saving = new SingleRun();
  protected readonly product = signal<ProductEntity>(newProduct());
  /**
   * True until a product is handed over or an id is given; save chooses between adding and
   * modifying by it.
   */
  protected readonly isAdd = signal(true);
  protected readonly bpm = signal<BpmSettings | null>(null);
  protected readonly currencies = signal<readonly SelectItem[]>([]);
  protected readonly tags = signal<readonly TagChip[] | undefined>(undefined);

  /**
   * Computed, because three entries carry templates from this page's own view. These are undefined
   * until the view exists, and then the list is built anew.
   */
  protected readonly items = computed((): AddModifyItem[] => [
    { label: '名称型号', type: 'text', objPro: 'Name' },
    {
      label: '产品状态',
      type: 'select',
      objPro: 'Status',
      selectDataList: [
        { text: '正常销售', value: '1' },
        { text: '停止销售', value: '2' },
      ],
    },
    { label: '销售价', type: 'number', objPro: 'Price' },
    { label: '币种', type: 'tpmRef', objPro: 'Prices', tplRef: this.prices() },
    { label: '成本价', type: 'number', objPro: 'Cost' },
    { label: '起订量', type: 'number', objPro: 'Moq' },
    { label: '包装说明', type: 'textarea', objPro: 'Package' },
    { label: '描述', type: 'textarea', objPro: 'Description' },
    { label: '备注', type: 'textarea', objPro: 'Remark' },
    { label: '其他信息', type: 'tpmRef', objPro: 'ProductDetails', tplRef: this.details() },
    { label: '分类', type: 'openmodal', objPro: 'Category.Name' },
    { label: '', type: 'file', objPro: 'file' },
    { label: '', type: 'tpmRef', objPro: 'Tag', tplRef: this.marks() },
  ]);

  constructor() {
    entered(({ id, data }, why) => {
      // Only a newly created page takes a product. Coming back to it must not replace what the
      // user has edited.
      if (why !== 'created') return;
      // A product that was handed over is used without asking the server. With only an id it is
      // loaded, and with neither the form stays a new product.
      const product = handedOver(id, data);
      if (product) {
        this.isAdd.set(false);
        this.product.set(productToModify(product));
      } else if (id) {
        void this.loadProduct(id);
      }
    });
    void this.loadSettings();
    void this.loadCurrencies();
  }

  /**
   * An arrow function, so it can be handed on without losing this. Until the settings have brought
   * the tags, undefined is passed on in place of the marks.
   */
  protected readonly complete = (product: ProductEntity): ProductEntity => {
    const tags = this.tags();
    return completed(product, tags && markedTags(tags));
  };

  protected async chooseCategory(): Promise<void> {
    const category = await this.overlays.modal<CategoryPickerComponent, CategoryEntity>(
      import('../category-picker/category-picker.component').then(
        (file) => file.CategoryPickerComponent,
      ),
    );
    // The record is read after the picker has closed, so the category is put into its present
    // state. Without a choice nothing changes.
    if (category) this.edit(withCategory(this.product(), category));
  }

  protected edit(product: ProductEntity): void {
    this.isChanged.set(true);
    this.product.set(product);
  }

  /** A product has one price in each. */
  protected currenciesFor(own?: BpmPrice): readonly SelectItem[] {
    // The price is told from the others by identity, so own must be the object in the present
    // record and not a copy. With USD and EUR both in use, the USD price is offered USD alone, and
    // a call without own is offered nothing.
    const others = this.product().Prices.filter((price) => price !== own);
    return this.currencies().filter(({ Value }) => !others.some(({ Name }) => Name === Value));
  }

  protected async addPrice(): Promise<void> {
    if (!this.currencies().length) {
      // The load in the constructor fails silently. This second try is the user's own wish, so
      // here the reason is told.
      await this.loadCurrencies((failure) => CoreHelper.alert(CoreHelper.reasonOf(failure)));
    }
    // Takes the first currency that is still free. If there is none, Name is '' and save will ask
    // for it.
    const Name = this.currenciesFor()[0]?.Value ?? '';
    this.setPrices([...this.product().Prices, { Name, Price: '' }]);
  }

  /**
   * Finds the price by identity and puts a changed copy in its place. The old object matches
   * nothing afterwards, so a further change must start from the price now in the record.
   */
  protected setPrice(changed: BpmPrice, change: Partial<BpmPrice>): void {
    this.setPrices(
      this.product().Prices.map((price) => (price === changed ? { ...price, ...change } : price)),
    );
  }

  protected async removePrice(removed: BpmPrice): Promise<void> {
    if (!this.bpm()) {
      // Without settings the right is unknown, so they are asked for once more, this time with the
      // reason told if that fails.
      await this.loadSettings((failure) => CoreHelper.alert(CoreHelper.reasonOf(failure)));
    }
    const bpm = this.bpm();
    if (!bpm) return; // whether he may is not known
    if (bpm.HasInternationalOrder)
      this.setPrices(this.product().Prices.filter((price) => price !== removed));
    else void CoreHelper.alert('当前账号不能删除');
  }

  /**
   * The new entry has neither name nor content, so removeDetail drops it again without a question.
   */
  protected addDetail(): void {
    this.setDetails([...this.product().ProductDetails, {}]);
  }

  protected setDetail(changed: ProductDetail, change: ProductDetail): void {
    this.setDetails(
      this.product().ProductDetails.map((one) => (one === changed ? { ...one, ...change } : one)),
    );
  }

  protected async removeDetail(removed: ProductDetail): Promise<void> {
    const isEmpty = !removed.Name && !removed.Content;
    if (!isEmpty && !(await CoreHelper.alert('确定删除?', true, '确定', '取消'))) return;
    this.setDetails(this.product().ProductDetails.filter((one) => one !== removed));
  }

  /**
   * The marks live in the chips and not in the record, so edit is not involved and the change is
   * noted here.
   */
  protected mark(name: string): void {
    this.isChanged.set(true);
    this.tags.update((tags) => toggleTag(tags ?? [], name));
  }

  /**
   * An unchanged form is left without a question. Otherwise only a truthy answer lets the user go;
   * a missing one counts as staying.
   */
  async canDeactivate(): Promise<boolean> {
    return !this.isChanged() || !!(await CoreHelper.alert('是否放弃？', true, '是', '否'));
  }

  protected async leave(): Promise<void> {
    this.isChanged.set(true); // "取消" always asks
    await this.back().popToPrePage();
  }

  protected async save(): Promise<void> {
    // Only the first unfinished price is told. { Name: 'USD', Price: '' } asks for the price; if
    // the currency is missing too, that is asked for first. The amount is compared with '', so 0
    // passes.
    const unfinished = this.product().Prices.find(({ Name, Price }) => !Name || Price === '');
    if (unfinished) return void CoreHelper.alert(unfinished.Name ? '请输入价格' : '请选币种');
    await this.saving.run(async () => {
      try {
        if (this.isAdd()) await this.bpmApiService.addProduct(this.product());
        else await this.bpmApiService.modifyProductDetail(this.product());
      } catch (failure) {
        void CoreHelper.alert(CoreHelper.reasonOf(failure));
        // Ends the run before the toast: the page stays open with its input, and isChanged keeps
        // its value.
        return;
      }
      void CoreHelper.toast('操作成功');
      // Must come before going back, or canDeactivate would ask whether to give up changes that
      // are already saved.
      this.isChanged.set(false);
      await this.back().popToPrePage();
    });
  }

  private setPrices(Prices: readonly BpmPrice[]): void {
    this.edit({ ...this.product(), Prices });
  }

  private setDetails(ProductDetails: readonly ProductDetail[]): void {
    this.edit({ ...this.product(), ProductDetails });
  }

  /** After a reload of the page nothing is handed over any more. */
  private async loadProduct(id: string): Promise<void> {
    this.isAdd.set(false);
    try {
      const product = await this.bpmApiService.getProductDetail(id);
      // An empty answer goes the way of a failure: the catch below shows an alert, waits for it
      // and leaves the page.
      if (!product) throw '';
      // If the settings came first, bpm holds them and the extensions are added here. If not, it
      // is still null, and loadSettings adds them once they arrive.
      this.product.set(withExtensions(productToModify(product), this.bpm()));
      this.markTags();
    } catch (failure) {
      await CoreHelper.alert(CoreHelper.reasonOf(failure));
      await this.back().popToPrePage();
    }
  }

  /** Without them the product can be edited all the same. */
  private async loadSettings(tell: (failure: unknown) => unknown = () => null): Promise<void> {
    // A failure is passed to tell, which does nothing unless the caller gives its own, and then
    // counts as no settings. Those already held stay.
    const settings = await this.bpmApiService.getBpm().catch(async (failure) => {
      await tell(failure);
      return null;
    });
    if (!settings) return;
    this.bpm.set(settings);
    this.product.update((product) => withExtensions(product, settings));
    this.markTags();
  }

  /**
   * Makes a chip for each tag in the settings and selects those the product has: with 甲 and 乙 in
   * the settings and a product tagged 乙, only 乙 is selected. Without settings the chips stay
   * undefined.
   */
  private markTags(): void {
    const settings = this.bpm();
    if (!settings) return;
    const marked = namesOf(this.product().Tag);
    const names = namesOf(settings.ProductTag);
    this.tags.set(names.map((name) => ({ name, selected: marked.includes(name) })));
  }

  /** Those of last time serve until the server has answered. */
  private async loadCurrencies(tell: (failure: unknown) => unknown = () => null): Promise<void> {
    const key = StorageKeys.currencies;
    const held = await this.storage.get<SelectItem[]>(key, []);
    // Stored currencies are used only while none are there, so they cannot push out a list that is
    // already in use.
    if (held.length && !this.currencies().length) this.currencies.set(held);
    try {
      const currencies = await this.bpmApiService.getCurrency();
      // An empty answer changes neither the list in use nor the stored one.
      if (!currencies.length) return;
      this.currencies.set(currencies);
      // The new list is already in use, so a failure to store it is only logged and does not reach
      // tell.
      await this.storage.set(key, currencies).catch(console.error);
    } catch (failure) {
      await tell(failure);
    }
  }
}

/** The product from the list, or from the address. */
function handedOver(id?: string, data?: string): ProductEntity | undefined {
  // What the route holds is taken only if its Id is the one asked for, so another product is not
  // edited by mistake. Otherwise data is read as JSON; if it is missing or cannot be parsed, the
  // result is undefined and the page turns to the id.
  const product = CoreHelper.getRouteData<ProductEntity>();
  if (id && product?.Id === id) return product;
  try {
    return data ? (JSON.parse(data) as ProductEntity) : undefined;
  } catch {
    return undefined;
  }
}

export const BpmProductAddmodifyPageModule = screenRoutes(BpmProductAddmodifyPage);
