import { Component } from '@angular/core';
import type { TmcOutNumberInfo } from '~/booking/form/combind-info';
import { knownChoices } from '~/booking/form/rules/out-numbers';
import { Ionic } from '~/core/ionic';
import { BookTmcOutnumberComponent } from './book-tmc-outnumber.component';

/** The company's numbers where they can be typed, too: those without suggestions are. */
@Component({
  selector: 'app-inter-hotel-outnumber',
  imports: [Ionic],
  template: `
    @for (field of shown(); track field.key) {
      @if (field.isTravelNumber) {
        <ion-item
          class="ui-row"
          [button]="canChoose(field)"
          [detail]="canChoose(field)"
          (click)="onSelectOutNumber(field)"
        >
          <span>{{ field.label }}:</span>
          <div>
            @if (field.value) {
              {{ field.value }}
            } @else {
              <em>{{
                field.loadTravelUrlErrorMsg || (hasForms(field) ? '请选择' : '暂无数据')
              }}</em>
            }
          </div>
        </ion-item>
      } @else {
        <ion-item class="ui-row">
          <span>{{ field.label }}:</span>
          @if (field.labelDataList.length) {
            <ion-select
              [placeholder]="canChoose(field) ? '请选择' : ''"
              [attr.aria-label]="field.label"
              [disabled]="!canChoose(field)"
              [value]="field.value ?? ''"
              (ionChange)="type(field, $event.detail.value)"
            >
              @if (!field.required) {
                <ion-select-option value="">不填</ion-select-option>
              }
              @for (text of field.labelDataList; track text) {
                <ion-select-option [value]="text">{{ text }}</ion-select-option>
              }
            </ion-select>
          } @else {
            <ion-input
              [attr.aria-label]="field.label"
              [placeholder]="field.label || '请输入'"
              [disabled]="!canChoose(field)"
              [value]="field.value"
              (ionInput)="type(field, $event.detail.value)"
            />
          }
        </ion-item>
      }
    }
  `,
})
export class InterHotelOutnumberComponent extends BookTmcOutnumberComponent {
  protected hasForms(field: TmcOutNumberInfo): boolean {
    return knownChoices(field).length > 0;
  }

  protected type(field: TmcOutNumberInfo, text: string | null | undefined): void {
    this.take(field, { TravelNumber: text ?? '' });
  }
}
