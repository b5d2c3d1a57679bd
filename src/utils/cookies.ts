const expiryDay = /\b(Mon|Tue|Wed|Thu|Fri|Sat|Sun),( \d{2}-[a-z]{3}-\d{4} \d{2}:\d{2}:\d{2} GMT)/gi;

/** Reads a "Set-Cookie" text that may hold several cookies, joined by commas. */
export function readCookies(text: string): Record<string, string | null> {
  const pairs = text
    .replace(expiryDay, '$1$2')
    .split(',')
    .flatMap((cookie) => [...cookie.matchAll(/([^=;\s]+)(?:=([^;]*))?/g)]);
  return Object.fromEntries(
    pairs.map(([, name, value]) => [decodeURIComponent(name!), value === undefined ? null : decodeURIComponent(value)]),
  );
}
