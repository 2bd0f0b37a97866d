/**
 * HTML from outside without what could run code: scripts, event attributes, "javascript:" addresses.
 * Inline styles stay, as do the app's own "path://" and "json://" links.
 */
export async function sanitizeHtml(text: string | null | undefined): Promise<string> {
  const { default: purifier } = await import('dompurify');
  return purifier.sanitize(text ?? '', {
    ALLOWED_URI_REGEXP:
      /^(?:(?:https?|mailto|tel|sms|path|json):|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
    FORBID_TAGS: ['style'], // it would restyle the whole app
  });
}
