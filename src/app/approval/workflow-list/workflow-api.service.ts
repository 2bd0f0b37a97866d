import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';

/** An item of the company's own workflows, decided on a web page of its own. */
export interface WorkflowItem {
  readonly Name?: string;
  readonly Remark?: string;
  /** The step of the approval. */
  readonly Level?: string;
  readonly ExpiredTime?: string;
  readonly Number?: string;
  readonly StatusName?: string;
  readonly Url?: string;
  /** Of notices. */
  readonly Title?: string;
  readonly IsRead?: boolean;
}

export interface WorkflowQuery {
  readonly pageIndex: number;
  readonly pageSize?: number;
  readonly name?: string;
}

@Injectable({ providedIn: 'root' })
export class WorkflowApiService {
  private readonly api = inject(ApiService);

  /** What waits for the user. */
  readonly getTaskList = (query: WorkflowQuery) => this.load('Task', query);
  /** What he is told of. */
  readonly getNotifyList = (query: WorkflowQuery) => this.load('Notify', query);
  /** What he has decided. */
  readonly getHistoryList = (query: WorkflowQuery) => this.load('History', query);

  private async load(
    list: string,
    { name: Name = '', pageSize: PageSize = 20, pageIndex: PageIndex }: WorkflowQuery,
  ): Promise<WorkflowItem[]> {
    const request = requestFor(`WorkflowApiUrl-${list}-List`, { Name, PageSize, PageIndex });
    return (await this.api.getPromiseData<WorkflowItem[] | null>(request)) ?? [];
  }
}
