import { CoreHelper } from '~/core/helper/core-helper';
import type { Notice, WorkbenchGroup } from './company.records';

const isPersonal = (text: string): boolean =>
  CoreHelper.personalFilterTags.some((tag) => text.includes(tag));

const isHidden = ({ Name, Value }: WorkbenchGroup): boolean =>
  (!!Name && CoreHelper.personalFilterTags.some((tag) => tag.includes(Name))) ||
  Value.some((item) => isPersonal(`${item.Name}${item.Url?.tag ?? ''}`));

/** Without what recommends to the user personally, when he has switched that off. */
export const filterWorkbench = <G extends WorkbenchGroup>(groups: G[]): G[] =>
  CoreHelper.isPersionalPushMessageEnabled() ? groups : groups?.filter((group) => !isHidden(group));

export const filterNotices = <N extends Notice>(notices: N[]): N[] =>
  CoreHelper.isPersionalPushMessageEnabled()
    ? notices
    : notices?.filter(({ Title }) => !isPersonal(Title));

/** Entries of the shop's home. */
export const withoutPersonal = <E extends { Tag?: string; Title?: string }>(
  entries: E[] | null,
): E[] =>
  (entries ?? []).filter(
    ({ Tag = '', Title = '' }) =>
      CoreHelper.isPersionalPushMessageEnabled() || !(isPersonal(Tag) || isPersonal(Title)),
  );
