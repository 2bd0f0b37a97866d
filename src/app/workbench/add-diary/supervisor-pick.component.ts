/*
 * Fills the shared search page with what it needs to pick a supervisor, and turns each staff
 * record into a Text and Value pair, with AccountId as the Value that the diary page sends as Id.
 */
import { Component, inject, OnInit, signal } from '@angular/core';
import type { SelectItem } from '~/core/company/company.records';
import { keywordList } from '~/core/load/filtered-list';
import { SearchPick, searchPickImports } from '~/widgets/search-pick/search-pick';
import { BpmApiService } from '../bpm-api.service';

/** Looks for the colleague who is to follow a piece of work. */
@Component({
  selector: 'app-supervisor-pick',
  imports: searchPickImports,
  templateUrl: '../../widgets/search-pick/search-pick.html',
})
export class SupervisorPickComponent extends SearchPick implements OnInit {
  private readonly bpmApiService = inject(BpmApiService);

  protected readonly heading = signal('监督人');
  protected readonly placeholder = '查询';
  protected readonly debounce = 300;
  protected readonly search = keywordList<SelectItem>(async (keyword) => {
    const staff = await this.bpmApiService.getSupervisors(keyword);
    return staff.map(({ Name, AccountId }) => ({ Text: Name, Value: AccountId }));
  });

  ngOnInit(): void {
    // Starts the search on opening, before a keyword is typed; nothing here waits for it.
    void this.search.restart();
  }
}
