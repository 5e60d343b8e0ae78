/*
 * Keeps a set of listeners under each event name and calls them one after another, in order of
 * registration, before emit returns.
 */
import type { ConversationClientEvents } from './conversation-client';

type Listener<T> = (payload: T) => void;

/** Tells listeners by the name of the event. */
export class ConversationEvents {
  private readonly listeners = new Map<string, Set<Listener<never>>>();

  on<Name extends keyof ConversationClientEvents>(
    event: Name,
    listener: Listener<ConversationClientEvents[Name]>,
  ): void {
    // A set holds a function once, so registering the same listener twice for an event still gives
    // one call.
    const listeners = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, listeners.add(listener));
  }

  emit<Name extends keyof ConversationClientEvents>(
    event: Name,
    payload: ConversationClientEvents[Name],
  ): void {
    for (const listener of this.listeners.get(event) ?? []) {
      (listener as Listener<ConversationClientEvents[Name]>)(payload);
    }
  }

  clear(): void {
    this.listeners.clear();
  }
}
