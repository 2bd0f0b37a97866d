import { PropertySearchType } from '~/core/records/enums';
import type { MmsCategoryEntity } from '~/core/records/shop';

/** The chosen values by the property's name. */
export type Choices = Readonly<Record<string, readonly string[]>>;

export interface FilterProperty {
  readonly Name: string;
  readonly isMulti: boolean;
  readonly values: readonly string[];
}

export const propertiesOf = (category?: MmsCategoryEntity): FilterProperty[] =>
  (category?.Properties ?? []).map(({ Name, SearchValue, SearchType }) => ({
    Name,
    isMulti: SearchType === PropertySearchType.Check,
    values: (SearchValue || '').split(',').filter(Boolean),
  }));

/** Chooses the value beside others, or no longer. */
export function toggled(choices: Choices, { Name }: FilterProperty, value: string): Choices {
  const held = choices[Name] ?? [];
  const others = held.filter((one) => one !== value);
  return { ...choices, [Name]: others.length < held.length ? others : [...held, value] };
}

export const isFiltered = (choices: Choices): boolean =>
  Object.values(choices).some((values) => values.length > 0);

/** The choices as the shop takes them; nothing without any. */
export function propertyValue(choices: Choices): string | null {
  const chosen = Object.entries(choices).filter(([, values]) => values.length);
  if (!chosen.length) return null;
  return JSON.stringify(Object.fromEntries(chosen.map(([name, values]) => [name, values.join()])));
}
