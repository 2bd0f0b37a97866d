import { givenPage } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import type { JumpOptions } from '~/core/helper/jump';

/** What a home offers to open: a menu item or a banner. */
export interface HomeItem {
  Name?: string;
  /** A link, or the record that describes one. */
  Url?: string | { url?: string; path?: string };
}

/** Opens what the item leads to; one that leads nowhere does nothing. A failure is shown. */
export async function openItem({ Url }: HomeItem, options: JumpOptions = {}): Promise<void> {
  if (!Url) return;
  givenPage(typeof Url === 'string' ? Url : Url.url);
  const link = typeof Url === 'string' ? Url : `json://${JSON.stringify(Url)}`;
  try {
    await CoreHelper.jump(CoreHelper.Router, link, options);
  } catch (failure) {
    console.error(link, failure);
    await CoreHelper.alert(failure);
  }
}
