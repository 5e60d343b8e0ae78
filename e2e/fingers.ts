/*
 * Finds controls on the open page that answer to a finger over less than 40 pixels in width or
 * height. `smallTargets` runs `measure` in the page, which gathers what can be pressed, scrolls
 * each into the middle and probes points around its centre. What counts is which element is hit
 * there, not the size of the box, so padding, labels and neighbours lying on top are taken into
 * account. A control with room on every side is passed over quickly; the others are measured and
 * reported with what lies beside them.
 */
import type { Page } from '@playwright/test';

/** What a finger misses on the open page: whatever reacts to less than 40 pixels, and to how many. */
export async function smallTargets(page: Page, among = 'body *'): Promise<string[]> {
  return page.evaluate(measure, among);
}

/** Runs in the page. */
function measure(among: string): string[] {
  const PRESSABLE =
    'a[href], button, input, select, textarea, summary, [role=button], [role=tab], [role=checkbox], [role=switch], [role=radio], [role=option], [role=menuitem]';
  const SIZE = 40;
  /** Points of charts and areas of drawings are as big as what they show. */
  const SET_ASIDE =
    'svg *, canvas, local-market-scatterplot *, option-label *, generic-row:nth-of-type(n + 4) *, grid-tile-view > :nth-child(n + 4) *';

  // The pointer cursor is inherited. Of a nest of elements that show it, the filter below
  // therefore takes only the outermost, whose parent doesn't have it.
  const isPointer = (element: Element | null) =>
    !!element && getComputedStyle(element).cursor === 'pointer';
  // A link within a sentence is as high as its line and can't be made larger without pushing the
  // lines apart.
  const isInText = (element: Element) =>
    getComputedStyle(element).display === 'inline' &&
    [...(element.parentElement?.childNodes ?? [])].some(
      (node) => node.nodeType === Node.TEXT_NODE && !!node.textContent?.trim(),
    );
  const nameOf = (element: Element) => {
    const hosts: string[] = [];
    for (let at: Element | null = element; at && hosts.length < 4; at = at.parentElement) {
      if (at === element || at.localName.includes('-')) hosts.unshift(at.localName);
    }
    const text =
      element.getAttribute('aria-label') ||
      element.textContent?.trim() ||
      element.getAttribute('name') ||
      element.className;
    return `${hosts.join(' ')} "${String(text).trim().slice(0, 30)}"`;
  };

  const faults: string[] = [];
  const controls = [...document.querySelectorAll<HTMLElement>(among)].filter(
    (element) =>
      (element.matches(PRESSABLE) ||
        (isPointer(element) &&
          !element.matches('[role=gridcell]') &&
          !isPointer(element.parentElement) &&
          !element.querySelector(PRESSABLE))) &&
      !element.matches(SET_ASIDE) &&
      !element.matches(':disabled, [inert] *, [aria-hidden=true]') &&
      !element.parentElement?.closest('button, a[href], label') &&
      element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
      !isInText(element),
  );
  for (const element of controls) {
    // Points outside the window hit nothing, so the element has to be in view, with room around
    // it. `instant` keeps a smooth scroll from still moving while it is measured.
    element.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' });
    const labels = element instanceof HTMLInputElement ? [...(element.labels ?? [])] : [];
    const host = element.parentElement;
    // The text beside a box ticks it, too.
    const text = element.closest('drawn-checkbox')?.parentElement?.querySelector('option-label');
    // Tells whether a touch at this point would reach the control: by itself, by a label, or by a
    // `::before` of its parent, which is hit as the parent.
    const answers = (x: number, y: number) => {
      const hit = document.elementFromPoint(x, y);
      if (!hit) return false;
      return (
        element.contains(hit) ||
        text?.contains(hit) ||
        labels.some((label) => label.contains(hit)) ||
        (hit === host && getComputedStyle(hit, '::before').content !== 'none')
      );
    };
    const { left, right, top, bottom } = element.getBoundingClientRect();
    const [x, y] = [(left + right) / 2, (top + bottom) / 2];
    // Too small to see, off the screen, or under something that has to be closed first.
    if (right - left < 2 || !answers(x, y)) continue;
    // Most have room on all sides; only of the others it matters how much.
    const hasRoom = [8, 16, SIZE / 2 - 0.25].every((far) =>
      [-far, far].every((step) => answers(x + step, y) && answers(x, y + step)),
    );
    if (hasRoom) continue;
    const neighbours = new Set<string>();
    // Goes outward in steps of 8, then halves the step from 4 down to 0.125. With the edge at 13.3
    // it passes 8, 12, 13 and ends at 13.25. It stops at 40, which is enough by itself.
    const reach = (dx: number, dy: number) => {
      const isHit = (far: number) => answers(x + dx * far, y + dy * far);
      let far = 0;
      while (far < SIZE && isHit(far + 8)) far += 8;
      for (let step = 4; far < SIZE && step > 0.1; step /= 2) if (isHit(far + step)) far += step;
      const next = document.elementFromPoint(x + dx * (far + 1), y + dy * (far + 1));
      // Names what lies one pixel beyond, if this side reaches less than half the size, as that is
      // what takes the room.
      if (far < SIZE / 2 && next) neighbours.add(nameOf(next));
      return far;
    };
    // Both sides are added up, so a control that reaches 10 pixels to the left and 30 to the right
    // is wide enough.
    const width = Math.round(reach(-1, 0) + reach(1, 0));
    const height = Math.round(reach(0, -1) + reach(0, 1));
    if (width >= SIZE && height >= SIZE) continue;
    const size = `${width} x ${height}`;
    faults.push(`${size}: ${nameOf(element)}, beside ${[...neighbours].join(' and ')}`);
  }
  return faults;
}
