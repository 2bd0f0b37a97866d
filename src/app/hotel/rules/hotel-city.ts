import type { TrafficlineEntity } from '~/core/records/places';

const bare = (name: string): string => name.trim().replace(/市$/, '');

/** The hotel city of that name; else one whose name is part of it, or the other way round. */
export function cityNamed(
  name: string | undefined,
  cities: readonly TrafficlineEntity[],
): TrafficlineEntity | undefined {
  const wanted = bare(name ?? '');
  if (!wanted) return undefined;
  const named = cities.filter(({ Name }) => Name);
  return (
    named.find(({ Name }) => bare(Name) === wanted) ??
    named.find(({ Name }) => wanted.includes(bare(Name)) || Name.includes(wanted))
  );
}
