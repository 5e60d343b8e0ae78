import { Directive, ElementRef, OnDestroy, inject, input, output } from '@angular/core';

/** So far the pointer may tremble during a click. */
const LEAST_WAY = 5;
/** So long a finger rests on a head to take it along: one that moves sooner scrolls the list. */
const HOLD = 400;

interface Drag {
  heads: HTMLElement[];
  /** Where the heads stood when the drag began. */
  boxes: DOMRect[];
  from: number;
  to: number;
  startX: number;
  pointerId: number;
  isInHand: boolean;
  hasBegun: boolean;
}

/** Moves the heads in a row: the others make room for the one in hand. */
@Directive({
  selector: '[columnDrag]',
  host: { '(pointerdown)': 'take($event)' },
})
export class ColumnDragDirective implements OnDestroy {
  /** Which heads can be taken. */
  readonly columnDrag = input.required<readonly boolean[]>();
  readonly columnDropped = output<{ from: number; to: number }>();

  private readonly row = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private drag: Drag | null = null;
  private listeners = new AbortController();

  constructor() {
    // The browser would scroll the list away under the head that the finger holds.
    this.row.addEventListener('touchmove', (event) => {
      if (this.drag?.isInHand) event.preventDefault();
    });
  }

  protected take(event: PointerEvent): void {
    const { target, button, pointerId, pointerType, clientX } = event;
    const heads = [...this.row.children] as HTMLElement[];
    const from = heads.findIndex((head) => head.contains(target as Node));
    if (this.drag || button !== 0 || !this.columnDrag()[from]) return;
    const boxes = heads.map((head) => head.getBoundingClientRect());
    const isInHand = pointerType !== 'touch';
    const place = { heads, boxes, from, to: from, startX: clientX };
    this.drag = { ...place, pointerId, isInHand, hasBegun: false };
    this.listeners = new AbortController();
    const { signal } = this.listeners;
    addEventListener('pointermove', (event) => this.move(event), { signal });
    addEventListener('pointerup', (event) => this.drop(event), { signal });
    addEventListener('pointercancel', () => this.release(), { signal });
    if (isInHand) return;
    const hold = setTimeout(() => this.pickUp(clientX), HOLD);
    signal.addEventListener('abort', () => clearTimeout(hold));
  }

  private pickUp(clientX: number): void {
    if (!this.drag) return;
    this.drag.isInHand = true;
    this.shift(this.drag, clientX);
  }

  private move({ clientX, pointerId }: PointerEvent): void {
    const { drag } = this;
    if (!drag || pointerId !== drag.pointerId) return;
    if (!drag.hasBegun && Math.abs(clientX - drag.startX) < LEAST_WAY) return;
    if (drag.isInHand) this.shift(drag, clientX);
    else this.release();
  }

  private shift(drag: Drag, clientX: number): void {
    const way = clientX - drag.startX;
    drag.hasBegun = true;
    this.row.classList.add('dragging');
    getSelection()?.removeAllRanges();
    drag.to = placeAt(clientX, drag);
    this.markGap(drag);
    drag.heads.forEach((head, index) => {
      const shift = index === drag.from ? way : shiftOf(index, drag);
      head.classList.toggle('dragged', index === drag.from);
      head.style.transform = shift ? `translateX(${shift}px)` : '';
    });
  }

  /** The row's styles draw where the head will land. */
  private markGap({ boxes, from, to }: Drag): void {
    const width = boxes[from]?.width ?? 0;
    const left = to > from ? (boxes[to]?.right ?? 0) - width : (boxes[to]?.left ?? 0);
    this.row.style.setProperty('--gap-left', `${left - (boxes[0]?.left ?? 0)}px`);
    this.row.style.setProperty('--gap-width', `${width}px`);
  }

  private drop({ pointerId }: PointerEvent): void {
    const { drag } = this;
    if (!drag || pointerId !== drag.pointerId) return;
    this.release();
    if (!drag.hasBegun) return;
    ignoreNextClick();
    if (drag.to !== drag.from) this.columnDropped.emit({ from: drag.from, to: drag.to });
  }

  private release(): void {
    this.listeners.abort();
    this.row.classList.remove('dragging');
    for (const head of this.drag?.heads ?? []) {
      head.classList.remove('dragged');
      head.style.transform = '';
    }
    this.drag = null;
  }

  ngOnDestroy(): void {
    this.release();
  }
}

/** The place of the column under the pointer, or the first or last one beyond the row's ends. */
function placeAt(x: number, { boxes }: Drag): number {
  const place = boxes.findIndex(({ right }) => x < right);
  return place === -1 ? boxes.length - 1 : place;
}

function shiftOf(index: number, { from, to, boxes }: Drag): number {
  const width = boxes[from]?.width ?? 0;
  if (index > from && index <= to) return -width;
  return index < from && index >= to ? width : 0;
}

/** The browser ends a drag with a click, which would sort the column. */
function ignoreNextClick(): void {
  const ignore = (event: Event) => event.stopPropagation();
  addEventListener('click', ignore, { capture: true, once: true });
  setTimeout(() => removeEventListener('click', ignore, { capture: true }));
}
