import { HttpErrorResponse } from '@angular/common/http';
import { isRecord } from '@app/core/utils/records';
import { urlPath } from '@app/core/utils/urls';

/** What a screen shows for one message: its `title`, or else the translation of `text`. */
export type DisplayError = string | { readonly text?: string; readonly title?: string };

/**
 * The messages of a refused call as a list. Where the back end refused single fields, the list also
 * carries them as members (`errors.email`), which copying the list loses.
 */
export type DisplayErrors = DisplayError[] & { readonly [field: string]: DisplayErrors };

/** A failure without the credentials that addresses, headers and messages may carry. */
export interface FailureDescription {
  readonly status: number | null;
  readonly path: string | null;
  readonly code: string | null;
  readonly detail: string | null;
}

type Fields = Record<string, unknown>;

export function describeFailure(error: unknown): FailureDescription {
  if (error instanceof HttpErrorResponse) {
    const body = isRecord(error.error) ? error.error : {};
    return {
      status: error.status,
      path: error.url ? urlPath(error.url) : null,
      code: textOrNull(body['code']),
      detail: textOrNull(body['detail'] ?? body['message']),
    };
  }
  const fields = isRecord(error) ? error : {};
  return {
    status: typeof fields['status'] === 'number' ? fields['status'] : null,
    path: null,
    code: textOrNull(fields['code']),
    detail: textOrNull(
      error instanceof Error ? error.message : (fields['detail'] ?? fields['message'] ?? error),
    ),
  };
}

/**
 * What a failure means, for all who have to decide something by it:
 * - `unanswered`: no answer, or none that can be read. What was sent may have been carried out.
 * - `trouble`: the back end has failed. It may go well the next time.
 * - `refused`: asked again, it would say the same.
 */
export type FailureKind = 'unanswered' | 'trouble' | 'refused';

/** Statuses of gateways that have waited for the back end in vain. */
const GATEWAY_STATUSES: readonly number[] = [502, 504];

export function failureKind(error: unknown): FailureKind {
  if (isNetworkFailure(error)) return 'unanswered';
  const status = statusOf(error) ?? 500;
  if (status < 400 || GATEWAY_STATUSES.includes(status)) return 'unanswered';
  return status < 500 ? 'refused' : 'trouble';
}

/** Of all failures only this one ends a session: not a missing right, and not a server in trouble. */
export function isSessionRefusal(error: unknown): boolean {
  if (!(error instanceof HttpErrorResponse)) return false;
  return error.status === 401 || error.error?.code === 'token_expired';
}

/** Unanswered or in trouble: it may go well the next time. */
export function isOutage(error: unknown): boolean {
  return failureKind(error) !== 'refused';
}

/** Whether the call may have done its work all the same. */
export function isUnanswered(error: unknown): boolean {
  return failureKind(error) === 'unanswered';
}

/** For handlers that take any error: the message of a failed call holds its whole address. */
export function withoutAddress(error: unknown): unknown {
  return error instanceof HttpErrorResponse ? describeFailure(error) : error;
}

/** Reports the failure to the console and rejects with the message that the page shows. */
export function logAndReject(value?: { error?: unknown; message?: string } | null): Promise<never> {
  console.error(value?.message, describeFailure(value?.error));
  return Promise.reject(value?.message);
}

export function logError(value: unknown): void {
  console.error(describeFailure(value));
}

/** Turns the failure of a call into the messages that a screen lists. */
export function processException(error: unknown): DisplayErrors {
  const body = replyBody(error);
  if (isNetworkFailure(error)) {
    return displayErrors([{ text: 'ERROR_SERVER_UNAVAILABLE' }]);
  }
  if (Array.isArray(body)) return displayErrors(body.map(displayForm));
  if (!isRecord(body)) return displayErrors([displayForm(body) as DisplayError]);

  const statusCode = Number(body['status_code']);
  if (statusCode > 400) {
    return displayErrors([{ text: `ERROR_${statusCode}`, title: body['detail'] as string }]);
  }
  const fields = processNestedProperty(body);
  const messages = messagesIn(fields);
  // A failure that nobody explains would look like nothing at all.
  return displayErrors(messages.length ? messages : [{ text: 'unknownError' }], fields);
}

/** A list of messages with the messages of single fields as its members. */
function displayErrors(entries: DisplayError[], fields: object = {}): DisplayErrors {
  const members = Object.entries(fields).filter(([name]) => !(name in Array.prototype));
  return Object.assign([...entries], Object.fromEntries(members)) as unknown as DisplayErrors;
}

export function processExceptionMessage(message: string): string {
  return message.trim();
}

/** Brings every message of a field record into its display form, in place. */
export function processNestedProperty(fields: Fields): Fields {
  for (const [name, value] of Object.entries(fields)) {
    if (Array.isArray(value)) fields[name] = value.map(displayForm);
    else if (isRecord(value)) processNestedProperty(value);
    else fields[name] = displayForm(value);
  }
  return fields;
}

function displayForm<T>(value: T): T | string {
  return typeof value === 'string' ? processExceptionMessage(value) : value;
}

function messagesIn(value: unknown): DisplayError[] {
  if (typeof value === 'string') return value ? [value] : [];
  if (Array.isArray(value)) return value.flatMap(messagesIn);
  if (!isRecord(value)) return [];
  if (typeof value['text'] === 'string') return [value as DisplayError];
  return Object.values(value).flatMap(messagesIn);
}

/** Also for what callers have passed on of a failure: the browser's own event or error. */
function isNetworkFailure(error: unknown): boolean {
  // An answer that was cut short, or is no answer of ours, has a good status.
  if (error instanceof HttpErrorResponse) return error.status < 400;
  return isNetworkError(error) || (isRecord(error) && isNetworkError(error['error']));
}

function isNetworkError(error: unknown): boolean {
  // The word of the realtime database's client.
  if (isRecord(error) && error['code'] === 'auth/network-request-failed') return true;
  // So name the browser and streams what they gave up.
  if (isRecord(error) && error['name'] === 'TimeoutError') return true;
  return error instanceof TypeError || (error instanceof ProgressEvent && error.type === 'error');
}

/** Some back ends write it into the body, and some callers pass on only that. */
function statusOf(error: unknown): number | null {
  if (!isRecord(error)) return null;
  const { status, status_code, error: body } = error;
  const code = isRecord(body) ? body['code'] : null;
  return [status, status_code, code].find((value) => typeof value === 'number') ?? null;
}

function replyBody(error: unknown): unknown {
  if (error instanceof HttpErrorResponse) {
    return isEmptyBody(error.error) ? { status_code: error.status } : error.error;
  }
  // The words of the browser and of vendors' clients help nobody.
  if (error instanceof Error) return error.name === 'Error' ? error.message : {};
  return isRecord(error) && error['error'] ? error['error'] : error;
}

/** A server that stands before the back end answers with a page of its own. */
function isEmptyBody(body: unknown): boolean {
  if (typeof body === 'string') return !body.trim() || /^\s*</.test(body);
  return !body || (isRecord(body) && !Object.keys(body).length);
}

function textOrNull(value: unknown): string | null {
  return typeof value === 'string' && value ? value : null;
}
