/*
 * Sends a press at (100, 100) and a release at a given offset to a drawn row, then compares the
 * direction codes that the row collected.
 */
import { Component } from '@angular/core';
import { draw } from '../testing/draw';
import { SwipeDirective } from './swipe.directive';

@Component({
  imports: [SwipeDirective],
  template: `<div (swipe)="directions.push($event.direction)"></div>`,
})
class RowComponent {
  directions: number[] = [];
}

describe('swipe', () => {
  // The offsets sit on both sides of the limits: 80 across with 10 down is a swipe, 40 across with
  // 60 down is too steep, and 5 across is too short.
  it.each([
    ['a finger to the left', 'touch', -80, 10, [2]],
    ['a finger to the right', 'touch', 80, -10, [4]],
    ['a scrolling finger', 'touch', 40, 60, []],
    ['a tap', 'touch', 5, 0, []],
    ['a mouse that marks text', 'mouse', 80, 0, []],
  ])('%s', async (_, pointerType, x, y, directions) => {
    const { component, element } = await draw(RowComponent);
    const pointer = { pointerId: 1, pointerType, isPrimary: true, bubbles: true };
    const row = element.querySelector('div');
    row?.dispatchEvent(new PointerEvent('pointerdown', { ...pointer, clientX: 100, clientY: 100 }));
    row?.dispatchEvent(
      new PointerEvent('pointerup', { ...pointer, clientX: 100 + x, clientY: 100 + y }),
    );
    expect(component.directions).toEqual(directions);
  });
});
