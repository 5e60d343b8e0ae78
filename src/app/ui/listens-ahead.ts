import { DOCUMENT, DestroyRef, inject } from '@angular/core';

/** For a constructor: hears events of the page before its controls do, until the component goes. */
export function listensAhead(target: Document | Window = inject(DOCUMENT)) {
  const listeners = new AbortController();
  inject(DestroyRef).onDestroy(() => listeners.abort());
  const options = { capture: true, signal: listeners.signal };
  return <K extends keyof DocumentEventMap>(type: K, react: (event: DocumentEventMap[K]) => void) =>
    target.addEventListener(type, react as EventListener, options);
}
