import { urlPath } from '@app/core/utils/urls';

/** What follows opens an account or a report to whoever knows it. */
const SECRET_PAGES = /^\/(auth\/(renew-password|signup\/(invitation|tavren))|cr\/(view|print))\//;
const ADDRESS = /(https?:\/\/[^/\s"'<>]+)?(\/[^\s"'<>()]+)/g;
const PLAIN_WORD = /^[a-z]+([-_][a-z]+)*$/;
/** Names of scripts, without which nobody finds the place of a fault. */
const KEPT_FIELDS = ['stacktrace', 'debug_meta', 'sdk'];

/** A copy of a report in which each address is only its pattern, "/appraisal/:id" for one appraisal. */
export function withPatterns<T>(value: T, field = ''): T {
  if (KEPT_FIELDS.includes(field)) return value;
  if (typeof value === 'string') return value.replace(ADDRESS, toPattern) as T;
  if (Array.isArray(value)) return value.map((item) => withPatterns(item)) as T;
  if (Object.prototype.toString.call(value) !== '[object Object]') return value;
  return Object.fromEntries(
    Object.entries(value as object).map(([name, item]) => [name, withPatterns(item, name)]),
  ) as T;
}

function toPattern(_address: string, origin = '', pathAndQuery = ''): string {
  const path = urlPath(pathAndQuery);
  const secretPage = SECRET_PAGES.exec(path)?.[0];
  if (secretPage) return `${origin}${secretPage}:id`;
  const parts = path.split('/').map((part) => (!part || PLAIN_WORD.test(part) ? part : ':id'));
  return origin + parts.join('/');
}
