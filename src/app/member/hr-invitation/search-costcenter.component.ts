/*
 * Fits the shared search-and-pick widget to the cost centres of one company. The base class brings
 * the interface; the texts, the delay and the search come from here.
 */
import { Component, inject, input, signal } from '@angular/core';
import type { SelectItem } from '~/core/company/company.records';
import { HrInvitations } from '~/core/company/hr-invitations';
import { keywordList } from '~/core/load/filtered-list';
import { SearchPick, searchPickImports } from '~/widgets/search-pick/search-pick';

/** Looks for a cost centre of the company that invites somebody. */
@Component({
  selector: 'app-search-costcenter',
  imports: searchPickImports,
  templateUrl: '../../widgets/search-pick/search-pick.html',
})
export class SearchCostCenterComponent extends SearchPick {
  private readonly invitations = inject(HrInvitations);

  readonly hrId = input('');

  protected readonly heading = signal('选择成本中心');
  protected readonly placeholder = '空格键、或者关键字 开始查询';
  protected readonly debounce = 700;
  /**
   * hrId is read when a search runs, not when the field is set up, since the modal's input has no
   * value yet at that point. A null answer counts as no hits.
   */
  protected readonly search = keywordList<SelectItem>(async (name) => {
    const found = (await this.invitations.getCostCenter({ name, hrId: this.hrId() })) ?? [];
    return found.map(({ Id, Name }) => ({ Value: Id, Text: Name }));
  });
}
