import { signal } from '@angular/core';
import { partition } from 'lodash-es';
import { Subject } from 'rxjs';
import { listensAhead } from './listens-ahead';

const LOCKED = ':disabled, :disabled *, [inert] *';
const CONTROLS = 'button, a, label, summary, [role], [tabindex]';
/** What saves, sends or goes on with what was entered, and what gives it up. */
const SENDING =
  'pill-button, round-button, icon-observable-button, floating-actions-bar, [type=submit]';
const GIVING_UP =
  'pill-button.cancel, button.cancel, [data-qa$="cancel"], [data-qa="close"], [data-qa="back"]';

const controlAt = ({ target }: Event) =>
  (target as Element).closest<Element>(CONTROLS) ?? (target as Element);

/** What the first half of a double click has pressed. */
let meant: Element | null = null;

/**
 * For a press after which the same button stands for something else, or sends the same once more: a
 * double click means it once.
 */
export function dropSecondPress(): void {
  meant = null;
}

/** Fields with a text that can't count, and what gives each its former one back. */
export const refusedFields = signal<ReadonlyMap<HTMLElement, () => void>>(new Map());

/** Such texts whose field has gone from sight, and nobody had given them up. */
export const lostEntries = new Subject<string>();

/** Those in the same dialog, or on the page below all dialogs: in sight, and folded away. */
function refusedBeside(control: Element): [HTMLElement[], HTMLElement[]] {
  const dialogOf = (element: Element) => element.closest('mat-dialog-container, [aria-modal]');
  const beside = [...refusedFields().keys()].filter(
    (field) => dialogOf(field) === dialogOf(control),
  );
  return partition(beside, (field) => field.checkVisibility());
}

export function giveUpRefused(fields = [...refusedFields().keys()]): void {
  for (const field of fields) refusedFields().get(field)?.();
}

/**
 * A double click means what its first half has pressed. Whatever has come or moved beneath the pointer
 * since, such as a dialog or the next entry of a list, gets nothing of the second half.
 *
 * A press counts where it began. Leaving a field can add a line to the page, which moves the button
 * from under the mouse before it is let go: the browser then clicks on what surrounds both places.
 *
 * Beside a field with a text that can't count nothing is saved or sent: the press leads to the field.
 * Where the field is folded away, its text is given up, and the user told.
 */
export function holdPress(): void {
  const listen = listensAhead(window);
  let isStray = false;
  /** From going down until it clicks. */
  let press: { on: Element; place: DOMRect } | null = null;

  const drop = (event: Event) => {
    // Also as it goes down, or it would take the focus along.
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  const leadToRefused = (event: Event, from: Element) => {
    const [[field], folded] = refusedBeside(from);
    if (!field) {
      for (const { value } of folded as HTMLInputElement[]) lostEntries.next(value.trim());
      giveUpRefused(folded);
    }
    if (!field || field === from) return false;
    drop(event);
    field.focus();
    return true;
  };
  listen('mousedown', (event) => {
    if (event.detail < 2) meant = controlAt(event);
    isStray = controlAt(event) !== meant;
    if (isStray) return drop(event);
    const on = event.target as Element;
    press = { on, place: on.getBoundingClientRect() };
  });
  listen('keydown', (event) => {
    press = null;
    const from = event.target as Element;
    if (event.key === 'Enter' && from.matches('input')) leadToRefused(event, from);
  });
  listen('click', (event) => {
    const { on, place } = press ?? {};
    press = null;
    if (isStray && event.detail > 1) return drop(event);
    const around = event.target as Element;
    if (around.closest(GIVING_UP)) setTimeout(giveUpRefused, 0, refusedBeside(around)[0]);
    else if (around.closest(SENDING) && leadToRefused(event, around)) return;
    if (!on || !place || !event.detail || around === on || !around.contains(on)) return;
    const { clientX: x, clientY: y } = event;
    const hasLeft = x < place.left || x > place.right || y < place.top || y > place.bottom;
    if (hasLeft || on.matches(LOCKED)) return;
    drop(event);
    on.dispatchEvent(new MouseEvent('click', event));
  });
}
