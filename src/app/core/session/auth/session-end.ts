import type { SessionEvent, SessionPhase } from '@app/core/state/session-state';
import { SessionExpiredReason } from './auth-types';

export const REASONS: Partial<Record<SessionPhase, SessionExpiredReason>> = {
  expired: SessionExpiredReason.TIMEOUT,
  replaced: SessionExpiredReason.REPLACED,
  loggedOut: SessionExpiredReason.USER_TRIGGERED,
};

/** Ends that leave a session in the browser, until the user has read why it can't go on. */
export const HELD_BACK: SessionPhase[] = ['expired', 'replaced', 'unreachable'];

export const ENDS: Record<SessionExpiredReason, SessionEvent> = {
  [SessionExpiredReason.TIMEOUT]: 'expire',
  [SessionExpiredReason.REPLACED]: 'replace',
  [SessionExpiredReason.USER_TRIGGERED]: 'logOut',
};

export const MESSAGES: Partial<Record<SessionExpiredReason, string>> = {
  [SessionExpiredReason.TIMEOUT]: 'sessionExpired',
  [SessionExpiredReason.REPLACED]: 'sessionReplaced',
};
