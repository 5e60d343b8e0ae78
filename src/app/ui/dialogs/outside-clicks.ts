import { DOCUMENT, DestroyRef, ElementRef, inject } from '@angular/core';
import { isClickWithin } from '../inputs/click-outside.directive';

const CONTROLS = 'a, button, input, select, textarea, label, [role="tab"]';
const RECORDS = '[role="row"], grid-tile-view';

/**
 * Who clicks beside an open menu wants it closed, and not the record below opened. Buttons and
 * fields elsewhere still act.
 */
export function swallowOutsideClicks(
  isOpen: () => boolean,
  ignored: () => string = () => '',
): void {
  const document = inject(DOCUMENT);
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const listen = (event: Event) => {
    const target = event.target as Element;
    const isControl = !!target.closest(CONTROLS) && !target.closest(RECORDS);
    if (!isOpen() || isControl || isClickWithin(event, host, ignored())) return;
    event.stopPropagation();
    event.preventDefault();
  };
  document.addEventListener('click', listen, { capture: true });
  inject(DestroyRef).onDestroy(() =>
    document.removeEventListener('click', listen, { capture: true }),
  );
}
