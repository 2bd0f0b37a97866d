import { Component, inject, OnInit, signal } from '@angular/core';
import type { SelectItem } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { keywordList } from '~/core/load/filtered-list';
import { SearchPick, searchPickImports } from '~/widgets/search-pick/search-pick';

/** Looks for the cost centre that a journey is charged to. */
@Component({
  selector: 'app-search-costcenter',
  imports: searchPickImports,
  templateUrl: '../../../widgets/search-pick/search-pick.html',
})
export class SearchCostCenterComponent extends SearchPick implements OnInit {
  private readonly tmcService = inject(TmcService);

  protected readonly heading = signal('选择成本中心');
  protected readonly placeholder = '关键字查询';
  protected readonly debounce = 400;
  protected readonly search = keywordList<SelectItem>((keyword) =>
    this.tmcService.getCostCenter(keyword),
  );

  ngOnInit(): void {
    void this.search.restart();
  }
}
