/*
 * Opens a help sheet on one of three topics. Each public method supplies a title and its lines,
 * and the shared private method passes them to the overlay service.
 */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '~/core/overlays';
import { HelpSheetComponent } from './help-sheet.component';

const asSheet = { cssClass: 'ui-sheet' };

/** Explains what the document forms ask for. */
@Injectable({ providedIn: 'root' })
export class DocumentHelp {
  private readonly overlays = inject(Overlays);

  showNameRules(): void {
    this.show('姓名填写说明', [
      '请按证件上的姓名填写，不要使用昵称或缩写。',
      '身份证请填写中文姓名。',
      '护照请填写姓和名的拼音或英文，例如旅客姓名张三，姓：ZHANG，名：SAN。',
    ]);
  }

  showFillingRules(): void {
    this.show('填写说明', [
      '姓名和证件号码须与乘机、乘车或入住时出示的证件一致，否则可能无法出行。',
      '请留意证件有效期：部分国家和地区要求证件在行程结束后仍有六个月以上有效期。',
      '国籍请按护照所载选择。',
    ]);
  }

  showAuthorization(): void {
    this.show('个人信息授权声明', [
      '您保存的姓名、证件、出生日期和联系方式仅用于为您或您指定的旅客预订机票、火车票和酒店，以及办理退改签。',
      '为完成预订，这些信息会提供给承运人、酒店和为您的公司服务的差旅管理公司。',
      '为他人填写信息前，请先取得本人同意。您可以随时在“证件列表”中修改或删除这些信息。',
    ]);
  }

  /**
   * The property names title and lines must match the inputs of HelpSheetComponent. Nobody waits
   * for the sheet, so callers go on at once.
   */
  private show(title: string, lines: readonly string[]): void {
    void this.overlays.modal(HelpSheetComponent, { title, lines }, asSheet);
  }
}
