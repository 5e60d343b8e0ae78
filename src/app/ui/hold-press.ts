import { listensAhead } from './listens-ahead';

const LOCKED = ':disabled, :disabled *, [inert] *';

/**
 * A press counts where it began. Leaving a field can add a line to the page, which moves the button
 * from under the mouse before it is let go: the browser then clicks on what surrounds both places.
 */
export function holdPress(): void {
  const listen = listensAhead(window);
  let press: { on: Element; place: DOMRect } | null = null;

  listen('mousedown', ({ target }) => {
    const on = target as Element;
    press = { on, place: on.getBoundingClientRect() };
  });
  listen('click', (event) => {
    const { on, place } = press ?? {};
    press = null;
    const around = event.target as Element;
    if (!on || !place || !event.detail || around === on || !around.contains(on)) return;
    const { clientX: x, clientY: y } = event;
    const hasLeft = x < place.left || x > place.right || y < place.top || y > place.bottom;
    if (hasLeft || on.matches(LOCKED)) return;
    event.stopImmediatePropagation();
    event.preventDefault();
    on.dispatchEvent(new MouseEvent('click', event));
  });
}
