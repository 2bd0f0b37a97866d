import { Component, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Ionic } from '~/core/ionic';
import type { OrderContact } from './order-contact';

/** Who is told of an individual user's order. */
@Component({
  selector: 'app-order-contact',
  imports: [FormsModule, Ionic],
  template: `
    <div class="ui-card is-flush" orderlinkman="orderlinkman">
      <div class="ui-pad"><h2 class="ui-title">联系人信息</h2></div>
      @for (row of rows; track row.field) {
        <ion-item class="ui-row" [attr.ordercontact]="row.field" [lines]="$last ? 'none' : 'inset'">
          <span>{{ row.label }}</span>
          <ion-input
            clearInput
            placeholder="请输入"
            [attr.aria-label]="row.label"
            [type]="row.type"
            [ngModel]="contact()[row.field]"
            (ngModelChange)="change(row.field, $event)"
          />
        </ion-item>
      }
    </div>
  `,
})
export class OrderContactComponent {
  readonly contact = model.required<OrderContact>();

  protected readonly rows = [
    { field: 'Name', label: '联系人姓名', type: 'text' },
    { field: 'Mobile', label: '联系电话', type: 'tel' },
    { field: 'Email', label: 'E-mail', type: 'email' },
  ] as const;

  protected change(field: keyof OrderContact, text?: string): void {
    this.contact.update((contact) => ({ ...contact, [field]: text ?? '' }));
  }
}
