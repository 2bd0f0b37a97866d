import type { CombindInfo } from '~/booking/form/combind-info';
import type { TravellerEntry } from '~/booking/traveller-entry';

type Row = Omit<CombindInfo<TravellerEntry>, 'modal'>;

/** The typed texts by the switch that makes them count. */
const textsOf = {
  isOtherOrganization: ['otherOrganizationName'],
  isOtherCostCenter: ['otherCostCenterName', 'otherCostCenterCode'],
  isOtherIllegalReason: ['otherIllegalReason'],
} as const;

type Switches = Partial<Record<keyof typeof textsOf, boolean>>;

/**
 * The switches that a change of typed texts moves: where a screen shows the text fields without them,
 * what is typed there counts, and an emptied field no longer does.
 */
export function switchesFor(row: Row, change: Partial<Row>): Switches {
  const next = { ...row, ...change };
  return Object.fromEntries(
    Object.entries(textsOf)
      .filter(([name, texts]) => !(name in change) && texts.some((text) => text in change))
      .map(([name, texts]) => [name, texts.some((text) => next[text]?.trim())]),
  );
}
