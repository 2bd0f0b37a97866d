import { Component, inject, input } from '@angular/core';
import type { SelectItem } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { keywordList } from '~/core/load/filtered-list';
import { SearchPick, searchPickImports } from '~/widgets/search-pick/search-pick';

/** Looks for a colleague who is to be told of an order. */
@Component({
  selector: 'app-addcontacts-modal',
  imports: searchPickImports,
  templateUrl: '../../../widgets/search-pick/search-pick.html',
})
export class AddContactsModal extends SearchPick {
  private readonly tmcService = inject(TmcService);

  readonly title = input('选择联系人');

  protected readonly heading = this.title;
  protected readonly placeholder: string = '员工号、姓名';
  protected readonly debounce = 400;
  protected readonly search = keywordList<SelectItem>((keyword) =>
    this.tmcService.searchLinkman(keyword),
  );
}
