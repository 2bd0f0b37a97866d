import { tidy } from '~/core/api/tidy';

/** The server's `Variables`: a JSON text, or already read. Whatever cannot be read counts as empty. */
export function readVariables<T extends object = Record<string, unknown>>(
  variables: unknown,
): Partial<T> {
  const given = givenVariables<T>(variables);
  return typeof variables === 'string' ? tidy(given) : given;
}

/** The same as the server wrote it: for what goes back to it. */
export function givenVariables<T extends object>(variables: unknown): Partial<T> {
  try {
    const value: unknown = typeof variables === 'string' ? JSON.parse(variables) : variables;
    return value && typeof value === 'object' ? value : {};
  } catch {
    return {};
  }
}

/** The record with its `Variables` read; without any it stays as it is. */
export const withVariables = <T extends { Variables?: unknown; VariablesObj?: object }>(
  record: T,
): T =>
  record.Variables && !record.VariablesObj
    ? { ...record, VariablesObj: readVariables(record.Variables) }
    : record;
