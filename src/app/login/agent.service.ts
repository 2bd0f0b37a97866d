import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { ResponseEntity } from '~/core/api/response-entity';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { userLoad } from '~/core/load/user-load';
import type { IdentityEntity } from '~/core/records/people';

/** A customer of the travel company. */
export interface AgentCustomer {
  Id: string;
  Name?: string;
}

/** One of a customer's companies. */
export interface CustomerCompany {
  Id: string;
  Name?: string;
  Code?: string;
}

/** Finds the customers that an agent of the travel company may act for, and makes him act for one. */
@Injectable({ providedIn: 'root' })
export class AgentService {
  private readonly apiService = inject(ApiService);
  private readonly identityService = inject(IdentityService);
  private readonly tmcService = inject(TmcService);
  private readonly companies = userLoad(
    (TmcId: string) =>
      this.apiService.getPromiseData<CustomerCompany[] | null>(
        requestFor('TmcApiHomeUrl-Agent-SelectTmc', { TmcId }, { IsShowLoading: true }),
      ),
    { keep: (companies) => !!companies?.length },
  );

  /** One page of the customers whose name holds the text; 20 a page. */
  queryTmc(Name: string, PageIndex: number): Observable<ResponseEntity<AgentCustomer[]>> {
    return this.apiService.getResponse(
      requestFor('TmcApiHomeUrl-Agent-QueryTmc', { Name, PageIndex }),
    );
  }

  /** A customer's companies; nothing for a user who is no agent. */
  async getTmcCompanies(tmcId: string | undefined): Promise<CustomerCompany[] | undefined> {
    if (!tmcId) return undefined;
    const identity = await this.identityService.getIdentityAsync();
    if (!identity?.Numbers?.AgentId) return undefined;
    return (await this.companies.get(tmcId)) ?? undefined;
  }

  /** Acts for a company from now on: the identity and the travel company's record change with it. */
  async selectTmcCompay(company: CustomerCompany, TmcId: string): Promise<IdentityEntity> {
    const former = await this.identityService.getIdentityAsync();
    const data = { TmcCompanyId: company.Id, TmcId };
    const method = 'TmcApiHomeUrl-Agent-SelectTmcCompay';
    const answer = await this.apiService
      .getPromiseData<IdentityEntity>(requestFor(method, data, { IsShowLoading: true }))
      .catch(async (failure: unknown) => {
        // The answer alone may be lost: orders would then be the new customer's, unseen.
        const identity = await this.askWhoActs();
        const isChosen = identity?.Numbers?.TmcCompanyId === company.Id;
        if (isChosen && former?.Numbers?.TmcCompanyId !== company.Id) return identity;
        throw failure;
      });
    if (answer?.Numbers?.TmcId) {
      CoreHelper.setStorage(SmallKeys.customerChoice, company);
      // One that names the customer alone leaves out the agent's own numbers, without which he books nothing.
      const agent = answer.Numbers.AgentId ? answer : await this.askWhoActs(answer.Ticket);
      const Numbers = { ...agent?.Numbers, ...answer.Numbers };
      if (agent) this.identityService.changeIdentity({ ...answer, Numbers });
      this.tmcService.setSelectedCompanySource(company);
      // The choice stands even so: who needs the record asks for it again.
      await this.tmcService.getTmc(true).catch((failure) => console.error('Company', failure));
    }
    return answer;
  }

  /** From the server, which knows all his numbers. Failing that whoever asks next finds out, on other tabs, too. */
  private async askWhoActs(ticket?: string | null): Promise<IdentityEntity | null> {
    const Ticket = ticket || CoreHelper.getTicket();
    const identity = await this.identityService.checkTicketAsync(Ticket, false);
    if (!identity) this.identityService.setIdentity({ Ticket, Id: null });
    return identity;
  }
}
