/*
 * Turns a press and a release of the same pointer into at most one swipe event, looking at the two
 * end points and not at the path between them. The press is kept in from until a release, a cancel
 * or another press replaces or clears it.
 */
import { Directive, output } from '@angular/core';

/** Direction codes of a swipe. */
export const SwipeCode = { LEFT: 2, RIGHT: 4 } as const;
export type SwipeCode = (typeof SwipeCode)[keyof typeof SwipeCode];

const MIN_DISTANCE = 30;

/** A finger drawn sideways over the element. Mostly vertical moves stay scrolling. */
@Directive({
  selector: '[swipe]',
  host: {
    '[style.touch-action]': '"pan-y"',
    '(pointerdown)': 'start($event)',
    '(pointerup)': 'end($event)',
    '(pointercancel)': 'from = null',
  },
})
export class SwipeDirective {
  readonly swipe = output<{ direction: SwipeCode }>();

  protected from: PointerEvent | null = null;

  protected start(event: PointerEvent): void {
    // A second finger is not primary, so it drops the swipe that the first one began.
    this.from = event.isPrimary && event.pointerType !== 'mouse' ? event : null;
  }

  protected end(event: PointerEvent): void {
    const from = this.from;
    this.from = null;
    if (from?.pointerId !== event.pointerId) return;
    const x = event.clientX - from.clientX;
    const y = event.clientY - from.clientY;
    // 30 across with 15 down still counts; 30 with 16 does not.
    if (Math.abs(x) < MIN_DISTANCE || Math.abs(x) < 2 * Math.abs(y)) return;
    this.swipe.emit({ direction: x < 0 ? SwipeCode.LEFT : SwipeCode.RIGHT });
  }
}
