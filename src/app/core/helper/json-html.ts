type Values = Record<string, unknown>;

const escapes: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => escapes[sign]!);

/**
 * Fills "@Name" and "@Part.Name" of an HTML template with a record's values. An element with
 * DataLoaderArray="@List" is repeated for each record of that list.
 */
export function getJsonHtml(prefix: string, data: unknown, template: string): string {
  if (Array.isArray(data)) return repeat(prefix, data, template);
  if (typeof data !== 'object' || data === null) return template;
  return Object.entries(data as Values).reduce((html, [name, value]) => {
    const path = prefix ? `${prefix}.${name}` : name;
    if (typeof value === 'object' && value !== null) return getJsonHtml(path, value, html);
    // Whole names only: "@Id" is no part of "@IdCard".
    const placeholder = new RegExp(`@${path.replace(/[^\w]/g, '\\$&')}(?!\\w|\\.\\w)`, 'g');
    return html.replace(placeholder, () => escapeHtml(String(value ?? '')));
  }, template);
}

function repeat(prefix: string, items: unknown[], html: string): string {
  const page = parse(html);
  const rows = page.content.querySelectorAll(`[DataLoaderArray="@${CSS.escape(prefix)}"]`);
  for (const row of rows) {
    const filled = items.map((item) => getJsonHtml(prefix, item, row.outerHTML));
    row.replaceWith(parse(filled.join('')).content);
  }
  return rows.length ? page.innerHTML : html;
}

function parse(html: string): HTMLTemplateElement {
  const template = document.createElement('template');
  template.innerHTML = html;
  return template;
}
