/*
 * Reads, saves and removes bank cards through ApiService. The server keeps some details as JSON
 * text in Variables; loading unpacks it into VariablesObj, and saving packs it again.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { readVariables } from '~/core/helper/variables';
import { userLoad } from '~/core/load/user-load';

export interface AccountCardEntity {
  Id?: string | number;
  /** The issuing bank. */
  Name?: string;
  Number?: string;
  Tag?: string;
  /** JSON text of `VariablesObj`. */
  Variables?: string;
  VariablesObj?: { BankOutlets?: string; Cardholder?: string };
}

/** The bank cards that the user keeps in his account. */
@Injectable({ providedIn: 'root' })
export class BankCardService {
  private readonly api = inject(ApiService);
  private readonly cards = userLoad(async (): Promise<AccountCardEntity[]> => {
    // Asks for at most 50 cards, and no further page is requested.
    const request = requestFor('ApiAccountUrl-AccountCard-List', { PageSize: 50, Tag: '' });
    const cards = (await this.api.getPromiseData<AccountCardEntity[] | null>(request)) ?? [];
    return cards.map((card) => ({ ...card, VariablesObj: readVariables(card.Variables) }));
  });

  getBankList(): Promise<AccountCardEntity[]> {
    return this.cards.fresh();
  }

  /** A copy, for a form. */
  async find(id: string): Promise<AccountCardEntity | undefined> {
    // The id comes from the address bar as text while the card may hold a number, so 7 has to
    // match '7'.
    const card = (await this.cards.get()).find(({ Id }) => String(Id) === id);
    // The copy is shallow: VariablesObj is still the held card's own object, so a form must
    // replace it and not write into it.
    return card && { ...card };
  }

  async Add(card: AccountCardEntity): Promise<unknown> {
    const Variables = JSON.stringify(card.VariablesObj ?? {});
    const action = card.Id ? 'Modify' : 'Add';
    // Variables and Tag come after the spread, so they win over the older values that a loaded
    // card brings along.
    const data = { ...card, Variables, Tag: 'Bank' };
    return this.api.getPromiseData(requestFor(`ApiAccountUrl-AccountCard-${action}`, data));
  }

  DelCard({ Id }: AccountCardEntity): Promise<unknown> {
    return this.api.getPromiseData(requestFor('ApiAccountUrl-AccountCard-Remove', { Id }));
  }
}
