import { Component, computed, inject, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import type { ShopCompanyEntity } from '~/core/records/shop';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { ShopApi } from '../shop-api.service';

type Field = Exclude<keyof ShopCompanyEntity, 'Detail' | 'ImageUrl'>;

/** Who runs the shop. */
@Component({
  selector: 'app-mms-company',
  imports: [Ionic, BackButtonComponent, LazyLoadDirective],
  templateUrl: './mms-company.page.html',
  styles: `
    img {
      display: block;
      width: 100%;
    }
  `,
})
export class MmsCompanyPage {
  private readonly shop = inject(ShopApi);

  protected readonly labels: Record<Field, string> = {
    Name: '名称',
    Email: '邮箱',
    Mobile: '手机',
    Qq: 'QQ',
    Fax: '传真',
    Linkman: '联系人',
    Address: '地址',
    RecordNumber: '备案号',
  };
  protected readonly detailLabel: string = '简介';
  protected readonly accountLabel: string = '微信公众号';
  protected readonly company = signal<ShopCompanyEntity>({});
  protected readonly failure = signal('');
  protected readonly rows = computed(() =>
    Object.entries(this.labels).map(([field, label]) => ({
      label,
      value: this.company()[field as Field],
    })),
  );

  constructor() {
    entered((_, why) => why !== 'returned' && void this.load());
  }

  protected async load(): Promise<void> {
    this.failure.set('');
    try {
      this.company.set((await this.shop.getCompany()) ?? {});
    } catch (failure) {
      this.failure.set(CoreHelper.reasonOf(failure));
    }
  }
}

export const MmsCompanyPageModule = screenRoutes(MmsCompanyPage, StyleRouteGuard);
