/**
 * HTML from outside without what could run code: scripts, event attributes, "javascript:" addresses, and
 * without fields, which could ask for a password in the app's name.
 * Inline styles stay, as do the app's own "path://" and "json://" links.
 */
export async function sanitizeHtml(text: string | null | undefined): Promise<string> {
  const { default: purifier } = await import('dompurify');
  return purifier.sanitize(text ?? '', {
    ALLOWED_URI_REGEXP:
      /^(?:(?:https?|mailto|tel|sms|path|json):|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
    // A style sheet would restyle the whole app, and any part of a formula can be a link that leaves it.
    FORBID_TAGS: ['style', 'math', 'form', 'input', 'button', 'select', 'textarea'],
  });
}
