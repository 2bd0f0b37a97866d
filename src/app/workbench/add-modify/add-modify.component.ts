import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  ElementRef,
  inject,
  input,
  model,
  output,
  signal,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { addIcons } from 'ionicons';
import { closeCircle } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { ImgControlComponent } from '~/widgets/img-control/img-control.component';
import { openPictures } from '~/widgets/pictures/open-pictures';
import { ValidatorService } from '~/widgets/validator/validator.service';
import type { ProductFile } from '../product';
import { CustomeKeyboardComponent } from './custome-keyboard.component';
import { typeKey } from './type-key';

addIcons({ closeCircle });

/** One row of the form. */
export interface AddModifyItem {
  readonly label: string;
  readonly type: 'text' | 'number' | 'textarea' | 'select' | 'openmodal' | 'file' | 'tpmRef';
  /** The field of the record, taken literally: "Category.Name" is a key. */
  readonly objPro: string;
  readonly selectDataList?: readonly { readonly text: string; readonly value: string }[];
  /** What stands in place of the row. */
  readonly tplRef?: TemplateRef<unknown>;
}

type Fields = Readonly<Record<string, unknown>>;

/** Edits a record field by field and checks it by the server's rules. Saving is its host's. */
@Component({
  selector: 'app-add-modify',
  imports: [CustomeKeyboardComponent, ImgControlComponent, Ionic, NgTemplateOutlet],
  templateUrl: './add-modify.component.html',
  styleUrl: './add-modify.component.css',
})
export class AddModifyComponent<T extends object> {
  private readonly validatorService = inject(ValidatorService);
  private readonly rows = viewChild.required<string, ElementRef<HTMLElement>>('rows', {
    read: ElementRef,
  });

  readonly items = input.required<readonly AddModifyItem[]>();
  readonly obj = model.required<T>();
  /** The server's name for the rules. */
  readonly validateName = input.required<string>();
  readonly isAdd = input(true);
  readonly isSaving = input(false);
  /** Fills in what follows from other fields, before the record is checked. */
  readonly beforeCheckObjPropertiy = input.required<(obj: T) => T>();

  readonly cancelled = output<void>();
  readonly confirm = output<void>();
  readonly openModal = output<AddModifyItem>();

  /** The number that is typed; its first key starts a new one. */
  protected readonly typed = signal<{ objPro: string; isUntouched: boolean } | undefined>(
    undefined,
  );

  constructor() {
    afterNextRender(() => {
      const container = this.rows().nativeElement;
      void this.validatorService.initialize(this.validateName(), this.saveType(), container);
    });
  }

  protected readonly valueOf = (objPro: string) => (this.obj() as Fields)[objPro];
  protected readonly textOf = (objPro: string) => String(this.valueOf(objPro) ?? '');
  protected readonly fileOf = (objPro: string) =>
    this.valueOf(objPro) as ProductFile | null | undefined;
  /** The server may keep a number where the choice has a text. */
  protected readonly isSame = (one: unknown, other: unknown) => String(one) === String(other);

  protected set(objPro: string, value: unknown): void {
    this.obj.update((obj) => ({ ...obj, [objPro]: value }));
  }

  protected onInputNumber({ objPro }: AddModifyItem, row: EventTarget | null): void {
    this.endTyping();
    this.typed.set({ objPro, isUntouched: true });
    // Once the keypad has taken its place.
    setTimeout(
      () => (row as Element).scrollIntoView({ block: 'nearest', behavior: 'smooth' }),
      200,
    );
  }

  protected onKey(key: string): void {
    const typed = this.typed();
    if (!typed) return;
    const next = typeKey(typed.isUntouched ? '' : this.textOf(typed.objPro), key);
    if (!next) return;
    this.typed.set({ ...typed, isUntouched: false });
    this.set(typed.objPro, next);
  }

  protected onClear(): void {
    const typed = this.typed();
    if (typed) this.set(typed.objPro, '');
  }

  protected endTyping(): void {
    const typed = this.typed();
    if (!typed) return;
    this.typed.set(undefined);
    const text = this.textOf(typed.objPro);
    if (text.endsWith('.')) this.set(typed.objPro, text.slice(0, -1));
  }

  protected onViewPic({ fileValue = '' }: ProductFile): void {
    void openPictures([{ imageUrl: fileValue }]);
  }

  protected onConfirm(): void {
    this.obj.set(this.beforeCheckObjPropertiy()(this.obj()));
    const message = this.validatorService.checkObjPropertiy(
      this.obj(),
      this.validateName(),
      this.saveType(),
      this.rows().nativeElement,
    );
    if (message) void CoreHelper.alert(message);
    else this.confirm.emit();
  }

  private saveType() {
    return this.isAdd() ? 'Add' : 'Modify';
  }
}
