import { describeFailure } from '@app/core/session/http/errors';
import { ChatBackendErrorKey, ChatFrontendErrorCode } from './chat-codes';

const BACKEND_CODES: Readonly<Record<string, string>> = {
  [ChatBackendErrorKey.TOLVAN_USER_NOT_AT_APPRAISAL_DEALERSHIP]:
    'chat.error.UserNotAtAppraisalDealership',
  [ChatBackendErrorKey.TOLVAN_CREATE_OFFER_400]: 'S400',
  [ChatBackendErrorKey.TOLVAN_CREATE_OFFER_500]: 'S500',
  [ChatBackendErrorKey.TOLVAN_SEND_MESSAGE_400]: 'SP400',
  [ChatBackendErrorKey.TOLVAN_SEND_MESSAGE_500]: 'SP500',
};

/** A failed step of the chat. It is shown by `backendCode`, else `backendKey`, else `frontendCode`. */
export class ChatError {
  frontendCode: ChatFrontendErrorCode | null = null;
  error: unknown = null;
  status: number | null = null;
  message: string | null = null;
  name: string | null = null;
  backendKey: string | null = null;
  backendCode: string | null = null;
  response: unknown = null;
  /** What else helps to find the cause. */
  data?: unknown;

  static create(fields: Partial<ChatError> = {}): ChatError {
    const error = Object.assign(new ChatError(), fields);
    error.backendCode ??= BACKEND_CODES[error.backendKey ?? ''] ?? null;
    return error;
  }
}

/**
 * What already is a chat error keeps the code of its own step. Of others only the description is
 * kept: addresses carry the user's key, and chat errors are logged.
 */
export function toChatError(error: unknown, frontendCode: ChatFrontendErrorCode | null): ChatError {
  if (error instanceof ChatError) return error;
  const response = describeFailure(error);
  return ChatError.create({ frontendCode, message: response.detail, response });
}
