import { DOCUMENT, ElementRef, inject } from '@angular/core';
import { isClickWithin } from '../inputs/click-outside.directive';
import { listensAhead } from '../listens-ahead';

const CONTROLS = 'a, button, input, select, textarea, label, [role="tab"]';
const RECORDS = '[role="row"], grid-tile-view';

/**
 * Who clicks beside an open menu wants it closed, and not the record below opened. The mouse still
 * presses buttons and fields elsewhere; a finger, which hits what it doesn't see, only closes. `close`
 * is for menus that would close by the click itself.
 */
export function swallowOutsideClicks(
  isOpen: (isByFinger: boolean) => boolean,
  ignored: () => string = () => '',
  close: () => unknown = () => {},
): void {
  const document = inject(DOCUMENT);
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const listen = listensAhead();

  const isBeside = (event: Event) => !isClickWithin(event, host, ignored());
  let isByFinger = false;
  listen('pointerdown', (event) => {
    const dialog = (event.target as Element).closest('.cdk-overlay-pane');
    const isAbove = !!dialog && !dialog.contains(host);
    isByFinger = event.pointerType === 'touch' && isOpen(true) && !isAbove && isBeside(event);
  });
  listen('pointercancel', () => (isByFinger = false));
  // It would give a field the focus, and open the choices of a select.
  listen('mousedown', (event) => {
    if (!isByFinger) return;
    event.preventDefault();
    (document.activeElement as HTMLElement | null)?.blur();
  });
  listen('click', (event) => {
    const target = event.target as Element;
    const isControl = !!target.closest(CONTROLS) && !target.closest(RECORDS);
    const isSwallowed = isByFinger || (isOpen(false) && !isControl && isBeside(event));
    isByFinger = false;
    if (!isSwallowed) return;
    event.stopPropagation();
    event.preventDefault();
    close();
  });
}
