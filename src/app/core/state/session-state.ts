import { Injectable, computed, signal } from '@angular/core';

export type SessionPhase =
  /** Nobody has logged in since the page was opened, or a login has come to nothing. */
  | 'nobody'
  | 'loggingIn'
  | 'loggedIn'
  /** Another dealership of the user is becoming the current one. */
  | 'switching'
  /** The browser keeps a session, but whoever knows it couldn't be asked. */
  | 'unreachable'
  | 'expired'
  | 'replaced'
  | 'loggedOut';

export type SessionEvent =
  | 'start'
  | 'accept'
  | 'refuse'
  /** No answer, or one that says nothing about the session. */
  | 'miss'
  | 'switch'
  /** The switch has ended, well or not. */
  | 'settle'
  | 'expire'
  | 'replace'
  | 'logOut'
  /** The user has left the page that tells of the end. */
  | 'leave';

const LIVE = {
  miss: 'unreachable',
  expire: 'expired',
  replace: 'replaced',
  logOut: 'loggedOut',
  leave: 'nobody',
} as const;

/** What each event leads to. An event that a phase doesn't name changes nothing: it came too late. */
const NEXT: Record<SessionPhase, Partial<Record<SessionEvent, SessionPhase>>> = {
  nobody: { start: 'loggingIn', logOut: 'loggedOut' },
  loggingIn: {
    accept: 'loggedIn',
    refuse: 'nobody',
    miss: 'unreachable',
    expire: 'expired',
    logOut: 'loggedOut',
  },
  loggedIn: { ...LIVE, switch: 'switching' },
  switching: { ...LIVE, settle: 'loggedIn' },
  unreachable: { start: 'loggingIn', logOut: 'loggedOut' },
  expired: { start: 'loggingIn', logOut: 'loggedOut', leave: 'nobody' },
  replaced: { start: 'loggingIn', logOut: 'loggedOut', leave: 'nobody' },
  loggedOut: { start: 'loggingIn', leave: 'nobody' },
};

/**
 * The one answer to "who is logged in?". Only `AuthService` changes it; clients, guards, interceptors
 * and pages go by it.
 */
@Injectable({ providedIn: 'root' })
export class SessionState {
  private readonly current = signal<SessionPhase>('nobody');

  readonly phase = this.current.asReadonly();
  readonly isSwitching = computed(() => this.phase() === 'switching');
  readonly isLoggedIn = computed(() => this.phase() === 'loggedIn' || this.isSwitching());
  /** Back ends are asked in the user's name already while the login is being completed. */
  readonly isOpen = computed(() => this.isLoggedIn() || this.phase() === 'loggingIn');

  /** Answers whether the event changed anything. */
  apply(event: SessionEvent): boolean {
    const next = NEXT[this.phase()][event];
    if (!next) return false;
    this.current.set(next);
    return true;
  }
}
