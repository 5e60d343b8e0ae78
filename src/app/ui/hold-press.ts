import { listensAhead } from './listens-ahead';

const LOCKED = ':disabled, :disabled *, [inert] *';
const CONTROLS = 'button, a, label, summary, [role], [tabindex]';

const controlAt = ({ target }: Event) =>
  (target as Element).closest<Element>(CONTROLS) ?? (target as Element);

/** From going down until it clicks. */
let press: { on: Element; place: DOMRect; isDropped?: boolean } | null = null;

/** The press under way clicks on nothing: what it asked for no longer stands there. */
export function dropPress(): void {
  if (press) press.isDropped = true;
}

/**
 * A double click means what its first half has pressed. Whatever has come or moved beneath the pointer
 * since, such as a dialog or the next entry of a list, gets nothing of the second half.
 *
 * A press counts where it began. Leaving a field can add a line to the page, which moves the button
 * from under the mouse before it is let go: the browser then clicks on what surrounds both places.
 */
export function holdPress(): void {
  const listen = listensAhead(window);
  let meant: Element | null = null;
  let isStray = false;

  const drop = (event: Event) => {
    // Also as it goes down, or it would take the focus along.
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  listen('mousedown', (event) => {
    if (event.detail < 2) meant = controlAt(event);
    isStray = controlAt(event) !== meant;
    if (isStray) return drop(event);
    const on = event.target as Element;
    press = { on, place: on.getBoundingClientRect() };
  });
  listen('keydown', () => (press = null));
  listen('click', (event) => {
    const { on, place, isDropped } = press ?? {};
    press = null;
    if (isDropped || (isStray && event.detail > 1)) return drop(event);
    const around = event.target as Element;
    if (!on || !place || !event.detail || around === on || !around.contains(on)) return;
    const { clientX: x, clientY: y } = event;
    const hasLeft = x < place.left || x > place.right || y < place.top || y > place.bottom;
    if (hasLeft || on.matches(LOCKED)) return;
    drop(event);
    on.dispatchEvent(new MouseEvent('click', event));
  });
}
