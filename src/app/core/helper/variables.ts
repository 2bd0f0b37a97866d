/** The server's `Variables`: a JSON text, or already read. Whatever cannot be read counts as empty. */
export function readVariables(variables: unknown): Record<string, unknown> {
  try {
    const value: unknown = typeof variables === 'string' ? JSON.parse(variables) : variables;
    return value && typeof value === 'object' ? (value as Record<string, unknown>) : {};
  } catch {
    return {};
  }
}
