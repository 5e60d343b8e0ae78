import { DOCUMENT, afterEveryRender, inject } from '@angular/core';
import { listensAhead } from './listens-ahead';

const CONTROLS = 'a[href], button, input, select, textarea, [tabindex]';
const OVERLAY = '.cdk-overlay-pane';
const LOCKED = ':disabled, [inert] *';

/** Within this time dialogs that close give the focus back, and new views take it. */
const PAUSE = 150;

/**
 * Who works by keyboard keeps his place on the page: where the control that has the focus goes away,
 * the next one takes it, and one that was only locked has it back as soon as it is free.
 */
export function handOnFocus(): void {
  const document = inject(DOCUMENT);
  const listen = listensAhead();

  /** Ranges stay where the last controls stood, also when these are gone. */
  const onPage = document.createRange();
  const inOverlay = document.createRange();
  let isByKeyboard = false;
  let lost: { control: HTMLElement; wasLocked: boolean } | null = null;

  const settle = () => {
    if (!lost) return;
    const { control, wasLocked } = lost;
    const isFree = document.activeElement === document.body;
    if (isFree && control.isConnected && control.matches(LOCKED)) return;
    lost = null;
    if (!isFree) return;
    const isHere = control.checkVisibility?.({ visibilityProperty: true });
    if (!isHere) nextControl(isInOverlay(inOverlay) ? inOverlay : onPage)?.focus();
    else if (wasLocked) control.focus();
  };

  listen('keydown', () => (isByKeyboard = true));
  listen('pointerdown', () => {
    isByKeyboard = false;
    lost = null;
  });
  listen('focusin', ({ target }) => {
    const control = target as HTMLElement;
    (control.closest(OVERLAY) ? inOverlay : onPage).selectNode(control);
  });
  listen('focusout', ({ target, relatedTarget }) => {
    // On touch screens the focus would open the keyboard again.
    if (relatedTarget || !isByKeyboard || matchMedia('(pointer: coarse)').matches) return;
    const control = target as HTMLElement;
    const wasLocked = control.matches(LOCKED);
    setTimeout(() => {
      if (isByKeyboard) lost = { control, wasLocked };
      settle();
    }, PAUSE);
  });
  afterEveryRender(settle);
}

function isInOverlay({ startContainer }: Range): boolean {
  const box = startContainer as Element;
  return box.isConnected && !!box.closest?.(OVERLAY);
}

/** The next control after the place, else the last one before it, in the smallest part that has any. */
function nextControl(place: Range): HTMLElement | undefined {
  for (let box = place.startContainer as Element | null; box; box = box.parentElement) {
    const controls = [...box.querySelectorAll<HTMLElement>(CONTROLS)].filter(isUsable);
    if (controls.length) {
      return controls.find((control) => place.comparePoint(control, 0) > 0) ?? controls.at(-1);
    }
    // An empty page is about to be drawn: whoever works in it isn't led to the menu beside it.
    if (box.localName === 'main') return undefined;
  }
  return undefined;
}

function isUsable(control: HTMLElement): boolean {
  return (
    control.tabIndex >= 0 &&
    !control.matches(LOCKED) &&
    control.checkVisibility({ visibilityProperty: true })
  );
}
