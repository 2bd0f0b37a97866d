import { Component, inject, input, OnInit, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { SelectItem } from '~/core/company/company.records';
import { TmcService } from '~/core/company/tmc.service';
import { keywordList } from '~/core/load/filtered-list';
import { SearchPick, searchPickImports } from '~/widgets/search-pick/search-pick';

const pageSize = 20;

/** Looks for the colleague who is to approve a booking. */
@Component({
  selector: 'app-search-approval',
  imports: searchPickImports,
  templateUrl: '../../../widgets/search-pick/search-pick.html',
})
export class SearchApprovalComponent extends SearchPick implements OnInit {
  private readonly api = inject(ApiService);
  private readonly tmcService = inject(TmcService);

  /** Searches by this method of the backend in place of the usual one. */
  readonly reqMethod = input('');

  protected readonly heading = signal('选择审批人');
  protected readonly placeholder = '姓名、工号、空格键 开始查询';
  protected readonly debounce = 240;
  protected readonly search = keywordList<SelectItem>(async (keyword, page) => {
    const reply = await firstValueFrom(this.ask(keyword, page));
    if (!reply.Status) throw reply.Message;
    return reply.Data ?? [];
  }, pageSize);

  ngOnInit(): void {
    void this.search.restart();
  }

  private ask(name: string, PageIndex: number) {
    if (!this.reqMethod()) return this.tmcService.searchApprovals(name, PageIndex, pageSize);
    const data = { name, PageIndex, pageSize };
    return this.api.getResponse<SelectItem[]>(requestFor(this.reqMethod(), data, { Timeout: 60 }));
  }
}
