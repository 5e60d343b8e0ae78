import { withoutNilValues } from '@app/core/utils/records';
import { urlPath, urlQueryParams } from '@app/core/utils/urls';
import { assertRequired } from '@app/core/utils/values';

export type QueryValue = string | number | boolean | null | undefined;
export type QueryParams = Readonly<Record<string, QueryValue>>;

/** One call to a back end, described apart from the client that sends it. */
export class RequestProps {
  /** Path below the client's base URL. */
  readonly endpoint: string = '';
  /** Headers added to, or replacing, the client's own. */
  readonly headersOverrides: Readonly<Record<string, string>> = {};
  readonly queryParams: QueryParams = {};
  readonly body?: unknown;

  static create(props: Partial<RequestProps>): RequestProps {
    assertRequired(props.endpoint, 'props.endpoint is required.');
    const { path, query } = splitEndpoint(props.endpoint ?? '');
    return Object.assign(new RequestProps(), props, {
      endpoint: path,
      headersOverrides: props.headersOverrides ?? {},
      queryParams: withoutNilValues({ ...query, ...props.queryParams }),
    });
  }
}

/** Parts without "=" are no parameters to the back ends that read them, so they stay in the path. */
function splitEndpoint(endpoint: string): { path: string; query: Record<string, string> } {
  const path = urlPath(endpoint);
  const parts = endpoint.slice(path.length + 1).split('&');
  const bare = parts.filter((part) => part !== '' && !part.includes('='));
  const named = parts.filter((part) => part.includes('='));
  return {
    path: bare.length ? `${path}?${bare.join('&')}` : path,
    query: urlQueryParams(`?${named.join('&')}`),
  };
}
