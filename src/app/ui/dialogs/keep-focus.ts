import { ElementRef, Signal, afterRenderEffect, inject } from '@angular/core';

/** Parts of the former view go a little later. */
const PAUSE = 100;

/** The button that opened a view often goes with the former one: then the host takes the focus. */
export function keepFocus(view: Signal<unknown>): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let shown: unknown;

  afterRenderEffect(() => {
    const isNew = !!shown && view() !== shown;
    shown = view();
    if (isNew) setTimeout(() => takeLostFocus(host), PAUSE);
  });
}

function takeLostFocus(host: HTMLElement): void {
  const { activeElement, body } = host.ownerDocument;
  if (!activeElement || activeElement === body) host.focus({ preventScroll: true });
}
