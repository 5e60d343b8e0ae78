import { ElementRef, Signal, afterRenderEffect, inject } from '@angular/core';

/** On small screens the host lies over the page: it takes the focus, and gives it back at the end. */
export function focusPanel(isOverPage: Signal<boolean>): void {
  const panel = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let opener: Element | null = null;

  afterRenderEffect(() => {
    if (isOverPage()) {
      opener = document.activeElement;
      panel.focus({ preventScroll: true });
      return;
    }
    if (opener instanceof HTMLElement) opener.focus({ preventScroll: true });
    opener = null;
  });
}
